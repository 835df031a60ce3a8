import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { look as fieldLook } from '@/components/forms/fields/fieldStyles';
import { FullScreen } from '@/components/forms/viewers/FullScreen';
import { ZoomPicture } from '@/components/forms/viewers/ZoomPicture';
import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Image } from '@/components/ui/Image';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { SmallButton } from '@/components/ui/SmallButton';
import { Spinner } from '@/components/ui/Spinner';
import { reasonOf } from '@/graphql/outcome';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { mayUseCamera, takePhoto } from '@/platform/files';
import { useTheme } from '@/theme';
import { generateRNFile } from '@/utils/uploads';

import { flash } from '../flash';
import { tints } from '../tints';
import { SITE_VISITS_WITH_SELFIE, UPLOAD_SELFIE } from './documents';
import { only } from './visit';

/** The picture that shows a visit took place. It comes from the camera alone. */
export function Selfie({ Id }: { Id: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const asked = useRead(SITE_VISITS_WITH_SELFIE, { Filters: only(Id) }, { fetchPolicy: 'cache-and-network' });
  const [upload, uploading] = useSave(UPLOAD_SELFIE);
  // A new picture may keep the address of the old one.
  const [version, setVersion] = useState(Date.now);
  const [broken, setBroken] = useState<string>();
  const [viewing, setViewing] = useState(false);

  const stored = asked.rows[0]?.SelfieUrl;
  const address = `${stored}?v=${version}`;
  const hasPicture = Boolean(stored) && broken !== address;

  const take = async () => {
    if (!(await mayUseCamera())) return flash('Camera permission is required to take a selfie.', 'warning');
    const taken = await takePhoto({ lens: 'front', quality: 0.8, purpose: `visit ${Id}` }).catch(() =>
      flash('Selfie upload failed', 'danger'),
    );
    const file = generateRNFile(taken?.assets?.[0], 'selfie.jpg');
    if (!file) return;
    const outcome = await upload({ Id, Selfie: file });
    if (!outcome.ok) return flash(reasonOf(outcome, 'Selfie upload failed'), 'danger');
    flash('Selfie uploaded successfully', 'success');
    setVersion(Date.now());
    void asked.reload();
  };

  return (
    <>
      <Text style={[Fonts.tiny, Fonts.fw600, fieldLook.caption]}>{t('Selfie')}</Text>
      <Card>
        {uploading ? (
          <Spinner />
        ) : hasPicture ? (
          <Press label={t('Tap to view full screen')} onPress={() => setViewing(true)} style={styles.view}>
            <Image
              source={address}
              contentFit="cover"
              onError={() => setBroken(address)}
              style={styles.picture}
              accessible={false}
            />
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{t('Tap to view full screen')}</Text>
          </Press>
        ) : (
          <Loaded block read={asked}>
            <EmptyState icon="camera-outline" message={t('No selfie uploaded yet')} />
          </Loaded>
        )}
        <SmallButton
          quiet
          text={hasPicture ? 'Retake Selfie' : 'Take Selfie'}
          icon="camera"
          onPress={take}
          disabled={uploading}
        />
      </Card>
      <FullScreen
        open={viewing}
        close={() => setViewing(false)}
        title="Selfie"
        color={Colors.black}
        barColor={Colors.black}
      >
        <ZoomPicture address={address} label={t('Selfie')} />
      </FullScreen>
    </>
  );
}

const styles = StyleSheet.create({
  view: { alignItems: 'center', gap: 8 },
  picture: { width: 160, height: 160, borderRadius: 18, backgroundColor: tints.grey.ground },
});
