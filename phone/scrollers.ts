import type { Renderer } from './renderer';
import type { Timeline } from './timeline';
import { flatten, type NativeView } from './views';

const STEP_MS = 50;
/** The parts of the way to the next page at which a move is reported. */
const SLIDE = [0.3, 0.8, 1];
const JUMP = [1];

type Mover = 'finger' | 'setPage' | 'setPageWithoutAnimation';

interface Place {
  page: number;
  count: number;
  /** The page that iOS holds for the current one. */
  selected: number;
  reportsMoves: boolean;
}

const isPager = ({ type }: NativeView) => type === 'RNCViewPager';

export const scrollsByPage = (view: NativeView) => isPager(view) || view.props.pagingEnabled === true;

/** The native half of what scrolls by the page. It follows a finger and the app's commands. */
export function createScrollers(system: 'android' | 'ios', renderer: Renderer, timeline: Timeline) {
  const places = new Map<number, Place>();
  const offsets = new Map<number, number>();

  function placeOf({ tag, props, children: { length: count } }: NativeView) {
    const first = Number(props.initialPage);
    const place = places.get(tag) ?? { page: first, count, selected: first, reportsMoves: true };
    places.set(tag, place);
    // iOS makes a pager anew when its number of pages changes, and the reports stay with the old one.
    const isMadeAnew = system === 'ios' && place.count !== count;
    return Object.assign(place, { count }, isMadeAnew && { page: place.selected, reportsMoves: false });
  }

  function turnPager(pager: NativeView, to: number, mover: Mover) {
    const place = placeOf(pager);
    const from = place.page;
    place.page = to;

    const report = (event: string, news: object) => () => {
      if (place.reportsMoves) renderer.dispatch(pager, event, news);
    };
    const reportState = (pageScrollState: string) => report('topPageScrollStateChanged', { pageScrollState });
    const moves = (mover === 'setPageWithoutAnimation' ? JUMP : SLIDE).map((part) => {
      const position = from + part * (to - from);
      return report('topPageScroll', { position: Math.floor(position), offset: position % 1 });
    });
    function select() {
      // After a vertical swipe iOS still holds the former page for the current one.
      const isNoticed = system === 'android' || mover !== 'finger' || pager.props.orientation !== 'vertical';
      if (!isNoticed || place.selected === to) return;
      place.selected = to;
      renderer.dispatch(pager, 'topPageSelected', { position: to });
    }

    const isFinger = mover === 'finger';
    const news = [
      isFinger && reportState('dragging'),
      ...moves,
      select,
      mover !== 'setPageWithoutAnimation' && reportState('idle'),
    ];
    news.forEach((tell, step) => tell && timeline.schedule(step * STEP_MS, tell));
  }

  renderer.obeying.push((view, command, [page]) => {
    if (command === 'setPage' || command === 'setPageWithoutAnimation')
      turnPager(view, Number(page), command);
  });

  function turnList(list: NativeView) {
    const { width, height } = renderer.frameOf(list);
    const contentHeight = list.children[0] ? renderer.frameOf(list.children[0]).height : 0;
    const from = offsets.get(list.tag) ?? 0;
    const distance = Math.max(0, Math.min(height, contentHeight - height - from));
    SLIDE.forEach((part, step) =>
      timeline.schedule(step * STEP_MS, () => {
        offsets.set(list.tag, from + part * distance);
        renderer.dispatch(list, 'topScroll', {
          contentOffset: { x: 0, y: from + part * distance },
          contentSize: { width, height: contentHeight },
          layoutMeasurement: { width, height },
        });
      }),
    );
  }

  return {
    /** A finger's swipe to the next page. */
    swipe(scroller: NativeView) {
      if (!isPager(scroller)) return turnList(scroller);
      const { page, count } = placeOf(scroller);
      return turnPager(scroller, Math.min(page + 1, count - 1), 'finger');
    },

    /** The views that the scroller leaves in sight where it stands. */
    inSight(scroller: NativeView) {
      if (isPager(scroller)) return flatten(scroller.children.slice(placeOf(scroller).page).slice(0, 1));
      const area = renderer.frameOf(scroller);
      const top = area.pageY + (offsets.get(scroller.tag) ?? 0);
      return flatten(scroller.children).filter((view) => {
        const { pageY, height } = renderer.frameOf(view);
        return pageY < top + area.height && pageY + height > top;
      });
    },
  };
}
