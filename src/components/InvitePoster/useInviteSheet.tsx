/*
 * Joins the share sheet and the poster through two flags. The returned function opens the sheet,
 * the sheet's poster button mounts `InvitePoster`, and either of the poster's callbacks removes it
 * again before going on.
 */
import { useState } from 'react';

import { settings } from '@/base/settings';
import MoreShareButsModel from '@/components/MoreShareButsModel';
import { useCurrentUser } from '@/models/User';
import { toast } from '@/platform/dialogs';
import { saveToAlbum } from '@/utils/media/saveToAlbum';

import { InvitePoster } from '.';

/** The share sheet of the member's invitation, and the poster that it saves. The page renders `inviteSheet` anywhere. */
export function useInviteSheet({ description, openUrl }: { description: string; openUrl: string }) {
  const me = useCurrentUser();
  const [isSharing, setIsSharing] = useState(false);
  // Mounting is what starts a poster, so a second tap while this is true starts no second one.
  const [isMakingPoster, setIsMakingPoster] = useState(false);

  // The poster can go first, since saving needs nothing but the file's path.
  async function savePoster(path: string) {
    setIsMakingPoster(false);
    if (await saveToAlbum(path)) toast('海报已保存至手机相册');
  }

  // The poster's error is not used: the member reads the same words for each cause.
  function tellFailure() {
    setIsMakingPoster(false);
    toast('保存失败');
  }

  const inviteSheet = (
    <>
      {isSharing && (
        <MoreShareButsModel
          options={{
            type: '1',
            title: `${me?.nickName ?? ''}邀请您加入Vesko~`,
            description,
            webpageUrl: openUrl,
            thumbImageUrl: settings.inviteThumbnail,
          }}
          showTimeline="1"
          showPoster="1"
          onClose={() => setIsSharing(false)}
          onClickPoster={() => setIsMakingPoster(true)}
        />
      )}
      {isMakingPoster && <InvitePoster onPosterSuccess={savePoster} onPosterFail={tellFailure} />}
    </>
  );

  return [() => setIsSharing(true), inviteSheet] as const;
}
