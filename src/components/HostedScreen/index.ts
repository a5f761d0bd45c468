import { fromJsonText, isRecord } from '@/base/fields';
import { host, type HostedScreenName, type TransferDataEvent } from '@/platform/host';

interface Embedding<Choice> {
  onSubmit?: (choice: Choice) => void;
  onClose?: () => void;
}

/**
 * Gives a screen its `submit` and `close`. Rendered inside a page they call `onSubmit` and `onClose`; as a hosted
 * screen they go through the host. `askHostedScreen` resolves with the first reply, so submit before closing.
 */
export function screenFrame<Choice>(name: HostedScreenName, { onSubmit, onClose }: Embedding<Choice> = {}) {
  const reply = (event: TransferDataEvent, rest?: { page: string; data?: unknown }) =>
    host.transferData({ moduleName: name, event, ...rest });

  return {
    reply,

    submit(choice: Choice) {
      if (onSubmit) onSubmit(choice);
      else reply('data', { page: '', data: choice });
    },

    /** Also replies "close", so that an opener which got no other reply stops waiting. */
    close() {
      if (onClose) return onClose();
      host.closeModal(name);
      reply('close');
    },
  };
}

export interface GivenListProps<Item> {
  selectList?: readonly Item[];
  /** The same as JSON text, which is how a list gets through the host. */
  selectListStr?: string;
}

/** The list that a screen was given, in either form. A broken text counts as an empty list. */
export function givenList<Item extends object>({
  selectList,
  selectListStr,
}: GivenListProps<Item>): readonly Item[] {
  if (selectList) return selectList;
  const list = fromJsonText(selectListStr ?? '');
  return Array.isArray(list) ? (list.filter(isRecord) as Item[]) : [];
}
