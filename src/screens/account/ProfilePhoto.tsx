import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { FileUploadField } from '@/components/forms/upload/FileUploadField';
import { getMutationFromObj } from '@/graphql/builder';
import { profileVersionVar } from '@/graphql/me';
import { useSave } from '@/hooks/useSave';
import { updateMe } from '@/session/init';
import { serverConfig } from '@/settings';
import { palette } from '@/theme/palette';
import { showMessage } from '@/utils/flash';
import type { Me } from '@/utils/me';
import type { UploadFile } from '@/utils/uploads';

const UPDATE_PICTURE = getMutationFromObj<
  { UpdateMyProfile?: { Id: string } | null },
  { Input: { UserId: string }; ProfileImg: UploadFile }
>('UpdateMyProfile', { Id: true }, null, { Input: 'Map', ProfileImg: 'Upload' });

/** The user's picture. A new one is sent as soon as it is chosen. */
export const ProfilePhoto = memo(
  function ProfilePhoto({ me }: { me: Me }) {
    const { t } = useTranslation();
    const [opened] = useState(Date.now);
    const [refused, setRefused] = useState(0);
    const [send] = useSave(UPDATE_PICTURE, { ownWord: true });

    const change = async (file: UploadFile) => {
      const { ok } = await send({ Input: { UserId: me.Id }, ProfileImg: file });
      if (!ok) return setRefused((times) => times + 1);
      showMessage({ message: t('Profile_picture_changed_successfully!'), type: 'success' });
      profileVersionVar(Date.now());
      await updateMe();
    };
    return (
      <FileUploadField
        key={refused} // back to the picture that the server has
        profileImage
        crop
        me={me}
        prevUrl={`${serverConfig.uploadUrl}profile/${me.Id}/Img?now=${opened}`}
        setNewFile={(file) => void change(file)}
        style={styles.picture}
        profImgBorder={styles.frame}
      />
    );
  },
  // The picture just chosen stands here; newer data must not draw it anew.
  () => true,
);

const styles = StyleSheet.create({
  picture: { width: 90, height: 90, borderRadius: 45, backgroundColor: palette.skyblue },
  frame: { width: 95, height: 95, borderRadius: 47.5, alignItems: 'center', justifyContent: 'center' },
});
