import { type ReactNode, useState } from 'react';

import { StepPage } from '@/components/StepPage';
import { User } from '@/models/User';
import { UserProfile } from '@/models/UserProfile';
import { toastSuccess } from '@/platform/dialogs';
import { useExitQuestion } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { dataOf } from '@/services/response';
import { keepForQuickLogin } from '@/services/session';
import { Button } from '@/ui/Button';
import type { TextInputProps } from '@/ui/Field';
import { enterApp } from '@/utils/account/enterApp';
import { LONGEST_PROFILE_TEXT, saveProfile } from '@/utils/account/saveProfile';
import { SENT_ONCE, useSendForm } from '@/utils/forms/useSendForm';
import { usePictureField } from '@/utils/media/usePictureField';

/** What the server takes for "was not asked". */
const UNASKED_GENDER = '-1';

interface SetupForm {
  nameField: Pick<TextInputProps, 'value' | 'maxLength' | 'onChangeText'>;
  avatarUrl: string;
  pickAvatar: () => void;
}

interface AccountSetupPageProps {
  title: string;
  centred?: boolean;
  /** Does not start from the name and picture that the account has. */
  startsEmpty?: boolean;
  /** Needs no picture, and keeps nothing for a quick login. */
  casual?: boolean;
  children: (form: SetupForm) => ReactNode;
}

/** Asks a new member for a name and a picture, saves them and enters the app. The pages lay out the fields. */
export function AccountSetupPage({ title, centred, startsEmpty, casual, children }: AccountSetupPageProps) {
  const [profile] = useState(() => (startsEmpty ? undefined : User.currentUser?.profile));
  const [nickname, setNickname] = useState(profile?.nickName ?? '');
  const avatar = usePictureField(profile?.avatar.content);
  const avatarUrl = avatar.picture?.url ?? '';

  const [finish, isSaving, isSaved] = useSendForm({
    content: SENT_ONCE,
    overlay: '加载中',
    send: () => async (awaitFiles) => {
      if (!nickname.trim()) return '请输入名称';
      const picture = await awaitFiles(avatar.uploaded());
      if (typeof picture === 'string') return picture;
      if (!casual && !picture?.url) return '请上传头像';
      return saveProfile({
        nickName: nickname,
        gender: UNASKED_GENDER,
        intro: undefined,
        mediaId: picture?.id || undefined,
      });
    },
    onAccepted(response) {
      toastSuccess('设置成功');
      if (!casual) keepForQuickLogin(UserProfile.parseJson(dataOf(response)));
      void enterApp(1000);
    },
  });

  useExitQuestion((nickname !== (profile?.nickName ?? '') || avatar.choices > 0) && !isSaved, {
    // The page has no arrow, so that the swipe is the only way back on an iPhone. A question would turn it off.
    ownWays: phone.isIos ? 'never' : undefined,
  });

  const isComplete = casual || (nickname.trim() && avatarUrl);
  const nameField = {
    value: nickname,
    maxLength: LONGEST_PROFILE_TEXT,
    // What is typed during the upload of the picture would not be saved.
    onChangeText: (text: string) => isSaving || setNickname(text),
  };

  return (
    <StepPage title={title} centred={centred} showBack={false}>
      {children({ nameField, avatarUrl, pickAvatar: avatar.pick })}
      <Button title="完成" size={48} kind={isComplete ? 'main' : 'off'} onPress={() => finish()} />
    </StepPage>
  );
}
