/*
 * Loads the test question that a new question is about and shows it with its options and answer.
 * The hook and the component are separate, so the caller holds the loaded item and passes it down.
 */
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { ComposerSection } from '@/components/Composer';
import { TestItem } from '@/models/TestItem';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import type { Opening } from './opening';

export function useTestQuestion({ testId, chapterId, lessonId }: Opening) {
  // Test id 5 without a lesson id is asked for; with a lesson id, or with an empty test id, no
  // request is made and the item stays undefined.
  const isAsked = testId !== '' && !lessonId;
  const { value: item, isLoading } = useLoaded(
    () => (isAsked ? Api.postDetails({ postId: testId, chapterId }) : undefined),
    (data) => (data ? TestItem.parseJson(data) : undefined),
  );
  useLoadingOverlay(isAsked && isLoading, '加载中...');
  return item;
}

/**
 * The titled section is drawn even without an item. Several answers are joined by commas, so A and
 * C read "A,C".
 */
export function RelatedTestQuestion({ item }: { item: TestItem | undefined }) {
  return (
    <ComposerSection title="相关题目">
      {item && (
        <View style={styles.box}>
          <Text>{item.title}</Text>
          <View style={styles.options}>
            {item.options.map(({ name, value }) => (
              <Text key={name} variant="small" color="ink2" numberOfLines={1} style={styles.option}>
                {`${name}. ${value}`}
              </Text>
            ))}
          </View>
          <Text variant="small" color="tealText" weight="500">
            {`【答案】${item.correctAnswers.join(',')}`}
          </Text>
        </View>
      )}
    </ComposerSection>
  );
}

/**
 * Options stay on one line at a fixed width and are cut off at the box's edge, not wrapped.
 */
const styles = createStyles({
  box: {
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  options: { flexDirection: 'row', gap: 8, overflow: 'hidden' },
  option: { width: 102, flexShrink: 0 },
});
