import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { DropDown } from '@/ui/DropDown';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { BY_COUNT, BY_SOURCE, type Filter } from './useWrongBook';

const TABS = [
  { kind: BY_SOURCE, title: '全部来源' },
  { kind: BY_COUNT, title: '错题次数' },
] as const;

interface FilterTabsProps {
  current: Filter['kind'];
  onOpen: (kind: Filter['kind']) => void;
}

export function FilterTabs({ current, onOpen }: FilterTabsProps) {
  return (
    <View role="tablist" style={styles.tabs}>
      {TABS.map(({ kind, title }) => {
        const isCurrent = kind === current;
        return (
          <Tap
            key={kind}
            role="tab"
            aria-selected={isCurrent}
            onPress={() => onOpen(kind)}
            style={styles.tab}
          >
            <Text variant="name" weight={isCurrent ? '600' : '400'} color={isCurrent ? 'teal' : 'ink'}>
              {title}
            </Text>
            <Icon
              name={isCurrent ? 'caret-down-bold' : 'caret-down'}
              size={11}
              color={isCurrent ? 'teal' : 'meta'}
            />
          </Tap>
        );
      })}
    </View>
  );
}

interface FilterListProps {
  filters: readonly Filter[];
  chosen: Filter | undefined;
  onChoose: (filter: Filter) => void;
  onClose: () => void;
}

/** Covers its parent, the list. */
export function FilterList({ filters, chosen, onChoose, onClose }: FilterListProps) {
  return (
    <DropDown maxHeight={px(320)} onClose={onClose}>
      {filters.map((filter) => {
        const isChosen = filter.kind === chosen?.kind && filter.id === chosen.id;
        return (
          <Tap
            key={filter.id}
            feedback="ground"
            aria-selected={isChosen}
            onPress={() => onChoose(filter)}
            style={styles.line}
          >
            <Text
              variant="name"
              weight="400"
              color={isChosen ? 'tealText' : 'ink'}
              numberOfLines={1}
              style={styles.words}
            >
              {`${filter.title}(${filter.count})`}
            </Text>
            {isChosen && <Icon name="check-bold" size={14} color="tealText" />}
          </Tap>
        );
      })}
    </DropDown>
  );
}

const styles = createStyles({
  tabs: { height: 45, flexDirection: 'row', borderBottomWidth: space.hair, borderBottomColor: color.line },
  tab: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  line: { height: 37.5, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.gutter },
  words: { flex: 1 },
});
