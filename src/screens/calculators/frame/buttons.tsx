import { StyleSheet } from 'react-native';

import { Button } from '@/components/ui/Button';
import { openWebView } from '@/components/ui/openWebView';
import { useNav } from '@/hooks/useNav';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { getItem } from '@/utils/storage';

type Props = { text: string; onClick: () => unknown; color?: string; disabled?: boolean };

export function FootButton({ color, ...button }: Props) {
  const { Colors } = useTheme();
  return (
    <Button
      {...button}
      containerStyle={[styles.button, { backgroundColor: color ?? Colors.secondary }]}
      style={styles.area}
    />
  );
}

export function ReportButton({ generating, onClick }: { generating: boolean; onClick: () => unknown }) {
  const { Colors } = useTheme();
  const text = generating ? 'Generating PDF...' : 'View and Download';
  return <FootButton text={text} onClick={onClick} disabled={generating} color={Colors.primary} />;
}

export function ReadMore({ title, page, hides }: { title: string; page: string; hides?: string }) {
  const navigation = useNav();
  const open = async () => {
    const token = await getItem('token');
    openWebView({
      navigation,
      url: `${serverConfig.webUrl}investment/financial-calculators/${page}-calculator/`,
      headerName: title,
      token: typeof token === 'string' ? token : undefined,
      injectInfoOnly: true,
      selectorToHide: hides,
    });
  };
  return <FootButton text="Read more" onClick={open} />;
}

const styles = StyleSheet.create({ button: { borderRadius: 14 }, area: { paddingVertical: 12 } });
