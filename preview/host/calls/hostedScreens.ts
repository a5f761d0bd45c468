import type { HostedScreenName, HostedScreenProps, TransferDataPayload } from '@/platform/host';

import type { PlayedPhone } from '../types';

export function playHostedScreens(phone: PlayedPhone) {
  const screens = new Map<HostedScreenName, { remove: () => void; unasked: boolean }>();
  const shown = () => [...screens.keys()];

  function show(name: HostedScreenName, props: HostedScreenProps = {}, unasked = false) {
    if (screens.has(name)) return;
    // As on the way through a real host, callbacks are lost.
    const remove = phone.drawScreen(name, JSON.parse(JSON.stringify(props)));
    screens.set(name, { remove, unasked });
  }

  function close(name: HostedScreenName) {
    const screen = screens.get(name);
    screens.delete(name);
    screen?.remove();
  }

  /** Nobody in the app waits for a screen that the host showed by itself: its answer is the host's business. */
  function actOn({ moduleName, event, page }: TransferDataPayload) {
    if (event === 'switchTab' || event === 'navigateTo')
      phone.emit('EventRemoteNotification', { path: page });
    close(moduleName);
  }

  return {
    shown,
    showUnasked: (name: HostedScreenName, props?: HostedScreenProps) => show(name, props, true),
    closeTopmost() {
      const topmost = shown().at(-1);
      if (topmost) close(topmost);
      return topmost !== undefined;
    },
    calls: {
      showModal: (name: HostedScreenName, props: HostedScreenProps) => show(name, props),
      closeModal: close,
      openAgreement: () => show('LoginHint'),
      closeAgreement: () => close('LoginHint'),
      async transferData(answer: TransferDataPayload) {
        const unasked = screens.get(answer.moduleName)?.unasked;
        // A real host never answers within the call.
        await phone.pause(0);
        phone.emit('EventTransferDataNotification', answer);
        if (unasked) actOn(answer);
      },
    },
  };
}
