import { StyleSheet, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Spinner } from '@/components/ui/Spinner';
import { useKept, whereabouts } from '@/entries/useKept';
import { ME } from '@/graphql/me';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { palette } from '@/theme/palette';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { ProfileForm } from './ProfileForm';
import { ProfileView } from './ProfileView';

/** The user's profile: a card, and the form that changes it. The KYC journey opens the form at once. */
export default function KycPersonalDetails({ route }: ScreenProps<'Profile'>) {
  const via = route.params?.via;
  const nav = useNav();
  const held = useMe();
  const { state, answer, reload, readAgain } = useRead(
    ME,
    {},
    { fetchPolicy: 'cache-and-network', forSave: true },
  );
  // Each opening of the form is one of its own.
  const [{ chosen }, show] = useKept<{ chosen?: object | false }>(() => ({ chosen: undefined }), whereabouts);
  // Without a whole record in the answer the one that the app keeps has to do.
  const me = answer ?? (state === 'loading' ? null : held);

  if (!me) {
    if (state !== 'loading') return <LoadError onRetry={reload} />;
    return (
      <View style={styles.page}>
        <ScreenHeader headerName="Profile Details" />
        <Spinner />
      </View>
    );
  }
  if (chosen ?? (!!via || !me.FullName)) {
    return (
      <ProfileForm
        me={me}
        readAgain={readAgain}
        onSaved={async () => {
          await reload();
          if (via) nav.goBack();
          // It may come late, while the form is already open again.
          else show((now) => (now.chosen === chosen ? { chosen: false } : now));
        }}
        onBack={() => (via || !me.FullName ? nav.goBack() : show({ chosen: false }))}
      />
    );
  }
  return <ProfileView me={me} onEdit={() => show({ chosen: {} })} />;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: palette.white } });
