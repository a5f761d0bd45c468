import { host } from '@/platform/host';

export const NOTIFICATIONS_OFF = 0;

/** Asks the member to switch notifications on, if they are off. */
export function requestNotification() {
  host.getPushPermission().then(
    (permission) => {
      if (permission === NOTIFICATIONS_OFF) host.showModal('NotificationModal', { type: 'notification' });
    },
    () => {},
  );
}
