import { givenList, type GivenListProps, screenFrame } from '@/components/HostedScreen';

import { CardsDialog } from './CardsDialog';
import type { SelectItem } from './dialog';
import { DropDownDialog } from './DropDownDialog';

interface SelectModelProps<Item> extends GivenListProps<Item> {
  /** "circle": a drop-down with a button. "other": a card for each item, chosen by one tap. */
  modelType: 'circle' | 'other';
  title?: string;
  defaultSelect?: Item;
  /** Both are given inside a page. Without them the dialog is a hosted screen. */
  onSubmit?: (item: Item) => void;
  onClose?: () => void;
}

/** Lets the member choose one item, and hands it back whole. */
export default function SelectModel<Item extends SelectItem>(props: SelectModelProps<Item>) {
  const frame = screenFrame('SelectModel', props);
  const dialog = {
    title: props.title,
    items: givenList(props),
    onClose: frame.close,
    onChoose: (item: Item) => {
      frame.submit(item);
      frame.close();
    },
  };
  return props.modelType === 'circle' ? (
    <DropDownDialog {...dialog} defaultSelect={props.defaultSelect} />
  ) : (
    <CardsDialog {...dialog} />
  );
}
