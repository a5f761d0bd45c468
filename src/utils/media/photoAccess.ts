import { fields } from '@/base/fields';
import { askHostedScreen, host, hostEvents, onceHostEvent, photoAccess, type Waiting } from '@/platform/host';
import { phone } from '@/platform/phone';

const DOUBLE_TAP_MS = 1500;

let running: { since: number } | undefined;
let permission: Waiting<number> | undefined;

/**
 * A second tap is ignored. A later one takes over: the page can only be tapped while nothing covers it,
 * so the host has dropped the first flow without a reply.
 */
async function oneAtATime<T>(ignored: T, flow: () => Promise<T>) {
  if (running && Date.now() - running.since < DOUBLE_TAP_MS) return ignored;
  const own = { since: Date.now() };
  running = own;
  return flow().finally(() => {
    if (running === own) running = undefined;
  });
}

async function isGranted(deniedNotice: { title?: string }) {
  permission?.abandon();
  permission = onceHostEvent(hostEvents.EventUserChangePhotoAuthorization, host.requestPhotoAuthorization);
  const status = await permission;
  if (status === photoAccess.denied) host.showModal('AlbumSettingsModal', deniedNotice);
  return status !== undefined && status !== photoAccess.denied;
}

/** The local paths of up to nine photos, in the order chosen. None when the member gives up or access is denied. */
export const pickPhotos = () =>
  oneAtATime<string[]>([], async () => {
    if (!(await isGranted({}))) return [];
    const reply = await askHostedScreen('AlbumSelect');
    return reply.event === 'data' ? fields(reply.data).texts('tempFilePaths') : [];
  });

/**
 * Whether a download may go ahead. Before Android 10 even an app's own folder needs the member's permission; when it
 * is denied, the member has been told.
 */
export const askStorageAccess = async () =>
  phone.apiLevel >= 29 || oneAtATime(false, () => isGranted({ title: '存储' }));
