/*
 * Shows a tab for each bank that is returned for the query's scope and also listed among the
 * skills in the store. The skill gives the tab its title, and the bank's first child gives the
 * type whose directories the tab lists. Tapping a directory leads to the analysis page or through
 * openDirectory, depending on the tab's testType, and one testType also gets banners below its
 * list.
 */
import { radius } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { Banner } from '@/models/Banner';
import { TestBank } from '@/models/TestBank';
import type { TestChapter } from '@/models/TestChapter';
import { open, openServerPage, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { useAppSelector } from '@/store';
import { Picture } from '@/ui/Picture';
import { Tap } from '@/ui/Tap';
import { useRows } from '@/utils/loading/useRows';

import { isSkillType, requestBanks, scopeOf } from './banks/bankChoice';
import { TabDirectoryList } from './banks/DirectoryList';
import { openDirectory } from './banks/MainListItem';
import { PracticeMode } from './questions/PracticeMode';

const TYPE_WITH_BANNERS = 14;

interface SkillTab {
  title: string;
  testType: number;
  /** Of the bank's first directory group. */
  type: number | undefined;
}

/** The banks of the practical skills as tabs. The skills' own page names them; before it was opened there are none. */
export default function SkillPage() {
  const scope = scopeOf(useQuery<'/pages/test-bank/skill'>());
  const skills = useAppSelector((state) => state.skill.skills);
  const banks = useRows(() => requestBanks(scope), TestBank.parseJson, { followsChanges: false });

  // Both ids are turned into numbers, so '14' and 14 count as the same. A bank without a matching
  // skill yields an empty array, which flatMap drops, and the tabs keep the order of the banks. A
  // bank without children keeps its tab, with type undefined.
  const tabs = banks.flatMap<SkillTab>(({ id, children }) => {
    const skill = skills.find(({ testType }) => Number(testType) === Number(id));
    return skill ? { title: skill.title, testType: Number(id), type: children[0]?.type } : [];
  });

  // Without a testType in the scope, Number gives NaN, which equals nothing, so the result is -1,
  // just as for a bank that has no tab.
  const named = tabs.findIndex(({ testType }) => testType === Number(scope.testType));

  // The strip is mounted only when there are tabs, so its opening position is worked out from
  // loaded banks and not from an empty list. It scrolls from five tabs on.
  return (
    <>
      <NavigationBar title="实践技能题库" />
      {tabs.length > 0 && (
        <TitledTabs
          titles={tabs.map(({ title }) => title)}
          strip={{ titleFontSize: 30, titleFontSizeActive: 32, scroll: tabs.length > 4 }}
          opensOn={named}
          renderPage={(index) => tabs[index] && <SkillDirectoryList {...tabs[index]} />}
        />
      )}
    </>
  );
}

function SkillDirectoryList({ type, testType }: SkillTab) {
  // For another testType the loader returns undefined in place of a request, so the skill test is
  // not asked for.
  const banners = useRows(
    () => (testType === TYPE_WITH_BANNERS ? Api.skillTest() : undefined),
    Banner.parseJson,
  );

  function enter(directory: TestChapter) {
    // A skill type skips openDirectory and opens the analyses directly, with the directory's id as
    // the chapter.
    if (!isSkillType(testType)) openDirectory(directory);
    else open('/pages/test-bank/analyze', { chapterId: directory.id, mode: PracticeMode.AnalysisMode });
  }

  // Banners are keyed by position, so two with the same picture and page do not clash.
  const footer = (
    <>
      {banners.map(({ url, page }, position) => (
        <Tap key={position} label="技能测试" onPress={() => openServerPage(page)}>
          <Picture src={url} fit="contain" style={styles.banner} />
        </Tap>
      ))}
    </>
  );
  return <TabDirectoryList type={type} onEnter={enter} footer={footer} />;
}

const styles = createStyles({
  banner: { width: 351, height: 72, borderRadius: radius.box },
});
