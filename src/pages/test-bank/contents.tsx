import { View } from 'react-native';

import { fields } from '@/base/fields';
import { convertToChinese } from '@/base/number';
import { useCardGuide } from '@/components/CardGuide/useCardGuide';
import { NavigationBar } from '@/components/NavigationBar';
import { TestChapter } from '@/models/TestChapter';
import { toast } from '@/platform/dialogs';
import { List } from '@/platform/List';
import { open, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Hairline } from '@/ui/Divider';
import { FirstLoading } from '@/ui/Spinner';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { EntryRow } from './banks/EntryRow';
import { correctedCount } from './chapters/questionCount';

function readContents(json: unknown) {
  const from = fields(json);
  return { title: from.at('directory').text('name'), chapters: from.list('chapter', TestChapter.parseJson) };
}

/** The chapters of one directory. */
export default function ContentsPage() {
  const { testId = '29', topicType = '' } = useQuery<'/pages/test-bank/contents'>();
  const { value, isLoading } = useLoaded(() => Api.testUnit({ directory_id: testId }), readContents);
  const [checkCertified, cardGuide] = useCardGuide({ passesWithoutUser: true });
  const { bottom } = useSafeArea();

  function start(chapter: TestChapter, chapterNumName: string) {
    if (!checkCertified()) return;
    if (chapter.test_count === 0) toast('暂无题目');
    else open('/pages/test-bank/chapter', { testId: chapter.id, topicType, chapterNumName });
  }

  function renderChapter({ item, index }: { item: TestChapter; index: number }) {
    const numeral = `第${convertToChinese(index + 1)}章`;
    return (
      <EntryRow button="开始答题" onPress={() => start(item, numeral)}>
        <Text variant="meta" color="meta">
          {numeral}
        </Text>
        <Text variant="title" numberOfLines={1}>
          {item.name}
        </Text>
        <View style={styles.counts}>
          <Text variant="meta" color="meta">{`已答${item.answer_count}题`}</Text>
          <Text variant="meta" color="meta">{`共${correctedCount(item.id) ?? item.test_count}题`}</Text>
        </View>
      </EntryRow>
    );
  }

  return (
    <>
      <NavigationBar title={value?.title} />
      <Hairline />
      {isLoading && <FirstLoading />}
      {value && (
        <List
          data={value.chapters}
          renderItem={renderChapter}
          contentContainerStyle={{ paddingBottom: bottom }}
        />
      )}
      {cardGuide}
    </>
  );
}

const styles = createStyles({
  counts: { flexDirection: 'row', gap: 12 },
});
