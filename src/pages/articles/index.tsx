import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { fields } from '@/base/fields';
import { ArticleMain } from '@/components/ArticleMain';
import { NavigationBar } from '@/components/NavigationBar';
import { PagedList, SafeAreaFooter, usePagedListLoader } from '@/components/PagedList';
import { TabStrip } from '@/components/TabStrip';
import { Article } from '@/models/Article';
import { ArticleTab } from '@/models/ArticleTab';
import { appObject } from '@/platform/appObject';
import { useAskAgain, useOpen } from '@/platform/navigation';
import { getWindowHeight } from '@/platform/systemInfo';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';
import { requestNotification } from '@/utils/notifications/requestNotification';

const INDICATOR = '#00BAFF';

/** The server's default tab, or the one that `appObject.tabIndex` names. `undefined` when there is no default. */
function suggestedIndex(tabs: readonly ArticleTab[]) {
  const byDefault = tabs.map((tab) => tab.default).lastIndexOf('1');
  if (byDefault < 0) return undefined;
  // `tabIndex` counts the home tabs, so it may name none of these.
  const named = Number(appObject.tabIndex || NaN);
  return tabs[named] ? named : byDefault;
}

function readTabs(data: unknown) {
  const tabs = fields(data).list('default_list', ArticleTab.parseJson);
  return tabs.length > 0 ? { tabs, suggested: suggestedIndex(tabs) } : undefined;
}

export default function MustReadArticlesPage() {
  // Tabs that are loaded anew show the suggested one, and the member may be reading in another.
  const { value: loaded, reload } = useLoaded(Api.articlesHomeTabList, readTabs, { followsChanges: false });
  const [tapped, setTapped] = useState({ among: loaded, index: 0 });
  const tabs = loaded?.tabs ?? [];
  const kept = tabs[tapped.index] ? tapped.index : 0;
  const index = tapped.among === loaded ? kept : (loaded?.suggested ?? kept);

  const articles = usePagedListLoader({
    requestMethod: Api.articleList,
    requestData: { id: tabs[index]?.type },
    handleData: rowsAs(Article.parseJson),
    isHandleRefresh: false,
    endless: true,
  });
  const { getData, clear } = articles;
  // The former tab's articles must not stand under the new title, nor stay there if the new ones fail to come.
  const tabType = tabs[index]?.type;
  useEffect(clear, [clear, tabType]);
  useEffect(() => {
    if (loaded) getData('refresh');
  }, [loaded, tapped, getData]);

  useOpen(requestNotification);
  useAskAgain((reason) => reason === 'show' && appObject.tabIndex && reload());

  function choose(position: number) {
    setTapped({ among: loaded, index: position });
  }

  return (
    <>
      <NavigationBar title="医生必读" />
      {tabs.length > 0 && (
        <>
          <TabStrip
            scroll
            titles={tabs.map(({ title }) => title)}
            current={index}
            height={80}
            indicatorColor={INDICATOR}
            onChange={choose}
          />
          <View style={{ height: getWindowHeight(), flexShrink: 1 }}>
            <PagedList
              loader={articles}
              pullDown={false}
              empty={null}
              footer={<SafeAreaFooter />}
              renderItem={(article) => <ArticleMain post={article} />}
            />
          </View>
        </>
      )}
    </>
  );
}
