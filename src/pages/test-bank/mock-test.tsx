/*
 * Shows a bank's mock exams as a scrolling list of cards, below two buttons for a study group and
 * for the papers. The query's `topicType` picks the bank, the bank's id loads the list, and each
 * exam that has a name becomes an `ExamCard`. Two flags steer the wording: one for postgraduate
 * banks, read from the query or the bank, and one for score estimating, read from the title. The
 * group poster is mounted only while `showsGroup` is set.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { QrPoster } from '@/components/QrPoster';
import { SharePoster } from '@/components/SharePoster';
import { open, PageScroll, useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles, px } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { Picture } from '@/ui/Picture';

import { ExamCard } from './mock/ExamCard';
import { useExamList } from './mock/useExamList';
import { useCurrentBank } from './records/useCurrentBank';

export default function MockExamsPage() {
  const { topicType, title } = useQuery<'/pages/test-bank/mock-test'>();
  const { bank, bankId } = useCurrentBank(topicType);
  // Stays `undefined` while no bank is known or nothing has loaded; the page then has its two
  // buttons and no cards.
  const exams = useExamList(bankId);
  const [showsGroup, setShowsGroup] = useState(false);
  const { bottom } = useSafeArea();
  // Either sign is enough: a link with `topicType=5`, or, when the query lacks it, the name held
  // by the current bank. The query value is text, hence '5' and not 5.
  const isPostgraduate = topicType === '5' || bank.wrongBookName.includes('考研专硕');
  /** After the real exam, the same list serves to estimate one's score. */
  const isEstimate = !!title?.includes('估分');

  const openPapers = () =>
    open('/pages/advanced-web-view/index', {
      url: `${settings.siteHost}/#/mock-test${isEstimate ? '?isGraduate=1' : ''}`,
    });
  // Serves success and failure alike, so that the poster is unmounted either way and the next tap
  // on the group button mounts a new one.
  const hideGroup = () => setShowsGroup(false);

  return (
    <>
      <NavigationBar title={title || '在线模考'} />
      <Hairline />
      <PageScroll
        style={styles.ground}
        contentContainerStyle={[styles.list, { paddingBottom: bottom + px(space.card) }]}
      >
        <View style={styles.buttons}>
          <Button
            title={isEstimate ? '交流群' : '模考群'}
            icon="users"
            kind="quiet"
            onPress={() => setShowsGroup(true)}
            style={styles.button}
          />
          <Button
            title={isEstimate ? '考研复试资料' : '模考试卷电子版'}
            icon="file-text"
            kind="quiet"
            onPress={openPapers}
            style={styles.button}
          />
        </View>
        {exams?.map(
          (exam) => !!exam.name && <ExamCard key={exam.id} exam={exam} isPostgraduate={isPostgraduate} />,
        )}
      </PageScroll>
      {showsGroup && (
        <SharePoster onPosterSuccess={hideGroup} onPosterFail={hideGroup}>
          <GroupPoster isPostgraduate={isPostgraduate} isEstimate={isEstimate} />
        </SharePoster>
      )}
    </>
  );
}

const POSTER_POINTS = { width: 292, height: 351 };

function GroupPoster({ isPostgraduate, isEstimate }: { isPostgraduate: boolean; isEstimate: boolean }) {
  const { licenceCode, estimateCode, postgraduatePoster } = settings.studyGroups;
  // Comes before the estimate check, so a bank that is not postgraduate gets this code even under
  // an estimating title. `isEstimate` matters to postgraduate banks alone.
  if (!isPostgraduate)
    return <QrPoster title="22执医/助理备考群" url={licenceCode} tips="进群与同省小伙伴一起备考" />;
  if (isEstimate)
    return <QrPoster title={'扫码下方二维码\n进群晒分一起备战上岸'} url={estimateCode} tips="22考研交流群" />;
  return <Picture src={postgraduatePoster} fit="contain" label="考研模考群" style={POSTER_POINTS} />;
}

const styles = createStyles({
  ground: { backgroundColor: color.ground },
  list: { gap: space.card, padding: space.card },
  buttons: { flexDirection: 'row', gap: space.card },
  button: { flex: 1, paddingHorizontal: 0 },
});
