import { View } from 'react-native';

import { space } from '@/base/tokens';
import type { DiscussionOrder } from '@/models/Comment';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Band } from '@/ui/Divider';
import { SectionHeading } from '@/ui/SectionHeading';

import type { ShownCase } from './CaseFrame';

const orders: [DiscussionOrder, string][] = [
  ['0', '最新回复'],
  ['1', '最新讨论'],
  ['2', '看作者'],
];

/** Sets the discussion off from the case. Only a case that names a disease has the choice of orders. */
export function DiscussionHeader({ shown: { post, sort, setSort } }: { shown: ShownCase }) {
  return (
    <View style={styles.header}>
      <Band />
      {post.illnessCaseTagList.length > 0 && (
        <SectionHeading title="讨论" style={styles.heading}>
          {orders.map(([order, title]) => (
            <Chip key={order} title={title} chosen={order === sort} onPress={() => setSort(order)} />
          ))}
        </SectionHeading>
      )}
    </View>
  );
}

const styles = createStyles({
  header: { minHeight: 16 },
  // As high as the chips' tap area, which Android cuts off at the parent's edge.
  heading: { height: 44, gap: 8, marginTop: 5, marginHorizontal: space.gutter },
});
