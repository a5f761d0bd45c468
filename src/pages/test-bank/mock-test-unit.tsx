import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { PagedList } from '@/components/PagedList';
import { toast, withLoading } from '@/platform/dialogs';
import { open, usePage, useQuery, useShow } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Button } from '@/ui/Button';
import { CollapsibleTabs, useTabScroll } from '@/ui/CollapsibleTabs';

import { cacheExams } from './mock/cache';
import { readExam, sittingOf, totalsOf } from './mock/exam';
import { useExamRanking, useExamScore, useListing, useRedo } from './mock/examHooks';
import { ProgressCard } from './mock/ProgressCard';
import { InviteButton, unitsTitle } from './records/invitation';
import { type RankingRow, RankingTitle, UserCell } from './records/ranking';
import { useCurrentBank } from './records/useCurrentBank';
import { useLoadedAnew } from './records/useLoadedAnew';

/** A mock exam that is taken unit by unit, above its ranking. */
export default function MockExamUnitsPage() {
  const page = usePage();
  const examId = useQuery<'/pages/test-bank/mock-test-unit'>().testId || '0';
  const { bank, bankId } = useCurrentBank();
  const {
    shown: exam,
    need: needExam,
    reload,
  } = useLoadedAnew(
    () => withLoading(Api.testUnit({ directory_id: examId }), { mask: true }),
    readExam,
    examId,
  );
  const units = exam?.units ?? [];
  const { testCount, answerCount } = totalsOf(units);
  const { listing } = useListing(examId, bankId);
  const { score, reloadScore } = useExamScore(examId);
  const { ranking, ownRow } = useExamRanking(examId, { score, loadsAtOpening: false });
  useShow(() => ranking.getData('restart'));

  const redo = useRedo(examId, () => {
    cacheExams(bank.id, []);
    if (!page.isOnTop()) return;
    ranking.getData('restart');
    void Promise.all([reload(), reloadScore()]);
  });

  // Both go by the counts of this show: a unit that has just been handed in would else be answered again.
  async function enter(position: number) {
    const known = await needExam();
    const unit = known?.units[position];
    const before = known?.units[position - 1];
    if (!unit) return;
    if (unit.answer_count > 0) open('/pages/test-bank/mock-test-card', { testId: unit.id });
    else if (before && before.answer_count <= 0) toast('请先参与上一单元');
    else open('/pages/test-bank/answer', sittingOf(unit.id, examId));
  }

  async function openReport() {
    const known = await needExam();
    if (!known) return;
    if (totalsOf(known.units).answerCount > 0) open('/pages/test-bank/mock-test-result', { testId: examId });
    else toast('请先参与答题');
  }

  const invitation = listing
    ? { title: listing.shareText, thumbImageUrl: listing.shareImage || settings.testThumbnails.listedMock }
    : exam && {
        title: unitsTitle(exam.name, units.length, testCount),
        thumbImageUrl: settings.testThumbnails.units,
      };

  const header = (
    <View style={styles.header}>
      {units.map((unit, position) => (
        <ProgressCard
          key={unit.id}
          title={unit.name}
          counts={[`已答${unit.answer_count}`, `共${unit.test_count}`]}
          button={unit.answer_count > 0 ? '答题卡' : '开始答题'}
          kind={unit.answer_count > 0 ? 'quiet' : 'soft'}
          onPress={() => enter(position)}
        />
      ))}
      {units.length > 0 && (
        <>
          <Button title="查看答题报告" kind="soft" onPress={openReport} style={styles.report} />
          <Button title="再刷一次" kind="gold" onPress={redo} />
          <InviteButton title="邀请好友一起来答" paperId={examId} invitation={invitation} />
        </>
      )}
    </View>
  );

  return (
    <>
      <NavigationBar title={exam?.name} />
      <CollapsibleTabs
        count={1}
        index={0}
        onIndexChange={() => {}}
        header={header}
        renderBar={() => (
          <View style={styles.bar}>
            {units.length > 0 && <RankingTitle margin={space.card} />}
            {answerCount > 0 && ownRow && <UserCell item={ownRow} margin={space.card} isSelf />}
          </View>
        )}
        renderPage={() => <Ranking loader={ranking} />}
      />
    </>
  );
}

function Ranking({ loader }: Pick<ComponentProps<typeof PagedList<RankingRow>>, 'loader'>) {
  return (
    <PagedList
      {...useTabScroll()}
      loader={loader}
      pullDown={false}
      renderItem={(row) => <UserCell item={row} margin={space.card} />}
    />
  );
}

const styles = createStyles({
  header: { gap: space.card, padding: space.card, backgroundColor: color.ground },
  // Its tint alone would be lost on the grey ground.
  report: { borderWidth: 1, borderColor: color.act },
  bar: { backgroundColor: color.white },
});
