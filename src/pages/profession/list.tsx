/*
 * Shows one level of a tree of options, taken from a stack in the store that has one entry for
 * each open page of this kind. An option with sons opens the next level; one without becomes the
 * answer.
 */
import { useState } from 'react';

import { OptionLevel } from '@/components/OptionSearch/OptionLevel';
import type { ProfessionOption } from '@/models/ProfessionOption';
import { useClose } from '@/platform/navigation';
import { store } from '@/store';
import { professionActions } from '@/store/profession';

import { openOptions, returnWith } from './pickers/useItemPicker';

/** One level of an item's tree of options. */
export default function OptionListPage() {
  // Kept from the first render: deeper pages push onto the same stack, and a live read would make
  // this page show their options.
  const [levels] = useState(() => store.getState().profession.listStack);

  // Takes off the level that `openOptions` pushed for this page, to keep stack and pages in step.
  useClose(() => store.dispatch(professionActions.popListStack()));

  // The depth of the stack is also the number of pages to close: an answer on the third level goes
  // back 3 pages, to the form.
  const choose = (option: ProfessionOption) =>
    option.sons.length > 0 ? openOptions(option.sons) : returnWith(option, levels.length);

  return <OptionLevel options={levels.at(-1)} onChoose={choose} />;
}
