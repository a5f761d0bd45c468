import {
  createContext,
  Fragment,
  type ReactNode,
  Suspense,
  use,
  useId,
  useLayoutEffect,
  useState,
} from 'react';

import { useFrontChange } from '../doubleTap/rule';
import { type Observed, observed, useObserved } from '../observed';
import { Boundary } from './Boundary';
import { Layer } from './Layer';
import { PageContext, ShownContext } from './page';

type Layers = Observed<ReadonlyMap<string, ReactNode>>;

const LayersContext = createContext<Layers | undefined>(undefined);

/**
 * Draws its children over the whole page and the tab bar, from anywhere inside the page. They hide while
 * another page covers this one, and toasts and dialogs stay above them. They are rendered elsewhere in
 * the tree, so they see the page's contexts and no other.
 */
export function AbovePage({ children }: { children: ReactNode }) {
  const layers = use(LayersContext);
  const page = use(PageContext);
  const isShown = use(ShownContext);
  const id = useId();
  useFrontChange();
  const [fault, setFault] = useState<{ error: unknown }>();

  useLayoutEffect(() => {
    const layer = (
      <PageContext value={page}>
        <ShownContext value={isShown}>
          <Layer shown={isShown} touches={page?.touches}>
            <Boundary onError={(error) => setFault({ error })}>
              <Suspense>{children}</Suspense>
            </Boundary>
          </Layer>
        </ShownContext>
      </PageContext>
    );
    layers?.set(new Map(layers.get()).set(id, layer));
  }, [layers, id, page, isShown, children]);

  useLayoutEffect(
    () => () => layers?.set(new Map([...layers.get()].filter(([key]) => key !== id))),
    [layers, id],
  );

  // An error thrown in the layer is thrown again here, so that the page's own boundary catches it.
  if (fault) throw fault.error;
  return layers ? null : children;
}

/** The place where `AbovePage` draws. */
export function WithLayers({ children }: { children: ReactNode }) {
  const [layers] = useState(() => observed<ReadonlyMap<string, ReactNode>>(new Map()));
  return (
    <LayersContext value={layers}>
      {children}
      <Outlet layers={layers} />
    </LayersContext>
  );
}

function Outlet({ layers }: { layers: Layers }) {
  return [...useObserved(layers)].map(([id, layer]) => <Fragment key={id}>{layer}</Fragment>);
}
