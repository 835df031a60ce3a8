import { useEffect, useState, type ComponentProps, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { Page as CommonPage } from '@/components/ui/Page';

import { tones } from './tones';
import { News } from './words';

/** The text of the green strip under the header. Each new one gets its full time. */
export function useBanner() {
  const [banner, setBanner] = useState<{ text: string; time: number }>();
  useEffect(() => {
    if (!banner) return undefined;
    const timer = setTimeout(() => setBanner(undefined), banner.time);
    return () => clearTimeout(timer);
  }, [banner]);
  return [banner?.text, (text: string, time = 3000) => setBanner({ text, time })] as const;
}

type Props = Pick<ComponentProps<typeof CommonPage>, 'fixed' | 'children'> & {
  title: string;
  banner?: string;
  reload?: () => Promise<unknown>;
  sheets?: ReactNode;
};

/** A page with the strip that says what was done. It lies over the body, so that no button moves when it goes. */
export function Page({ banner, reload, sheets, ...page }: Props) {
  const { t } = useTranslation();
  return (
    <>
      <CommonPage
        {...page}
        read={reload && { state: 'content', reload }}
        over={
          banner ? (
            <News kind="name" center color={tones.present.ink} style={styles.banner}>
              {t(banner)}
            </News>
          ) : null
        }
      />
      {sheets}
    </>
  );
}

const styles = StyleSheet.create({ banner: { padding: 10, backgroundColor: tones.present.ground } });
