/*
 * Shows a ranking with the first three players on a podium, the member's own place below it and
 * the other players as an endless list. The query and the picked tab go through `rankingOf`, which
 * gives the codes that both requests send and the tabs on offer. The own place and the list load
 * separately: the former follows the tab by its key, the latter is restarted by an effect.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { fields } from '@/base/fields';
import { color, radius } from '@/base/tokens';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { User } from '@/models/User';
import { useQuery } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { ColouredTop } from '@/ui/ColouredTop';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { QuizBar, TitlePill } from './frame/QuizBar';
import { rankingOf, type RankingTab } from './ranking/choice';
import { PlayerRow, PODIUM, Podium } from './ranking/players';

/**
 * Both sets of tabs in `rankingOf` begin with code 1, so this one value selects the first tab of
 * either.
 */
const FIRST_TAB = 1;

/**
 * The names of the result are those of `PlayerRow`'s props, as the page spreads it into the row.
 * Without a record it gives `undefined`, and the row is left out.
 */
function readOwnPlace(json: unknown) {
  const from = fields(json);
  if (from.isMissing) return undefined;
  return {
    place: from.text('user_rank'),
    points: from.text('user_integral'),
    player: User.parseJson(from.raw('user_data')),
  };
}

export default function QuizRankPage() {
  const query = useQuery<'/pages/test-game/rank'>();
  // Stays `undefined` until a tab is tapped, which tells the first show from a pick.
  const [picked, setPicked] = useState<number>();
  const tab = picked ?? FIRST_TAB;
  const { codes, tabs } = rankingOf(query, tab);
  const { bottom } = useSafeArea();

  const own = useLoaded(() => Api.gameSelfRank(codes), readOwnPlace, { key: tab });
  const players = usePagedListLoader({
    requestMethod: Api.gameTop10,
    requestData: codes,
    handleData: rowsAs(User.parseJson),
    endless: true,
  });

  // Covers the page only while there is nothing to show. A refresh over loaded players leaves them
  // in view.
  useLoadingOverlay(players.refreshLoading && players.data.length === 0, '加载中...');

  // Handed to the list in place of the loader's own `getData`, so that the member's place is
  // renewed together with the players.
  function load(kind: 'refresh' | 'more') {
    players.getData(kind);
    void own.reload();
  }
  // The former tab's players would stand under the new title, and stay there after a failure.
  const loadPickedTab = useEffectEvent(() => players.getData('restart'));
  // Does nothing on mount, when no tab is picked. The effect event reads the codes of the latest
  // render, so `picked` can be the only dependency and no other render restarts the list.
  useEffect(() => {
    if (picked) loadPickedTab();
  }, [picked]);

  // The list gets the players without the podium's three, so its index 0 is place 4: 0 + 3 + 1.
  // The podium itself gets the full list.
  return (
    <ColouredTop style={styles.page}>
      <QuizBar>
        <TitlePill title={query.isRim ? '昨日榜单' : '排行榜'} />
      </QuizBar>
      <PagedList
        loader={{ ...players, data: players.data.slice(PODIUM.length), getData: load }}
        header={
          <>
            {tabs.length > 0 && <Tabs tabs={tabs} selected={tab} onSelect={setPicked} />}
            <Podium players={players.data} />
            {own.value && <PlayerRow {...own.value} isOwn />}
          </>
        }
        renderItem={(player, index) => (
          <PlayerRow
            place={String(index + PODIUM.length + 1)}
            player={player}
            points={player.integral_total}
          />
        )}
        empty={null}
        loading={null}
        footer={null}
        pullDown={false}
        onEndReachedThreshold={0.2}
        bounces={false}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: bottom }}
      />
    </ColouredTop>
  );
}

interface TabsProps {
  tabs: RankingTab[];
  selected: number;
  onSelect: (code: number) => void;
}

/**
 * Keeps no selection of its own: a tap reports the code, and the page passes the selected one
 * back.
 */
function Tabs({ tabs, selected, onSelect }: TabsProps) {
  return (
    <View role="tablist" style={styles.tabs}>
      {tabs.map(({ code, title }) => (
        <Tap
          key={code}
          role="tab"
          aria-selected={code === selected}
          onPress={() => onSelect(code)}
          style={[styles.tab, code === selected && styles.selectedTab]}
        >
          <Text variant="bar" color={code === selected ? 'tealText' : 'white'}>
            {title}
          </Text>
        </Tap>
      ))}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1 },
  tabs: { flexDirection: 'row', justifyContent: 'center', gap: 8, marginTop: 12 },
  tab: { width: 88, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  selectedTab: { backgroundColor: color.white },
});
