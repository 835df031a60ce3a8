import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useTheme } from '@/theme';
import { getBankLogo } from '@/utils/lender';

import { Image } from './Image';

const neutral = getBankLogo('Empty');

/** A lender's logo. It stays as first drawn: another lender in the same place needs another `key`. */
export const BankLogo = memo(
  function BankLogo({ name }: { name?: string | null }) {
    const { Colors } = useTheme();
    const [isMissing, setMissing] = useState(!name || name === 'Other');
    return (
      <Image
        source={isMissing ? neutral : getBankLogo(name ?? '')}
        placeholder={neutral}
        placeholderContentFit="contain"
        contentFit="contain"
        onError={() => setMissing(true)}
        accessible={false}
        style={[styles.logo, { borderColor: Colors.shadowmediumblue }]}
      />
    );
  },
  () => true,
);

const styles = StyleSheet.create({
  logo: { width: 40, height: 40, borderWidth: 1, borderRadius: 5, backgroundColor: '#F4F4FE' },
});
