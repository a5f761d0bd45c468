import type { ComponentType } from 'react';

import { loadCode } from '../loadCode';

/**
 * Loads a module whose default export is a component. The return type is left open on purpose: the type of
 * the paths comes from the table of pages, and looking into the pages for it would run in a circle.
 */
export type LoadCode = () => Promise<{ default: (props: never) => void }>;

/** Code that is loaded at first use. After a failure the next `load` tries anew. */
export interface Code {
  loaded(): ComponentType<object> | undefined;
  load(): Promise<ComponentType<object>>;
}

const known = new WeakMap<LoadCode, Code>();

export function codeOf(importCode: LoadCode): Code {
  let component: ComponentType<object> | undefined;
  const code = known.get(importCode) ?? {
    loaded: () => component,
    async load() {
      component ??= (await loadCode(importCode)).default as ComponentType<object>;
      return component;
    },
  };
  known.set(importCode, code);
  return code;
}
