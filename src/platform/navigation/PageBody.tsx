import { createElement, Suspense, useEffect, useState } from 'react';

import { Boundary } from './Boundary';
import type { Code } from './code';
import { PageScroll } from './PageScroll';
import { codeOfPage, type PageRow, registry } from './registry';

/** A page's own code in the scroll container that its row asks for; or why it cannot be shown. */
export function PageBody({ row, props }: { row: PageRow; props?: object }) {
  const { Failed, Placeholder } = registry().views;
  const code = codeOfPage(row);
  if (!code) return <Placeholder />;

  const body = <Loaded code={code} props={props} />;
  return (
    <Boundary fallback={(retry) => <Failed onRetry={retry} />}>
      {row.config.disableScroll || row.placesScroll ? body : <PageScroll>{body}</PageScroll>}
    </Boundary>
  );
}

/** Not through `lazy`: React would hold the page back for 300 ms once the waiting view has shown. */
function Loaded({ code, props }: { code: Code; props: object | undefined }) {
  const { Waiting } = registry().views;
  const [state, setState] = useState<{ component?: ReturnType<Code['loaded']>; error?: unknown }>(() => ({
    component: code.loaded(),
  }));

  useEffect(() => {
    if (state.component) return;
    code.load().then(
      (component) => setState({ component }),
      (error: unknown) => setState({ error }),
    );
  }, [code, state.component]);

  if (state.error) throw state.error;
  if (!state.component) return <Waiting />;
  return <Suspense fallback={<Waiting />}>{createElement(state.component, props)}</Suspense>;
}
