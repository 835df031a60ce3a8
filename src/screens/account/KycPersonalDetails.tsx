import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ME } from '@/graphql/me';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { ProfileForm } from './ProfileForm';
import { ProfileView } from './ProfileView';

/** The user's profile: a card, and the form that changes it. The KYC journey opens the form at once. */
export default function KycPersonalDetails({ route }: ScreenProps<'Profile'>) {
  const via = route.params?.via;
  const nav = useNav();
  const { Colors } = useTheme();
  const held = useMe();
  const { data, error, refetch } = useQuery(ME, { fetchPolicy: 'cache-and-network' });
  const [chosen, setEditing] = useState<boolean>();
  // Without a record in the answer the one that the app keeps has to do.
  const isSettled = Boolean(data ?? error);
  const me = data?.Me ?? (isSettled ? held : null);

  if (!me && isSettled) return <LoadError onRetry={refetch} />;
  if (!me) {
    return (
      <View style={styles.page}>
        <ScreenHeader headerName="Profile Details" />
        <ActivityIndicator
          size="large"
          color={Colors.secondary}
          style={styles.spinner}
          accessibilityLabel="Loading"
        />
      </View>
    );
  }
  if (chosen ?? (!!via || !me.FullName)) {
    return (
      <ProfileForm
        me={me}
        onSaved={async () => {
          await refetch().catch(() => {});
          if (via) nav.goBack();
          else setEditing(false);
        }}
        onBack={() => (via || !me.FullName ? nav.goBack() : setEditing(false))}
      />
    );
  }
  return <ProfileView me={me} onEdit={() => setEditing(true)} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  spinner: { flex: 1 },
});
