import { View } from 'react-native';

import type { ProfessionOption } from '@/models/ProfessionOption';
import { useOneMove } from '@/platform/navigation';

import { OptionRow } from './OptionRow';

interface OptionLevelProps {
  options: readonly ProfessionOption[] | undefined;
  /** Is expected to leave the page; a second tap does not call it again. */
  onChoose: (option: ProfessionOption) => void;
}

/** One level of a tree of options. */
export function OptionLevel({ options, onChoose }: OptionLevelProps) {
  const once = useOneMove();
  return (
    <View>
      {options?.map((option, index) => (
        <OptionRow
          key={index}
          name={option.name}
          arrow={option.sons.length > 0}
          onPress={() => once(() => onChoose(option))}
        />
      ))}
    </View>
  );
}
