import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { motion } from '@/base/tokens';
import { useFrontChange } from '@/platform/doubleTap/rule';
import { easeTo } from '@/platform/motion';
import { useBackKey } from '@/platform/navigation';
import { Boundary } from '@/platform/navigation/Boundary';
import { type Observed, observed, useObserved } from '@/platform/observed';

export interface Modal {
  hide: () => void;
}

interface Showing {
  key: number;
  modal: Modal;
  view: ReactNode;
  isLeaving: boolean;
}

type Outlet = Observed<readonly Showing[]>;

/** One for each React root; the last is that of the root which the host put up last. */
let outlets: readonly Outlet[] = [];
let lastKey = 0;

/** Makes a view something that is shown above the whole app by a call, and needs no place in a page. */
export function createModalHost<Props extends object>(View: ComponentType<Props & { modal: Modal }>) {
  const modal = {
    /** Takes the place of what this host shows already. */
    show(props: Props) {
      const showing = { key: ++lastKey, modal, view: <View {...props} modal={modal} />, isLeaving: false };
      for (const outlet of outlets) {
        const others = outlet.get().filter((other) => other.modal !== modal);
        outlet.set(outlet === outlets.at(-1) ? [...others, showing] : others);
      }
    },

    hide() {
      for (const outlet of outlets) {
        outlet.set(outlet.get().map((one) => (one.modal === modal ? { ...one, isLeaving: true } : one)));
      }
    },
  };
  return modal;
}

/** The place in a React root where the modal hosts draw. */
export function ModalOutlet() {
  const [outlet] = useState(() => observed<readonly Showing[]>([]));
  useEffect(() => register(outlet), [outlet]);
  return useObserved(outlet).map((showing) => <Fade key={showing.key} showing={showing} outlet={outlet} />);
}

function register(outlet: Outlet) {
  outlets = [...outlets, outlet];
  return () => {
    outlets = outlets.filter((other) => other !== outlet);
  };
}

function Fade({ showing, outlet }: { showing: Showing; outlet: Outlet }) {
  const { key, modal, view, isLeaving } = showing;
  const [opacity] = useState(() => new Animated.Value(0));
  useBackKey(modal.hide);
  useFrontChange();

  useEffect(() => {
    const animation = easeTo(opacity, isLeaving ? 0 : 1, motion.fade);
    animation.start(({ finished }) => {
      if (finished && isLeaving) outlet.set(outlet.get().filter((other) => other.key !== key));
    });
    return () => animation.stop();
  }, [opacity, isLeaving, outlet, key]);

  return (
    <Animated.View aria-modal style={[StyleSheet.absoluteFill, { opacity }]}>
      {/* No page stands behind it to take the fall, for instance when the view's code does not load. */}
      <Boundary onError={modal.hide}>{view}</Boundary>
    </Animated.View>
  );
}
