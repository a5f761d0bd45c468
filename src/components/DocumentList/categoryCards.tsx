/*
 * Draws the categories of the document library as wrapping cards, each of which opens a page with
 * the category's id as `type` and a title. `ClassDataHeader` works on the whole list and
 * `SpecialDataHeader` on the children of a single category, so the prop `TabList` has a different
 * shape in each. Both share the `cards` container and differ in the cards they put in it.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { DocumentCategory } from '@/models/DocumentCategory';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** The library's subjects, two to a row. The first category has no card: it holds the recommended topics. */
export function ClassDataHeader({ TabList }: { TabList: readonly DocumentCategory[] }) {
  // With no category or just one, `slice(1)` is empty and the container has no cards. The suffix
  // goes into the page title as well as onto the card: 内科 opens a page titled 内科资料.
  return (
    <View style={styles.cards}>
      {TabList.slice(1).map(({ id, name, datumCount }) => (
        <Tap
          key={id}
          onPress={() => open('/pages/clinic/class-data', { type: id, title: `${name}资料` })}
          style={styles.subject}
        >
          <Text variant="title" numberOfLines={1}>{`${name}资料`}</Text>
          <Text variant="meta" color="meta">{`${datumCount}个资料`}</Text>
        </Tap>
      ))}
    </View>
  );
}

/** The recommended topics of one category. */
export function SpecialDataHeader({ TabList }: { TabList: DocumentCategory }) {
  // A topic's name becomes the page title unchanged, without the suffix that subjects get. The
  // heading is drawn even when there are no children.
  return (
    <View>
      <SectionHeading title="推荐专题" style={styles.heading} />
      <View style={styles.cards}>
        {TabList.children.map(({ id, name }) => (
          <Tap
            key={id}
            onPress={() => open('/pages/clinic/mock-data', { type: id, title: name })}
            style={styles.topic}
          >
            <Icon name="folder-duotone" size={20} />
            <Text variant="small" numberOfLines={2} style={styles.topicName}>
              {name}
            </Text>
          </Tap>
        ))}
      </View>
    </View>
  );
}

/**
 * A subject is 375 / 2 - 18 = 169.5 wide. Two with their gap and the left padding take 360.75 of
 * 375, which leaves 14.25 at the right, as much as at the left. Three topics take 14.25 + 330 + 15
 * = 359.25, so a fourth wraps. Changing a width, the gap or the padding can change how many fit in
 * a row.
 */
const styles = createStyles({
  heading: { marginTop: 4, marginHorizontal: space.gutter },
  // No padding at the right: a row that fills the width exactly may wrap early once its sizes are rounded.
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 7.5, paddingLeft: 14.25, paddingVertical: 12 },
  subject: {
    width: 375 / 2 - 18,
    height: 80,
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 16,
    borderRadius: radius.card,
    backgroundColor: color.fill,
  },
  topic: {
    width: 110,
    height: 51,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 8,
    borderRadius: radius.box,
    backgroundColor: color.tealTint,
  },
  topicName: { flex: 1, minWidth: 0 },
});
