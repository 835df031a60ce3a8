import { useTranslation } from 'react-i18next';

import { FloatingLabelInput, type BoxProps } from '@/components/forms/fields/FloatingLabelInput';

/** A text box under its label. Both texts are looked up in the translations. */
export function FieldText({ label, placeholder, ...box }: BoxProps & { label: string }) {
  const { t } = useTranslation();
  return (
    <FloatingLabelInput label={t(label)} placeholder={placeholder && t(placeholder)} error={null} {...box} />
  );
}
