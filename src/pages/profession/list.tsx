import { useState } from 'react';
import { View } from 'react-native';

import type { ProfessionOption } from '@/models/ProfessionOption';
import { useClose, useOneMove } from '@/platform/navigation';
import { store } from '@/store';
import { professionActions } from '@/store/profession';

import { OptionRow } from './pickers/OptionRow';
import { openOptions, returnWith } from './pickers/useItemPicker';

/** One level of an item's tree of options. */
export default function OptionListPage() {
  const once = useOneMove();
  const [levels] = useState(() => store.getState().profession.listStack);

  useClose(() => store.dispatch(professionActions.popListStack()));

  const choose = (option: ProfessionOption) =>
    once(() => (option.sons.length > 0 ? openOptions(option.sons) : returnWith(option, levels.length)));

  return (
    <View>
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
