import { type ReactNode, useState } from 'react';

import { StepPage } from '@/components/StepPage';
import { User } from '@/models/User';
import { toastSuccess, withLoading } from '@/platform/dialogs';
import { usePage } from '@/platform/navigation';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { keepForQuickLogin } from '@/services/session';
import { Button } from '@/ui/Button';
import { enterApp } from '@/utils/account/enterApp';
import { saveProfile } from '@/utils/account/saveProfile';
import { pickAndUploadImage } from '@/utils/media/pickAndUploadImage';

/** What the server takes for "was not asked". */
const UNASKED_GENDER = '-1';

interface SetupForm {
  nickname: string;
  setNickname: (nickname: string) => void;
  avatarUrl: string;
  pickAvatar: () => void;
}

interface AccountSetupPageProps {
  title: string;
  centred?: boolean;
  /** Does not start from the name and picture that the account has. */
  startsEmpty?: boolean;
  /** Saves whatever has been entered, under no overlay, and keeps nothing for a quick login. */
  casual?: boolean;
  children: (form: SetupForm) => ReactNode;
}

/** Asks a new member for a name and a picture, saves them and enters the app. The pages lay out the fields. */
export function AccountSetupPage({ title, centred, startsEmpty, casual, children }: AccountSetupPageProps) {
  const page = usePage();
  const [profile] = useState(() => (startsEmpty ? undefined : User.currentUser?.profile));
  const [nickname, setNickname] = useState(profile?.nickName ?? '');
  const [avatar, setAvatar] = useState(profile?.avatar.content);
  const avatarUrl = avatar?.url ?? '';

  async function pickAvatar() {
    const uploaded = await pickAndUploadImage(page);
    if (uploaded) setAvatar(uploaded);
  }

  const [finish] = useSubmitOnce(async () => {
    const saving = saveProfile({
      nickName: nickname,
      gender: UNASKED_GENDER,
      intro: undefined,
      mediaId: avatar?.id || undefined,
    });
    const saved = await (casual ? saving : withLoading(saving));
    if (!saved) return;
    toastSuccess('设置成功');
    if (!casual) keepForQuickLogin(saved);
    await enterApp(1000);
  });

  return (
    <StepPage title={title} centred={centred} showBack={false}>
      {children({ nickname, setNickname, avatarUrl, pickAvatar })}
      <Button title="完成" size={48} disabled={!casual && !(nickname && avatarUrl)} onPress={finish} />
    </StepPage>
  );
}
