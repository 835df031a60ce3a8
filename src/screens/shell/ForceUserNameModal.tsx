import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, TextInput, View } from 'react-native';

import { Modal } from '@/components/ui/Modal';
import { WideButton } from '@/components/ui/WideButton';
import { reasonOf } from '@/graphql/outcome';
import { graphql } from '@/graphql/tada';
import { useSave } from '@/hooks/useSave';
import { useSpoken } from '@/hooks/useSpoken';
import { BackHandler } from '@/platform/backHandler';
import { restart } from '@/platform/restart';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { useMe, type Me } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';
import { setItem } from '@/utils/storage';

const UPDATEMYUSER = graphql(`
  mutation UpdateMyUser($Input: Map) {
    UpdateMyUser(Input: $Input) {
      Id
      UserName
      Token
    }
  }
`);

const isPlaceholder = (name: string) => /^u_[A-Za-z0-9]+_\d+$/.test(name);

export const mustChooseName = (me: Me | null): boolean =>
  !!me?.Id && isPlaceholder(me.UserName ?? '') && isRoleGreaterOrEqual(me.Role, 'POS');

/** What is wrong with a chosen name. One that looks like a placeholder would bring the question back for ever. */
export function nameError(name: string): string {
  if (!/^\w{3,32}$/.test(name))
    return 'Username must be 3-32 characters; letters, digits and underscores only.';
  return isPlaceholder(name) ? 'Please choose a name of your own.' : '';
}

/** Asks a partner with a generated user name for a real one, and lets nothing else happen before. */
export default function ForceUserNameModal() {
  const me = useMe();
  return me && mustChooseName(me) ? <Prompt me={me} /> : null;
}

function Prompt({ me }: { me: Me }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [name, setName] = useState('');
  const [error, setError] = useState('');
  const [update, loading] = useSave(UPDATEMYUSER, { ownWord: true, silent: true });
  useSpoken(error && t(error));

  useEffect(() => {
    const listener = BackHandler.addEventListener('hardwareBackPress', () => true);
    return () => listener.remove();
  }, []);

  const save = async () => {
    const problem = nameError(name);
    setError(problem);
    if (problem) return;
    const outcome = await update({ Input: { Id: me.Id, UserName: name } });
    if (!outcome.ok) return setError(reasonOf(outcome, 'Failed to update username.'));
    const { UserName, Token } = outcome.data.UpdateMyUser ?? {};
    if (!UserName || !Token) return setError('Server did not return an updated session — please try again.');
    await setItem('token', Token);
    await setItem('me', { ...me, UserName });
    await restart();
  };

  const idle = loading || !name;
  return (
    <Modal visible transparent animationType="fade" onRequestClose={() => {}}>
      <View style={styles.backdrop}>
        <View style={styles.card} role="dialog" aria-modal accessibilityLabel={t('Choose a Username')}>
          <Text role="heading" style={[Fonts.regular, Fonts.semibold, Fonts.textblue]}>
            {t('Choose a Username')}
          </Text>
          <Text style={[Fonts.ssmall, { color: Colors.textGray400 }]}>
            {t("Choose a username you'll remember — this is how others will find you.")}
          </Text>
          <TextInput
            value={name}
            onChangeText={(text) => setName(text.replace(/\W/g, '').slice(0, 32))}
            readOnly={loading}
            placeholder="e.g. asha_mehta"
            placeholderTextColor={palette.slateMuted}
            accessibilityLabel={t('Username')}
            autoCapitalize="none"
            autoCorrect={false}
            autoComplete="off"
            maxLength={32}
            returnKeyType="done"
            onSubmitEditing={() => !idle && void save()}
            style={[
              Fonts.small,
              Fonts.textblue,
              styles.entry,
              { borderColor: error ? Colors.error : palette.grey300 },
            ]}
          />
          {error ? (
            <Text aria-live="polite" style={[Fonts.tiny, Fonts.error]}>
              {t(error)}
            </Text>
          ) : null}
          <WideButton text="Save" color={Colors.altprimary} busy={loading} disabled={idle} onClick={save} />
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: palette.scrimDark,
  },
  card: {
    width: '100%',
    maxWidth: 420,
    gap: 12,
    padding: 24,
    borderRadius: 24,
    backgroundColor: palette.white,
  },
  // The browser's own ring, which the phone's types do not know, would lie over the border.
  entry: {
    ...({ outlineStyle: 'none' } as object),
    minHeight: 50,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 12,
  },
});
