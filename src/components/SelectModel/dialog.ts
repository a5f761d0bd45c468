export interface SelectItem {
  title: string;
  /** Examples of what the item stands for; a card shows the first two. */
  string?: readonly string[];
}

export interface DialogProps<Item> {
  title: string | undefined;
  items: readonly Item[];
  onChoose: (item: Item) => void;
  onClose: () => void;
}
