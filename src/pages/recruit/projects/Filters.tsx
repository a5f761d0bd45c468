/*
 * Draws the project filters in two parts that can be placed apart: a strip with a chip for each
 * filter kind, and a panel with the options of the open one. Neither part stores a choice; both
 * read the same `ProjectFilters`, where `openKind` tells which filter is open and `chosen` what
 * each is set to. Taps go back through `toggle` and `choose`, and dismissing the panel through
 * `close`.
 */
import { useWindowDimensions, View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles, px } from '@/platform/size';
import { Hairline } from '@/ui/Divider';
import { DropDown } from '@/ui/DropDown';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { filterKinds, type ProjectFilters } from './useFilteredProjects';

export function FilterChips({ filters: { chosen, openKind, toggle } }: { filters: ProjectFilters }) {
  return (
    <View style={styles.strip}>
      {filterKinds.map((kind) => {
        // `openKind` holds a single kind, so at most one chip is drawn open.
        const isOpen = kind === openKind;
        return (
          <Tap
            key={kind}
            aria-expanded={isOpen}
            hitSlop={{ top: px(8), bottom: px(8) }}
            onPress={() => toggle(kind)}
            style={[styles.chip, isOpen && styles.openChip]}
          >
            <Text
              variant="small"
              color={isOpen ? 'tealText' : 'ink'}
              weight={isOpen ? '600' : '400'}
              numberOfLines={1}
              style={styles.chipWords}
            >
              {chosen[kind].name}
            </Text>
            <Icon
              name={isOpen ? 'caret-up-bold' : 'caret-down'}
              size={11}
              color={isOpen ? 'tealText' : 'ink2'}
            />
          </Tap>
        );
      })}
    </View>
  );
}

/** Keeps the chips' room while they are drawn elsewhere. */
export const EmptyChipStrip = () => <View style={styles.strip} />;

interface FilterPanelProps {
  filters: ProjectFilters;
  /** The options take at most this share of the screen's height, and scroll beyond it. */
  screenShare: number;
}

/** The open filter's options over a shade that fills the parent. Draws nothing while no filter is open. */
export function FilterPanel({ filters, screenShare }: FilterPanelProps) {
  const { openKind, chosen, optionsOf, choose, close } = filters;
  // For a screen 800 high and a share of 1 / 1.2 the limit is about 667. The hook stands before
  // the early return because React needs the same hooks in the same order on every render.
  const maxHeight = useWindowDimensions().height * screenShare;
  if (!openKind) return null;

  // The key changes with the kind, so switching between filters mounts a new `DropDown` and keeps
  // nothing of the former one's state.
  return (
    <DropDown key={openKind} maxHeight={maxHeight} onClose={close}>
      <Hairline />
      {optionsOf(openKind).map((option, index) => {
        // Compares names, not objects, so a rebuilt option still counts as chosen. Two options of
        // the same name within a filter would both be marked.
        const isChosen = option.name === chosen[openKind].name;
        return (
          <Tap
            key={index}
            aria-selected={isChosen}
            feedback="ground"
            onPress={() => choose(openKind, option)}
            style={styles.option}
          >
            <Text
              variant="name"
              color={isChosen ? 'tealText' : 'ink'}
              weight={isChosen ? '600' : '400'}
              numberOfLines={1}
            >
              {option.name}
            </Text>
          </Tap>
        );
      })}
    </DropDown>
  );
}

/**
 * A chip's height and its touch margins fill the strip exactly, 29 + 8 + 8 = 45, so a change to
 * one of them affects the others. The chips share the width equally, and `flexShrink` lets a long
 * name be cut while the caret keeps its place.
 */
const styles = createStyles({
  strip: {
    height: 45,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 9,
    paddingHorizontal: space.card,
    backgroundColor: color.white,
  },
  chip: {
    flex: 1,
    height: 29,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: radius.pill,
  },
  openChip: { borderColor: color.teal },
  chipWords: { flexShrink: 1 },
  option: { height: 37.5, alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.form },
});
