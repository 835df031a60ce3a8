import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ReportPages } from '@/components/forms/viewers/ReportViewer';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useStayOffline } from '@/entries/useStayOffline';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { downloadAndShareEmiReport } from './saving';
import { useLeaveViewer } from './useReport';

/** A link could name any file of the app: only the calculator's own report is shown and handed on. */
const isReport = (file: unknown) =>
  typeof file === 'string' && /^blob:|^file:\/\/[^?#]*\/shared\/\d+\/EMIDetails\.pdf$/.test(file);

export default function PdfViewemi({ route }: ScreenProps<'Emipdf'>) {
  const nav = useNav();
  const { Colors, Layout } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const leave = useLeaveViewer(nav.goBack);
  useStayOffline();
  const { file } = route.params;

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white, paddingBottom: bottom }]}>
      <ScreenHeader headerName="EMI Details" onPress={leave} />
      {isReport(file) && (
        <ReportPages
          address={file}
          downloadText="Download & Share"
          download={() => downloadAndShareEmiReport(file)}
        />
      )}
    </View>
  );
}
