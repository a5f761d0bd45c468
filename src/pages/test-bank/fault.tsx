import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { PagedList } from '@/components/PagedList';
import { ignoreSecondTap } from '@/platform/doubleTap/rule';
import { open, usePage, useQuery } from '@/platform/navigation';
import { createStyles, px } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { Tag } from '@/ui/Tag';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { BookType } from './answering/practiceKinds';
import { exportQuestions, exportWholeBook } from './book/exportPdf';
import { FilterList, FilterTabs } from './book/Filters';
import { FormatSheet } from './book/FormatSheet';
import { createMarks, MarkBar, markedIds, RowMark } from './book/marks';
import { BY_SOURCE, type Filter, QUIZ_BOOK, useWrongBook } from './book/useWrongBook';
import { QuestionRow } from './records/QuestionRow';

/** By topic type, for an opener that gives no name. */
const BOOK_NAMES: Record<number, string> = {
  1: '临床执业医师',
  2: '临床助理医师',
  3: '中西医执业(助理)',
  4: '中医执业(助理)',
  5: '考研专硕(临床)',
  6: '考研学硕(临床)',
};

export default function WrongBookPage() {
  const page = usePage();
  const { type: topicType = '', name = '', gameType } = useQuery<'/pages/test-bank/fault'>();
  const isGame = gameType === QUIZ_BOOK;
  const book = useWrongBook(topicType, isGame);
  const { data: rows, loadingType } = book.loader;

  const [kind, setKind] = useState<Filter['kind']>(BY_SOURCE);
  const [isFiltering, setIsFiltering] = useState(false);
  const [marks] = useState(createMarks);
  const [mode, setMode] = useState<'reading' | 'marking' | 'formatting'>('reading');
  const [format, setFormat] = useState(0);
  const isReading = mode === 'reading';

  function openFilters(tapped: Filter['kind']) {
    setKind(tapped);
    setIsFiltering(true);
  }

  function choose(filter: Filter) {
    setIsFiltering(false);
    marks.set({ ...marks.get(), ids: [] });
    book.choose(filter);
  }

  const practise = () =>
    open('/pages/test-bank/answer', {
      topicType,
      type: isGame ? BookType.quiz : BookType.bank,
      falseType: book.shownFilter?.kind,
      falseTagId: book.shownFilter?.id,
    });

  function turnMode() {
    ignoreSecondTap();
    setMode(isReading ? 'marking' : 'reading');
  }

  const [exportPdf, isExporting] = useSubmitOnce(
    async () => {
      const ending = await (marks.get().isWholeBook
        ? exportWholeBook({ topicType, name, format })
        : exportQuestions(markedIds(marks.get(), rows), format));
      if (!ending) return;
      setMode('reading');
      if (ending.pdf && page.isOnTop()) open('/pages/test-bank/faultPdf', ending.pdf);
    },
    { isShown: true },
  );

  return (
    <>
      <NavigationBar title="错题本" />
      <View style={styles.head}>
        <Text variant="headline" numberOfLines={1} style={styles.fill}>
          {topicType ? name || BOOK_NAMES[Number(topicType)] : '错题本'}
        </Text>
        <Button
          title={isReading ? '错题下载' : '取消下载'}
          icon={isReading ? 'download-simple' : undefined}
          kind="quiet"
          size={28}
          onPress={turnMode}
        />
      </View>
      <FilterTabs current={kind} onOpen={openFilters} />
      <View style={styles.fill}>
        <PagedList
          loader={book.loader}
          pullDown={false}
          loading={null}
          onEndReached={() => !isFiltering && rows.length > 0 && book.loadMore()}
          footer={loadingType === 'nomore' && rows.length > 0 ? <EndOfBook /> : null}
          renderItem={(question) => (
            <QuestionRow
              question={question}
              among={rows}
              showsPictures
              mark={!isReading && <RowMark marks={marks} id={question.id} />}
              corner={
                <Tap label="更多" hitSlop={px(12)} onPress={() => book.offerDeletion(question)}>
                  <Icon name="dots-three-bold" size={20} color="idle" />
                </Tap>
              }
              tag={<Tag title={`错${question.wrong_count}次`} tone="red" style={styles.tag} />}
            />
          )}
        />
        {isFiltering && (
          <FilterList
            filters={kind === BY_SOURCE ? book.sources : book.countClasses}
            chosen={book.chosen}
            onChoose={choose}
            onClose={() => setIsFiltering(false)}
          />
        )}
      </View>
      {rows.length > 0 &&
        (isReading ? (
          <BottomBar kind="buttons">
            <Button title="错题重做" onPress={practise} style={styles.fill} />
          </BottomBar>
        ) : (
          <MarkBar
            marks={marks}
            rows={rows}
            bookSize={book.sources[0]?.count ?? 0}
            onDownload={() => setMode('formatting')}
          />
        ))}
      {mode === 'formatting' && (
        <FormatSheet
          format={format}
          onChange={setFormat}
          busy={isExporting}
          onExport={exportPdf}
          onClose={() => setMode('marking')}
        />
      )}
    </>
  );
}

function EndOfBook() {
  return (
    <Text variant="meta" color="faint" style={styles.end}>
      暂无数据
    </Text>
  );
}

const styles = createStyles({
  fill: { flex: 1 },
  head: { height: 42, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: space.gutter },
  tag: { height: 18, marginTop: 8, paddingHorizontal: 6 },
  end: { paddingVertical: 10, textAlign: 'center' },
});
