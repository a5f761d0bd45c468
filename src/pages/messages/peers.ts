import { useSyncExternalStore } from 'react';

import { User } from '@/models/User';
import { defineEvent } from '@/platform/events';
import { Api } from '@/services/api';
import { IMService } from '@/utils/IMService';
import { useLoaded } from '@/utils/loading/useLoaded';

/** `IMService.shared.userInfoList` has a new entry. */
const peerFound = defineEvent('peerFound');

const keepPeer = (userId: string) => (profile: unknown) => {
  const { nickName, avatarUrl } = User.parseJson(profile);
  IMService.shared.userInfoList[userId] = { showName: nickName, faceUrl: avatarUrl };
  peerFound.tell();
};

/** Name and face of a chat's peer as the server knows them. It is asked once a run, and only if `isUnknown`. */
export function usePeer(userId: string, isUnknown: boolean) {
  const found = useSyncExternalStore(peerFound.hear, () => IMService.shared.userInfoList[userId]);
  const isMissing = isUnknown && !!userId && !found;
  useLoaded(() => (isMissing ? Api.userProfile({ userId }) : undefined), keepPeer(userId), { key: userId });
  return found;
}
