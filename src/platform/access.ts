import type { PermissionResponse } from 'expo';

import { host } from './host';

type Answer = Promise<Pick<PermissionResponse, 'granted' | 'canAskAgain'>>;

/** How the libraries look an access up, and how they ask the member for it. */
export interface Access {
  get: () => Answer;
  request: () => Answer;
}

/**
 * Whether the member gives access. After a "no" for good the system asks nothing any more, and the tap would seem
 * dead: the member is then offered the phone's settings, where the access is called `title`, and it is `undefined`.
 */
export async function askAccess(title: '相机' | '相册', { get, request }: Access) {
  const { granted, canAskAgain } = await get();
  if (granted) return true;
  if (canAskAgain) return (await request()).granted;
  host.showModal('AlbumSettingsModal', { title });
  return undefined;
}
