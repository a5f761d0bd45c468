import { type ReactNode, useEffect, useId } from 'react';
import { Provider } from 'react-redux';

import { ModalOutlet } from '@/components/ModalHost';
import { observed, useObserved } from '@/platform/observed';
import { RootView } from '@/platform/RootView';
import { store } from '@/store';
import { Dialogs } from '@/ui/Dialogs';

const mountedRoots = observed<readonly string[]>([]);

/** What the app and each hosted screen stand in. Context does not cross React roots, so each has its own. */
export function Root({ children }: { children: ReactNode }) {
  return (
    <Provider store={store}>
      <RootView>
        {children}
        <ModalOutlet />
        <TopmostDialogs />
      </RootView>
    </Provider>
  );
}

/** Toasts and dialogs are drawn by the root that the host put up last, so that nothing covers them. */
function TopmostDialogs() {
  const id = useId();
  useEffect(() => {
    mountedRoots.set([...mountedRoots.get(), id]);
    return () => mountedRoots.set(mountedRoots.get().filter((other) => other !== id));
  }, [id]);
  return useObserved(mountedRoots).at(-1) === id && <Dialogs />;
}
