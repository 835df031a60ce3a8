import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { Press } from '@/components/ui/Press';
import { copyText } from '@/platform/clipboard';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { dial, mail } from '@/utils/contactLinks';
import { showMessage } from '@/utils/flash';
import { joined } from '@/utils/string';

import { Fact, FactsCard } from './FactsCard';

type ShownContact = { [Field in 'FullName' | 'Mobile' | 'Email']?: string | null };

/** The contact as people paste it elsewhere: a line for each thing that is known. */
const linesOf = ({ FullName, Mobile, Email }: ShownContact): string =>
  joined('\n', FullName && `Name: ${FullName}`, Mobile && `Mobile: ${Mobile}`, Email && `Email: ${Email}`);

export function ContactCard({ contact = {} }: { contact?: ShownContact }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { FullName, Mobile, Email } = contact;

  const handleCopyContact = async () => {
    const text = linesOf(contact);
    if (text && (await copyText(text)))
      showMessage({ message: t('Contact details copied'), type: 'success' });
  };

  return (
    <FactsCard
      title="Contact Details"
      subtitle="Lead contact information"
      action={
        <Press label={t('Copy')} onPress={handleCopyContact} style={styles.copy}>
          <Ionicons name="copy-outline" size={16} color={Colors.textLink} />
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.link]}>{t('Copy')}</Text>
        </Press>
      }
    >
      <Fact label="Name" text={FullName} />
      <Fact label="Mobile" text={Mobile}>
        {Mobile ? (
          <Round
            icon="call"
            label={t('Call {{name}}', { name: FullName ?? '' })}
            onPress={() => dial(Mobile)}
          />
        ) : null}
      </Fact>
      {Email ? (
        <Fact label="Email" text={Email}>
          <Round icon="mail" label={`${t('Email')} ${FullName ?? ''}`} onPress={() => mail(Email)} />
        </Fact>
      ) : null}
    </FactsCard>
  );
}

type RoundProps = { icon: IconName; label: string; onPress: () => void };

function Round({ icon, label, onPress }: RoundProps) {
  const { Colors } = useTheme();
  return (
    <Press label={label} onPress={onPress} style={[styles.round, { backgroundColor: Colors.altprimary }]}>
      <Ionicons name={icon} size={18} color={Colors.white} />
    </Press>
  );
}

const styles = StyleSheet.create({
  copy: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 8, marginRight: -8 },
  round: { width: 44, alignItems: 'center', borderRadius: 22 },
});
