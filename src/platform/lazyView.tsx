import { type ComponentType, lazy, Suspense } from 'react';

import { loadCode } from './loadCode';

/** A component whose code is loaded when it is first drawn. Until then it draws nothing. */
export function lazyView<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Loaded: ComponentType<Props> = lazy(async () => ({ default: await loadCode(load) }));
  return function LazyView(props: Props) {
    return (
      <Suspense>
        <Loaded {...props} />
      </Suspense>
    );
  };
}
