import { useState } from 'react';
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { ComposerSection } from '@/components/Composer';
import { TestItem } from '@/models/TestItem';
import { withLoading } from '@/platform/dialogs';
import { useOpen } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { attempt, dataOf } from '@/services/response';
import { Text } from '@/ui/Text';

import type { Opening } from './opening';

export function useTestQuestion({ testId, chapterId, lessonId }: Opening) {
  const [item, setItem] = useState<TestItem>();
  useOpen(async () => {
    if (lessonId) return;
    const request = attempt(Api.postDetails({ postId: testId, chapterId }));
    const json = dataOf(await withLoading(request, { text: '加载中...' }));
    if (json) setItem(TestItem.parseJson(json));
  });
  return item;
}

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
