import { ScrollView, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import type { SectionProps } from '@/screens/leads/shared/section';
import { useTheme } from '@/theme';

import type { Motor } from '../../shared/documents';
import { MotorDocsGrid, motorPapers } from '../../shared/MotorDocs';
import { look } from '../../shared/parts';

type Props = Pick<SectionProps, 'lead' | 'lrefetch'> & { model?: Motor; onClose: () => void };

export function UploadDocuments({ lead, model, lrefetch, onClose }: Props) {
  const { Colors, Fonts } = useTheme();
  return (
    <View style={look.fill}>
      <ScreenHeader
        headerName="Upload Documents"
        onPress={onClose}
        Color="transparent"
        iconcolor={Colors.primary}
        textStyle={[Fonts.small, Fonts.fw600, Fonts.center, Fonts.primary]}
      />
      <ScrollView contentContainerStyle={look.content}>
        <MotorDocsGrid
          id={lead.Id}
          parentId={lead.ParentId}
          model={model}
          lrefetch={lrefetch}
          kinds={motorPapers}
        />
      </ScrollView>
    </View>
  );
}
