import type { ComponentType } from 'react';
import { View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useHoldScreen } from '@/hooks/useHoldScreen';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';

import { useMotor } from '../../shared/useMotor';
import { useSaveMotor } from '../desk/useSaveMotor';
import { look } from '../../shared/parts';
import { AddonsComponent } from './AddonsComponent';
import type { EditorProps } from './editor';
import { IDV } from './IDV';
import { PreviousInsurance } from './PreviousInsurance';

const editors: Record<string, ComponentType<EditorProps> | undefined> = {
  'Insured Value': IDV,
  Addons: AddonsComponent,
  'Previous Insurance Details': PreviousInsurance,
};

/** One group of what the quotes depend on. Saving it leads back to the desk. */
export default function PolicyEdit({ route: { params } }: ScreenProps<'PolicyEdit'>) {
  const { Id, section } = params;
  const { Colors } = useTheme();
  const nav = useNav();
  useHoldScreen();
  const { motor, loading, reload } = useMotor(Id, 'cache-first');
  const [save] = useSaveMotor(Id);
  const Editor = Object.hasOwn(editors, section) ? editors[section] : undefined;

  const onSave = async (changes: Record<string, unknown>) => {
    if (await save(changes)) nav.goBack();
  };

  return (
    <View style={[look.fill, { backgroundColor: Colors.shadowmediumblue }]}>
      <ScreenHeader headerName={section} home={false} />
      {Editor && motor && <Editor motor={motor} onSave={onSave} />}
      {Editor && !motor && (loading ? <ActivityInd /> : <LoadError block onRetry={reload} />)}
    </View>
  );
}
