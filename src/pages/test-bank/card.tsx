import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { BarPill, NavigationBar } from '@/components/NavigationBar';
import { isWrong, readStatusCell, type TestCell } from '@/models/TestCell';
import { withLoading } from '@/platform/dialogs';
import { replace, usePage, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { rowsAs, succeeded } from '@/services/response';
import { store } from '@/store';
import { cardActions } from '@/store/card';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { ChapterGrid } from './records/ChapterGrid';

const TIPS = '点击任意题目自动进入解析模式，如答题请点底部按钮开始答';

/** Where the member stands in a chapter or in today's daily practice. */
export default function AnswerCardPage() {
  const page = usePage();
  const query = useQuery<'/pages/test-bank/card'>();
  const { topicType, mode = '', isSingle } = query;
  const chapterId = query.chapterId || '111';
  const isDaily = query.isDaily === '1';
  const canSwitch = Number(query.isShowWrongModeBtn || 1) !== 0 && !isDaily && !isSingle;
  const [showsWrong, setShowsWrong] = useState(Number(query.isShowWrong) === 1);

  const { value: cells } = useLoaded(
    () =>
      withLoading(
        isDaily ? Api.dailyTestStatusList({ chapterId }) : Api.chapterTestStatusList({ chapterId, mode }),
        { text: '加载中...' },
      ),
    rowsAs(readStatusCell),
    { everyShow: true },
  );
  useEffect(() => {
    if (cells) store.dispatch(cardActions.setCardList(cells));
  }, [cells]);

  function openQuestion({ id: testId }: TestCell) {
    if (isSingle) return replace('/pages/test-bank/single-answer', { chapterId, testId });
    const which = showsWrong ? { isFalseTest: 1 } : { isDaily: query.isDaily || 0 };
    return replace('/pages/test-bank/analyze', { chapterId, testId, timeId: '', mode, ...which });
  }

  const [redo] = useSubmitOnce(async () => {
    const response = await Api.resetAnswer({ chapter_id: chapterId });
    if (succeeded(response) && page.isOnTop())
      replace('/pages/test-bank/answer', { chapterId, topicType, isDaily: 1 });
  });

  return (
    <>
      <NavigationBar
        title={showsWrong ? '错题解析' : '全部题目'}
        customRightComponent={
          canSwitch && (
            <BarPill
              title={showsWrong ? '全部解析' : '查看错题'}
              onPress={() => setShowsWrong(!showsWrong)}
            />
          )
        }
      />
      {isDaily && (
        <View style={styles.daily}>
          <Icon name="calendar-check" size={20} color="tealText" />
          <Text variant="title" style={styles.dailyTitle}>
            每日练习
          </Text>
          <Button title="重做" kind="soft" size={28} onPress={redo} />
        </View>
      )}
      <ChapterGrid
        mode="analyze"
        testList={cells?.filter((cell) => !showsWrong || isWrong(cell)) ?? []}
        tips={isDaily || isSingle ? undefined : TIPS}
        onClickItem={openQuestion}
      />
    </>
  );
}

const styles = createStyles({
  daily: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 20.5 },
  dailyTitle: { flex: 1 },
});
