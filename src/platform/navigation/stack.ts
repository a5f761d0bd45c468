import { type PageAddress, asAddress, parseAddress } from './address';
import { entryOf, isTab, registry } from './registry';

// The five moves as plain functions from one stack to the next. The tabs are one route, at the bottom;
// a page that replaced them stands alone.

export interface Route {
  key: string;
  name: 'tabs' | 'page';
  params: { address: PageAddress };
}

export type RouteParams = Record<Route['name'], Route['params']>;

export type Stack = readonly Route[];

let lastNumber = 0;

function route(name: Route['name'], address: PageAddress): Route {
  const key = `${name === 'tabs' ? name : entryOf(address)?.name}-${++lastNumber}`;
  return { key, name, params: { address } };
}

export const pathOf = ({ params }: Route) => parseAddress(params.address).path;

/** Names a page while it is open; the tabs, which share a route, each have their own. */
export const pageKeyOf = (of: Route) => `${of.key}${pathOf(of)}`;

const firstTab = () => asAddress(registry().tabPaths[0] ?? '');

function tabsOf(stack: Stack): Route {
  return stack[0]?.name === 'tabs' ? stack[0] : route('tabs', firstTab());
}

const onTab = (stack: Stack, address: PageAddress): Stack => [{ ...tabsOf(stack), params: { address } }];

export function opened(stack: Stack, address: PageAddress): Stack {
  if (isTab(address)) return onTab(stack, address);
  const front = stack.at(-1);
  const entry = entryOf(address);
  if (entry?.entrance && front && pathOf(front) === entry.pagePath) return stack;
  return [...stack, route('page', address)];
}

export function replaced(stack: Stack, address: PageAddress): Stack {
  return isTab(address) ? onTab(stack, address) : [...stack.slice(0, -1), route('page', address)];
}

export function openedUnstacked(stack: Stack, address: PageAddress): Stack {
  const front = stack.at(-1);
  return (front && pathOf(front) === parseAddress(address).path ? replaced : opened)(stack, address);
}

export function restarted(stack: Stack, address: PageAddress): Stack {
  if (isTab(address)) return onTab(stack, address);
  return entryOf(address)?.entrance ? [route('page', address)] : [tabsOf(stack), route('page', address)];
}

export function switched(stack: Stack, address: PageAddress): Stack {
  if (isTab(address)) return onTab(stack, address);
  const index = stack.map(pathOf).lastIndexOf(parseAddress(address).path);
  return index < 0 ? opened(stack, address) : stack.slice(0, index + 1);
}

export const wentBack = (stack: Stack, steps: number): Stack =>
  stack.slice(0, Math.max(1, stack.length - steps));

/** The stack of an app that starts at `address`, or on its first tab when that names no page. */
export function startingAt(address = ''): Stack {
  return entryOf(address) ? restarted([], asAddress(address)) : [tabsOf([])];
}
