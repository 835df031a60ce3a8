import { ScrollView } from 'react-native';

import { PageHeader } from '../kit/PageHeader';
import { QuickActions } from '../kit/QuickActions';

export default function HomeScreen() {
  return (
    <ScrollView>
      <PageHeader />
      <QuickActions />
    </ScrollView>
  );
}
