import { Keyboard } from 'react-native';

import { openWebView } from '@/components/ui/openWebView';
import { WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { getItem } from '@/utils/storage';

/** It leaves the box that was typed in: what a report is made of then stands there. */
export function ReportButton({ generating, onClick }: { generating: boolean; onClick: () => unknown }) {
  const { Colors } = useTheme();
  const text = generating ? 'Generating PDF...' : 'View and Download';
  const report = () => {
    Keyboard.dismiss();
    return onClick();
  };
  return <WideButton text={text} onClick={report} disabled={generating} color={Colors.primary} />;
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
  return <WideButton text="Read more" onClick={open} />;
}
