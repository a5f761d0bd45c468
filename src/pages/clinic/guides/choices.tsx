import { ScrollView, View } from 'react-native';

import { color, space } from '@/base/tokens';
import { PagedList, type PagedListLoader } from '@/components/PagedList';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { bareList } from '../parts/bareLists';
import type { FilterOption } from './useFilterOptions';

/** By the `rule` that is sent. */
export const SORT_TITLES = ['最新', '最热'];

export function SortChoices({ rule, onChoose }: { rule: number; onChoose: (rule: number) => void }) {
  return (
    <View style={styles.white}>
      {SORT_TITLES.map((title, index) => (
        <Entry key={title} title={title} isMarked={index === rule} onPress={() => onChoose(index)} />
      ))}
    </View>
  );
}

interface ChoicesProps {
  chosenId: string;
  onChoose: (option: FilterOption) => void;
}

const entryOf = (option: FilterOption, { chosenId, onChoose }: ChoicesProps) => (
  <Entry
    key={option.id}
    title={option.name}
    isMarked={option.id === chosenId}
    onPress={() => onChoose(option)}
  />
);

export function IssuerChoices({
  issuers,
  ...choices
}: ChoicesProps & { issuers: PagedListLoader<FilterOption> }) {
  if (issuers.data.length === 0) return null;
  return (
    <View style={[styles.white, styles.tall]}>
      <PagedList
        {...bareList}
        footer={null}
        loader={issuers}
        renderItem={(issuer) => entryOf(issuer, choices)}
      />
    </View>
  );
}

interface DepartmentChoicesProps extends ChoicesProps {
  departments: readonly FilterOption[];
  /** The department whose children the right column shows. */
  position: number;
  onPosition: (position: number) => void;
}

export function DepartmentChoices({ departments, position, onPosition, ...choices }: DepartmentChoicesProps) {
  if (departments.length === 0) return null;
  return (
    <View style={[styles.white, styles.tall, styles.columns]}>
      <ScrollView style={styles.left}>
        {departments.map((department, index) => (
          <Entry
            key={department.id}
            title={department.name}
            mark="bar"
            isMarked={index === position}
            onPress={() => {
              onPosition(index);
              if (department.children.length === 0) choices.onChoose(department);
            }}
          />
        ))}
      </ScrollView>
      <ScrollView style={styles.right}>
        {departments[position]?.children.map((child) => entryOf(child, choices))}
      </ScrollView>
    </View>
  );
}

interface EntryProps {
  title: string;
  isMarked: boolean;
  mark?: 'tick' | 'bar';
  onPress: () => void;
}

function Entry({ title, isMarked, mark = 'tick', onPress }: EntryProps) {
  return (
    <Tap
      role="menuitem"
      aria-selected={isMarked}
      feedback="ground"
      onPress={onPress}
      style={[styles.entry, isMarked && styles.white]}
    >
      {isMarked && mark === 'bar' && <View style={styles.bar} />}
      <Text numberOfLines={1} style={[styles.title, isMarked && styles.marked]}>
        {title}
      </Text>
      {isMarked && mark === 'tick' && <Icon name="check-bold" size={15} color="actLight" />}
    </Tap>
  );
}

const MARKED = '#32c5ff';

const styles = createStyles({
  white: { backgroundColor: color.white },
  tall: { height: 360, maxHeight: '80%' },
  columns: { flexDirection: 'row' },
  left: { flex: 1, backgroundColor: color.fill },
  right: { flex: 1 },
  entry: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: space.form },
  title: { flex: 1, color: '#1f1f1f' },
  marked: { color: MARKED, fontWeight: '700' },
  bar: { position: 'absolute', left: 0, width: 3, height: 15, borderRadius: 1.5, backgroundColor: MARKED },
});
