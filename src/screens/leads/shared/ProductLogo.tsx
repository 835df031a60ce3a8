import { memo } from 'react';
import { StyleSheet } from 'react-native';

import { Image } from '@/components/ui/Image';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { getBankLogo } from '@/utils/lender';

type Props = {
  /** The lender, as its institution is named. */
  name?: string | null;
  /** The product's own picture: the last choice, and what stands there until another one has come. */
  imgUrl?: string;
  insurerSlug?: string | null;
};

/** Whose product a lead is about: the insurer's logo, else the lender's, else the product's picture. */
export const ProductLogo = memo(function ProductLogo({ name, imgUrl, insurerSlug }: Props) {
  const { Colors } = useTheme();
  const logo = insurerSlug?.trim()
    ? `${serverConfig.uploadUrl}static/insurerimages/${insurerSlug}`
    : name
      ? getBankLogo(name)
      : imgUrl;
  return (
    <Image
      source={logo}
      placeholder={logo === imgUrl ? undefined : imgUrl}
      // Logos change under the same name.
      cachePolicy="none"
      contentFit="cover"
      placeholderContentFit="cover"
      recyclingKey={logo}
      accessible={false}
      style={[styles.logo, { borderColor: Colors.shadowmediumblue }]}
    />
  );
});

const styles = StyleSheet.create({
  logo: { width: 40, height: 40, borderWidth: 1, borderRadius: 5, backgroundColor: '#F4F4FE' },
});
