import { fromJsonText, isRecord } from '@/base/fields';
import { host, type HostedScreenName, type TransferDataEvent } from '@/platform/host';

interface Embedding<Choice> {
  onSubmit?: (choice: Choice) => void;
  onClose?: () => void;
}

/**
 * How a screen answers and closes. Inside a page it has callbacks and calls them; shown by the host it has
 * none and goes through the host. An opener takes only the first answer, so answer before closing.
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

    /** The closing answer frees an opener that has had no other. */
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
