// The `follow…` functions are called before the app starts, and give the function that reads the count.
import type { Phone } from './bench';

export const countViews = ({ page }: Phone) =>
  page.evaluate(() => document.querySelectorAll('#root *').length);

/** Scrolls so many steps down, counts the views and closes the phone. A list keeps the views that it has once needed. */
export async function countViewsAfterScrolling(phone: Phone, steps: number) {
  for (let step = 0; step < steps; step++) {
    await phone.scroll(600);
    await phone.settled();
  }
  const views = await countViews(phone);
  await phone.close();
  return views;
}

/** How many timers are running. */
export async function followTimers({ page }: Phone) {
  await page.addInitScript(() => {
    const runningTimers = new Set<unknown>();
    const real = { setTimeout: setTimeout.bind(window), setInterval: setInterval.bind(window) };
    const realClear = clearTimeout.bind(window);
    const noted =
      (kind: keyof typeof real) =>
      (action: (...args: unknown[]) => void, ms: number, ...args: unknown[]) => {
        const id = real[kind](() => {
          if (kind === 'setTimeout') runningTimers.delete(id);
          action(...args);
        }, ms);
        runningTimers.add(id);
        return id;
      };
    function clear(id: number) {
      runningTimers.delete(id);
      realClear(id);
    }
    const timing = { setTimeout: noted('setTimeout'), setInterval: noted('setInterval') };
    Object.assign(globalThis, { ...timing, clearTimeout: clear, clearInterval: clear, runningTimers });
  });
  return () => page.evaluate<number>('runningTimers.size');
}

/** What of React's own tree is read here. */
interface Fiber {
  tag: number;
  flags: number;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
  stateNode: unknown;
}

/** A redrawn component, with the view that it stands in and the first view that it renders. */
interface Redrawn {
  around: Element;
  own: Element | undefined;
  commit: number;
}

/**
 * What React redraws while `action` runs: the number of components, and the number of views with `testID`
 * (cards, fields, cells) that hold one of them. `outside` counts the components that stand in no such view,
 * `commits` how often one in such a view was redrawn, `frames` the views with `testID` that were redrawn themselves.
 * `above` counts the components that stand around all views with `testID`, as a page does. Several test ids may be given.
 */
export async function followRedraws(phone: Phone) {
  const { page } = phone;
  await page.addInitScript(() => {
    const PERFORMED_WORK = 1;
    /** Function, class, `forwardRef` and `memo` components. */
    const COMPONENTS = [0, 1, 11, 15];
    const redrawn: Redrawn[] = [];
    let commit = 0;

    const viewOf = ({ stateNode, child }: Fiber): Element | undefined =>
      stateNode instanceof Element ? stateNode : child ? viewOf(child) : undefined;

    function visit(fiber: Fiber, around: Element) {
      const { alternate: before, stateNode } = fiber;
      if (COMPONENTS.includes(fiber.tag) && fiber.flags & PERFORMED_WORK)
        redrawn.push({ around, own: viewOf(fiber), commit });
      if (fiber.child === before?.child) return;
      for (let child = fiber.child; child; child = child.sibling) {
        visit(child, stateNode instanceof Element ? stateNode : around);
      }
    }

    // React reports to the hook of its developer tools also in a release build.
    const __REACT_DEVTOOLS_GLOBAL_HOOK__ = {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberRoot(_: number, root: { current: Fiber }) {
        commit++;
        visit(root.current, document.body);
      },
    };
    Object.assign(globalThis, { redrawn, __REACT_DEVTOOLS_GLOBAL_HOOK__ });
  });

  return async (action: () => Promise<unknown>, ...testIDs: string[]) => {
    await phone.settled();
    await page.evaluate('redrawn.length = 0');
    await action();
    await phone.settled();
    return page.evaluate((ids) => {
      const redrawn: Redrawn[] = Reflect.get(globalThis, 'redrawn');
      const inside = redrawn.flatMap(({ around, commit }) => {
        const view = ids.map((id) => around.closest(`[data-testid="${id}"]`)).find(Boolean);
        return view ? { view, commit } : [];
      });
      const named = ids.flatMap((id) => [...document.querySelectorAll(`[data-testid="${id}"]`)]);
      return {
        above: redrawn.filter(({ around }) => named.every((view) => around.contains(view))).length,
        components: redrawn.length,
        views: new Set(inside.map(({ view }) => view)).size,
        frames: new Set(
          redrawn.map(({ own }) => own).filter((own) => ids.includes(own?.getAttribute('data-testid') ?? '')),
        ).size,
        outside: redrawn.length - inside.length,
        commits: new Set(inside.map(({ commit }) => commit)).size,
      };
    }, testIDs);
  };
}

/** The views of a long list against those of a short one. */
export const viewsRatio = (many: number, few: number) => ({
  value: many / few,
  detail: `${many} against ${few}`,
});

/** How many requests reach the backend while `action` runs and until all is at rest. */
export async function requestsDuring(phone: Phone, action: () => Promise<unknown>, paths = /./) {
  const before = phone.backend.requests.length;
  await action();
  await phone.settled();
  return phone.backend.requests.slice(before).filter(({ path }) => paths.test(path)).length;
}
