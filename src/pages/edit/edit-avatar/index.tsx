/*
 * Shows the current avatar and replaces it in two requests: the picked image is uploaded, then the
 * media id it got is saved to the profile. `useSendForm` runs both as one sending, whose
 * `isSaving` keeps the button busy and puts a question before leaving. Until the second request
 * goes out, the profile keeps its old avatar.
 */
import { View } from 'react-native';

import { color } from '@/base/tokens';
import { Bust } from '@/images/Bust';
import { useCurrentUser } from '@/models/User';
import { toastSuccess } from '@/platform/dialogs';
import { pickImageOrTakePhoto } from '@/platform/media';
import { back, useExitQuestion } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';
import { Button } from '@/ui/Button';
import { Picture } from '@/ui/Picture';
import { saveProfile } from '@/utils/account/saveProfile';
import { SENT_ONCE, useSendForm } from '@/utils/forms/useSendForm';

const STAY_MS = 2000;

export default function EditAvatarPage() {
  const user = useCurrentUser();
  const { bottom } = useSafeArea();

  const [save, isSaving] = useSendForm({
    content: SENT_ONCE,
    overlay: '上传中',
    // Without an id there is nothing to save. The returned text then becomes the message of the
    // failure, and the profile request is not made.
    send: (path: string) => async (awaitFiles) => {
      const media = await awaitFiles(attempt(Api.uploadOneImage(path)));
      return media?.id ? saveProfile({ mediaId: media.id }) : '上传失败，请稍后重试';
    },
    async leave(stay) {
      toastSuccess('修改成功', { mask: true });
      await stay(STAY_MS);
      back();
    },
  });

  useExitQuestion(isSaving);

  async function changeAvatar() {
    const path = await pickImageOrTakePhoto();
    // Leaving the chooser without a picture gives no path, and then nothing starts.
    if (path) await save(path);
  }

  return (
    <View style={[styles.page, { paddingBottom: bottom }]}>
      <Picture src={user?.avatarUrl} label="头像" missing={<Bust />} style={styles.avatar} />
      <Button
        title="更换头像"
        kind="quiet"
        size={36}
        busy={isSaving}
        onPress={changeAvatar}
        style={styles.button}
      />
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, alignItems: 'center', justifyContent: 'space-between', backgroundColor: color.black },
  avatar: { width: 375, height: 375, marginTop: 85 },
  button: { minWidth: 118, marginTop: 16, marginBottom: 35 },
});
