/*
 * Plays the native side of React's Fabric renderer. React builds trees of views through
 * `uiManager`, and each `completeRoot` replaces the tree of one root and marks it for layout.
 * Layout is put off until `frameOf` needs it, at the latest when the task that the commit
 * scheduled on the timeline sends `topLayout`. Events find their way back by tag, through
 * `created`, to the handler that React has registered, so `registerEventHandler` must run before
 * the first `dispatch`. Commands go the other way: they are logged, then handed to the functions
 * in `obeying`.
 */
import { createLayout, type Yoga } from './layout';
import { nativeMark } from './modules/nativeObject';
import type { Timeline } from './timeline';
import { flatten, isString, type NativeView, wordsOf } from './views';

export type Renderer = ReturnType<typeof createRenderer>;

type Props = NativeView['props'];
type Numbers = (...numbers: number[]) => void;

/** React's lanes. */
const priorities = { discrete: 2, continuous: 8, default: 32, idle: 2 ** 28 };

/** The native half of React's renderer: it holds each root's views, measures them and dispatches their events. */
export function createRenderer(yoga: Yoga, timeline: Timeline, report: (fault: string) => void) {
  const layout = createLayout(yoga);
  const roots = new Map<number, NativeView>();
  // Committed trees that have not been measured yet. One root can be in here several times, once
  // for each commit since the last layout.
  const awaitingLayout = new Set<NativeView>();
  /** By tag: React's handle for the view's events, and the frame that `onLayout` was last told. */
  const created = new Map<number, { handle: unknown; toldFrame?: string }>();
  const commands: { tag: number; name: string }[] = [];
  // Other modules push their listeners here. Each one is called for every command to any view, so
  // it must pick out the names that concern it.
  const obeying: ((view: NativeView, command: string, args: unknown[]) => void)[] = [];
  const testIds = new Set<unknown>();
  let reactHandler: (handle: unknown, type: string, event: object) => void;
  // React reads this through `unstable_getCurrentEventPriority` while it handles an event, so it
  // differs from the default only during a `dispatch`.
  let priority = priorities.default;
  let layoutTask: number | undefined;

  const views = () => flatten([...roots.values()]);

  function frameOf({ tag }: NativeView) {
    // Of several commits to one root only the newest is still the object in `roots`, so the trees
    // it replaced are skipped. As the frame is then looked up by tag, an older clone of a view
    // gets the current frame too.
    for (const root of awaitingLayout) if (roots.get(root.tag) === root) layout.layOut(root);
    awaitingLayout.clear();
    return layout.frameOf(tag);
  }

  function dispatch({ tag }: NativeView, type: string, event: object = {}) {
    // State that is set in answer to a touch or other input gets React's discrete lane. Layout
    // news is no input and keeps the default one.
    if (type !== 'topLayout') priority = priorities.discrete;
    reactHandler(created.get(tag)?.handle, type, { ...event, target: tag });
    priority = priorities.default;
  }

  /** Only a frame that has changed is told: `onLayout` often sets state, and would commit without end. */
  function tellChangedFrames() {
    // `views()` gives a flat list made beforehand, so a commit that an `onLayout` causes does not
    // disturb this walk. That commit schedules a walk of its own.
    for (const view of views()) {
      const record = view.props.onLayout ? created.get(view.tag) : undefined;
      if (!record) continue;
      const { x, y, width, height } = frameOf(view);
      const frame = `${x} ${y} ${width} ${height}`;
      if (frame === record.toldFrame) continue;
      record.toldFrame = frame;
      dispatch(view, 'topLayout', { layout: { x, y, width, height } });
    }
  }

  function rectangleOf(view: NativeView) {
    const { pageX, pageY, width, height } = frameOf(view);
    return [pageX, pageY, width, height];
  }

  const measurements = {
    getBoundingClientRect: rectangleOf,
    measureInWindow: (view: NativeView, give: Numbers) => give(...rectangleOf(view)),
    measure(view: NativeView, give: Numbers) {
      const { x, y, width, height, pageX, pageY } = frameOf(view);
      give(x, y, width, height, pageX, pageY);
    },
    // Both frames are in page coordinates, so their difference is the place within the ancestor: a
    // view at pageY 120 in an ancestor at pageY 100 is given as 20. The failure callback is never
    // called.
    measureLayout(view: NativeView, ancestor: NativeView, _onFail: unknown, give: Numbers) {
      const [inner, outer] = [frameOf(view), frameOf(ancestor)];
      give(inner.pageX - outer.pageX, inner.pageY - outer.pageY, inner.width, inner.height);
    },
  };

  // The new props are laid over the old ones, and a prop that is not mentioned keeps its value.
  // The clone shares its `children` array with the original.
  const changed = (view: NativeView, props: Props) => ({ ...view, props: { ...view.props, ...props } });

  /** The global `nativeFabricUIManager`. */
  const uiManager = {
    ...measurements,
    createNode(
      tag: number,
      type: string,
      _rootTag: number,
      props: Props | null,
      handle: unknown,
    ): NativeView {
      // Clones keep the tag, so this one entry serves the view through all its later updates,
      // including the frame it was last told.
      created.set(tag, { handle });
      testIds.add(props?.testID);
      return { ...nativeMark, tag, type, props: props ?? {}, children: [] };
    },
    cloneNodeWithNewProps: changed,
    // The array must be a fresh one, since `appendChild` pushes into it in place and would
    // otherwise change the tree that is already committed.
    cloneNodeWithNewChildren: (view: NativeView) => ({ ...view, children: [] }),
    cloneNodeWithNewChildrenAndProps: (view: NativeView, props: Props) => ({
      ...changed(view, props),
      children: [],
    }),
    appendChild(parent: NativeView, child: NativeView) {
      // React checks this in its development build only.
      if (isString(child) && !parent.type.includes('Text'))
        report(`"${wordsOf(child)}" stands outside a Text`);
      parent.children.push(child);
    },
    createChildSet: () => [],
    appendChildToSet: (children: NativeView[], child: NativeView) => children.push(child),
    completeRoot(tag: number, children: NativeView[]) {
      const root = { tag, type: 'Root', props: {}, children };
      roots.set(tag, root);
      awaitingLayout.add(root);
      // Commits that follow each other before the task has run share a single round of `topLayout`
      // events, which sees the last tree.
      timeline.cancel(layoutTask);
      layoutTask = timeline.schedule(0, tellChangedFrames);
    },
    findShadowNodeByTag_DEPRECATED: (tag: number) => views().find((view) => view.tag === tag),
    dispatchCommand(view: NativeView, name: string, args: unknown[]) {
      commands.push({ tag: view.tag, name });
      for (const obey of obeying) obey(view, name, args);
    },
    registerEventHandler: (handler: typeof reactHandler) => (reactHandler = handler),
    unstable_getCurrentEventPriority: () => priority,
    unstable_DiscreteEventPriority: priorities.discrete,
    unstable_ContinuousEventPriority: priorities.continuous,
    unstable_DefaultEventPriority: priorities.default,
    unstable_IdleEventPriority: priorities.idle,
  };

  return {
    uiManager,
    measurements,
    views,
    frameOf,
    dispatch,
    /** The commands that the app has sent to views, oldest first. */
    commands,
    obeying,
    // Entries are never removed from `created` and a Map keeps its insertion order, so this counts
    // the views created up to and including this one, also those that have gone. A tag that was
    // never created gives 0.
    viewsMadeUpTo: ({ tag }: NativeView) => [...created.keys()].indexOf(tag) + 1,
    /** Also true for a view that has gone again. */
    hasDrawn: (testID: string) => testIds.has(testID),
  };
}
