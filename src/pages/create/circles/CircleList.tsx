/*
 * Shows two sources of circles as one scrolling list: the member's own, loaded in one request, and
 * the others, loaded page by page as the end comes near. Both are flattened into `Line` values,
 * which `draw` turns into views by their `kind`. Being one list, it lets the header scroll away
 * while the second title sticks. The caller decides what the notes under a name say and what
 * choosing a circle does.
 */
import type { ReactElement } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { EmptyView, LoadMoreFooter, usePagedListLoader } from '@/components/PagedList';
import { CircleStation } from '@/models/CircleStation';
import { List } from '@/platform/List';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { rowsAs, rowsIn } from '@/services/response';
import { Band, Hairline } from '@/ui/Divider';
import { FirstLoading } from '@/ui/Spinner';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { type CircleButton, type CircleNotes, CircleRow } from './CircleRow';

/**
 * `notesOf` is asked whenever a row is drawn, so it should stay cheap and free of side effects.
 */
interface Section {
  title: string;
  notesOf: (circle: CircleStation) => CircleNotes;
}

interface CircleListProps {
  /** Scrolls away above everything else. */
  header?: ReactElement;
  /** The member's own circles, by the `type` of `Api.queryCircleConfig`. */
  own: Section & { type: number };
  /** The paged ones, by the `tab` of `Api.circleWithTab`. Their title sticks to the top. */
  more: Section & { tab: string };
  /** Narrows both. */
  topicId?: string;
  /**
   * Left out, it stays undefined on its way down and `CircleRow` falls back to its own default.
   */
  button?: CircleButton;
  onChoose: (circle: CircleStation) => unknown;
}

/**
 * `kind` also serves as the list's item type, so rows of the same shape can be reused for one
 * another. Own and other circles are separate kinds because their notes differ.
 */
type Line =
  | { kind: 'top' }
  | { kind: 'band' }
  | { kind: 'moreTitle' }
  | { kind: 'own' | 'more'; circle: CircleStation };

/** A whole page for choosing a circle: its bar, the member's own circles, then all others. */
export function CircleList({ header, own, more, topicId = '', button, onChoose }: CircleListProps) {
  const { bottom } = useSafeArea();
  // Until there is a value the own circles count as an empty list, so the page is drawn at once,
  // with the overlay above it while loading.
  const { value: ownCircles = [], isLoading } = useLoaded(
    () => Api.queryCircleConfig({ type: own.type, topic_id: topicId }),
    (data) => rowsIn(data).map(CircleStation.parseJson),
  );
  useLoadingOverlay(isLoading, undefined, { mask: true });

  const others = usePagedListLoader({
    requestMethod: Api.circleWithTab,
    requestData: { tab: more.tab, topic_id: topicId },
    handleData: rowsAs(CircleStation.parseJson),
  });
  // Guards the loading of further pages. An empty list has its end in view from the start, and
  // without this check it would ask for more before the first page had brought anything.
  const hasOthers = others.data.length > 0;

  // Kept apart from `lines` because its length is the index of the sticking title. With three own
  // circles it holds top, three rows and band, which is 5 lines at 0 to 4, so the title stands at
  // 5. A line added above the title belongs in here, or the wrong line will stick.
  const upperLines: Line[] = [
    { kind: 'top' },
    ...ownCircles.map((circle) => ({ kind: 'own' as const, circle })),
    { kind: 'band' },
  ];
  const lines: Line[] = [
    ...upperLines,
    { kind: 'moreTitle' },
    ...others.data.map((circle) => ({ kind: 'more' as const, circle })),
  ];

  function draw(line: Line) {
    switch (line.kind) {
      case 'top':
        // With no own circles the band would follow the title closely, so the block gets extra
        // space below. Otherwise the style is `false`, which React Native ignores.
        return (
          <View style={ownCircles.length === 0 && styles.withoutOwn}>
            {header}
            <Text role="heading" variant="title" style={styles.ownTitle}>
              {own.title}
            </Text>
          </View>
        );
      case 'band':
        return <Band />;
      case 'moreTitle':
        // The white background is needed because rows scroll underneath the title while it sticks.
        return (
          <View style={styles.sticking}>
            <Text role="heading" weight="600" style={styles.moreTitle}>
              {more.title}
            </Text>
            <Hairline />
          </View>
        );
      case 'own':
      case 'more': {
        const notes = (line.kind === 'own' ? own : more).notesOf(line.circle);
        return <CircleRow circle={line.circle} {...notes} button={button} onChoose={onChoose} />;
      }
    }
  }

  // The first loading, the loading of further pages and the empty notice all sit in the footer and
  // concern the paged circles alone. Its padding keeps the last row clear of the bottom safe area.
  return (
    <View style={styles.page}>
      <NavigationBar title="选择小组" />
      <Hairline />
      <List
        data={lines}
        renderItem={({ item }) => draw(item)}
        getItemType={({ kind }) => kind}
        stickyHeaderIndices={[upperLines.length]}
        onEndReachedThreshold={0.1}
        onEndReached={() => hasOthers && others.getData('more')}
        ListFooterComponent={
          <View style={{ paddingBottom: bottom }}>
            {hasOthers && <LoadMoreFooter loadingType={others.loadingType} />}
            {others.refreshLoading && <FirstLoading />}
            {others.isEmpty && <EmptyView />}
          </View>
        }
      />
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: color.white },
  ownTitle: { paddingTop: 13, paddingBottom: 2, paddingHorizontal: space.gutter },
  withoutOwn: { paddingBottom: 11 },
  sticking: { backgroundColor: color.white },
  moreTitle: { paddingVertical: 10, paddingHorizontal: space.gutter },
});
