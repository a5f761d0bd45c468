import type { render as Render, RenderResult } from '@testing-library/react-native';
import { Fragment, Profiler, type ReactNode } from 'react';

type Drawn = { type: string; children: Drawn[] | null } | string | null | Drawn[];

const HOLD_TEXT = ['Text', 'TextInput', 'RNSVGTSpan'];

function refuseLooseText(drawn: Drawn) {
  if (typeof drawn === 'string') throw new Error(`The text "${drawn}" must stand within a <Text>.`);
  if (Array.isArray(drawn)) drawn.forEach(refuseLooseText);
  else if (drawn && !HOLD_TEXT.includes(drawn.type)) refuseLooseText(drawn.children);
}

/**
 * A phone crashes on a text outside a `Text`, and a browser forgives it: this `render` looks after every redraw.
 * The library's own option for that fails on a component that redraws while it mounts.
 */
export const withTextCheck =
  (render: typeof Render): typeof Render =>
  (element, options) => {
    const Wrapper = options?.wrapper ?? Fragment;
    let result: RenderResult | undefined;
    const check = () => refuseLooseText(result?.toJSON() ?? null);
    const wrapper = ({ children }: { children: ReactNode }) => (
      <Profiler id="texts" onRender={check}>
        <Wrapper>{children}</Wrapper>
      </Profiler>
    );
    result = render(element, { ...options, wrapper });
    check();
    return result;
  };
