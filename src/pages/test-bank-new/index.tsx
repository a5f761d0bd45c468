import { BarPill, NavigationBar } from '@/components/NavigationBar';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import { TestBank } from '@/models/TestBank';
import type { TestChapter } from '@/models/TestChapter';
import { replace, usePageScroll, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useRows } from '@/utils/loading/useRows';

import { bankListType, bankTitle, BankType, scopeOf } from '../test-bank/banks/bankChoice';
import { DirectoryList, TabDirectoryList } from '../test-bank/banks/DirectoryList';
import { openDirectory } from '../test-bank/banks/MainListItem';
import { readHomeItem } from '../test-bank/home/entries';
import { HomeHeader } from './home/HomeHeader';
import { useRememberedBank } from './home/useRememberedBank';

const directories = { countsNoChapters: true, onEnter: (directory: TestChapter) => openDirectory(directory) };

/** A bank's home as a page of its own, with one tab for each directory group. Only its address opens it. */
export default function TestBankHomePage() {
  const query = useQuery<'/pages/test-bank-new/index'>();
  const scope = scopeOf(query);
  const changeBank = () => replace('/pages/test-bank-new/choose-text-bank', scope);
  const topicType = useRememberedBank(query, changeBank);

  const banks = useRows(() => Api.requestIndexType({ type: bankListType(scope) }), TestBank.parseJson);
  const items = useRows(() => Api.homeItems({ testType: scope.testType }), readHomeItem);
  const bank = topicType === '' ? banks[0] : banks.find((one) => Number(one.topicType) === Number(topicType));
  const groups = bank?.children ?? [];

  const scroll = usePageScroll();
  const header = bank && <HomeHeader bank={bank} scope={scope} items={items} />;
  const changeTitle = scope.testType === BankType.guipei ? '换科室' : '换题库';

  return (
    <>
      <NavigationBar
        title={bankTitle(bank?.name ?? '', scope)}
        customRightComponent={<BarPill title={changeTitle} icon="swap" onPress={changeBank} />}
      />
      {groups.length === 1 && (
        <DirectoryList {...directories} type={groups[0]?.type} header={header} scroll={scroll} />
      )}
      {groups.length > 1 && (
        <TitledTabs
          header={header}
          titles={groups.map(({ name }) => name)}
          strip={{ scroll: groups.length > 3 }}
          renderPage={(tab) => <TabDirectoryList {...directories} type={groups[tab]?.type} />}
        />
      )}
    </>
  );
}
