import { useTranslation } from 'react-i18next';

type Given<Value> = { value: Value; label?: string | number };

/** Choices as they are drawn: each by its label, or else its value, in the user's language. */
export function useWorded() {
  const { t } = useTranslation();
  return <Value extends string | number>(options: readonly Given<Value>[] = []) =>
    options.map(({ value, label = value }) => ({ value, label: t(String(label)) }));
}
