import { useTranslation } from 'react-i18next';

import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { short } from '@/translations';

import { layout } from './layout';

/** The quiet button beside a main one. */
export function CancelButton(props: { disabled: boolean; onClick: () => void }) {
  const { Colors, Fonts } = useTheme();
  return <WideButton text="Cancel" color={Colors.lightgrey} textStyle={Fonts.textblue} {...props} />;
}

type Props = { text: string; saving: boolean; disabled: boolean; onSave: () => unknown };

/** The foot of a form; "Cancel" leaves it. */
export function SaveFoot({ text, saving, disabled, onSave }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  return (
    <ScreenFoot style={[layout.foot, layout.row]}>
      <CancelButton disabled={saving} onClick={nav.goBack} />
      <WideButton
        text={saving ? 'Saving...' : t(short(text))}
        Icon={saving ? <Spinner small color={Colors.white} /> : undefined}
        color={Colors.primary}
        disabled={saving || disabled}
        onClick={onSave}
        containerStyle={layout.fill}
      />
    </ScreenFoot>
  );
}
