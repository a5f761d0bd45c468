import {
  createNavigatorFactory,
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import type { ReactNode } from 'react';

import { Layer } from './Layer';

/** The library's stack for browsers takes covered pages out of the layout, and their lists lose their place. */
function Stack(props: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    object,
    Record<string, never>
  >(StackRouter, props);

  return (
    <NavigationContent>
      {state.routes.map(({ key }, index) => (
        <Layer key={key} shown={index === state.index}>
          {descriptors[key]?.render()}
        </Layer>
      ))}
    </NavigationContent>
  );
}

export const StackView = createNavigatorFactory(Stack)();
