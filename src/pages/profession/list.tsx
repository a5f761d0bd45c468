import { useState } from 'react';
import { View } from 'react-native';

import type { ProfessionOption } from '@/models/ProfessionOption';
import { useClose, useOneMove, useOpen, usePage } from '@/platform/navigation';
import { store } from '@/store';
import { professionActions } from '@/store/profession';

import { OptionRow } from './pickers/OptionRow';
import { openOptions, returnWith } from './pickers/useItemPicker';

/** The second half of a double tap lands on the level that the first half has opened. */
const DEAF_AT_FIRST_MS = 400;

/** One level of an item's tree of options. */
export default function OptionListPage() {
  const page = usePage();
  const once = useOneMove();
  const [levels] = useState(() => store.getState().profession.listStack);
  const [takesTaps, setTakesTaps] = useState(false);

  useOpen(() => page.later(DEAF_AT_FIRST_MS, () => setTakesTaps(true)));
  useClose(() => store.dispatch(professionActions.popListStack()));

  const choose = (option: ProfessionOption) =>
    once(() => (option.sons.length > 0 ? openOptions(option.sons) : returnWith(option, levels.length)));

  return (
    <View style={{ pointerEvents: takesTaps ? 'auto' : 'none' }}>
      {levels.at(-1)?.map((option, index) => (
        <OptionRow
          key={index}
          name={option.name}
          arrow={option.sons.length > 0}
          onPress={() => choose(option)}
        />
      ))}
    </View>
  );
}
