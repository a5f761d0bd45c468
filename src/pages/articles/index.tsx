import { useState } from 'react';
import { View } from 'react-native';

import { createTurns } from '@/base/turns';
import { ArticleMain } from '@/components/ArticleMain';
import { NavigationBar } from '@/components/NavigationBar';
import { PagedList, SafeAreaFooter, usePagedListLoader } from '@/components/PagedList';
import { TabStrip } from '@/components/TabStrip';
import { Article } from '@/models/Article';
import { ArticleTab } from '@/models/ArticleTab';
import { appObject } from '@/platform/appObject';
import { useOpen, useShow } from '@/platform/navigation';
import { getWindowHeight } from '@/platform/systemInfo';
import { Api } from '@/services/api';
import { attempt, fieldsOf, rowsAs } from '@/services/response';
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

export default function MustReadArticlesPage() {
  const [tabs, setTabs] = useState<readonly ArticleTab[]>([]);
  const [index, setIndex] = useState(0);
  const [takeTurn] = useState(createTurns);
  const articles = usePagedListLoader({
    requestMethod: Api.articleList,
    requestData: { id: tabs[index]?.type },
    handleData: rowsAs(Article.parseJson),
    isHandleRefresh: false,
    endless: true,
  });

  function choose(among: readonly ArticleTab[], chosen: number) {
    setTabs(among);
    setIndex(chosen);
    articles.getData('refresh', { id: among[chosen]?.type });
  }

  async function loadTabs() {
    const isNewest = takeTurn();
    const response = await attempt(Api.articlesHomeTabList());
    const loaded = fieldsOf(response).list('default_list', ArticleTab.parseJson);
    if (isNewest() && loaded.length > 0)
      choose(loaded, suggestedIndex(loaded) ?? (loaded[index] ? index : 0));
  }

  useOpen(requestNotification);
  // While `tabIndex` is set, the first show loads them.
  useOpen(() => appObject.tabIndex || loadTabs());
  useShow(() => appObject.tabIndex && loadTabs());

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
            onChange={(tapped) => choose(tabs, tapped)}
          />
          <View style={{ height: getWindowHeight(), flexShrink: 1 }}>
            <PagedList
              loader={articles}
              pullDown={false}
              loading={null}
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
