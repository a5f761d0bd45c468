import { toastEnded } from '@/platform/dialogs';
import { host } from '@/platform/host';

export const NOTIFICATIONS_OFF = 0;

/** Asks the member to switch notifications on, if they are off. */
export async function requestNotification() {
  const permission = await host.getPushPermission().catch(() => undefined);
  if (permission !== NOTIFICATIONS_OFF) return;
  await toastEnded();
  void host.showModal('NotificationModal', { type: 'notification' });
}
