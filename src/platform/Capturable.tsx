import { createContext, type Ref } from 'react';
import { View, type ViewProps } from 'react-native';

/** True for what may be captured as a picture. */
export const CapturedContext = createContext(false);

/** The frame of what `captureView` is to draw into a file. */
export function Capturable({ children, ...view }: ViewProps & { ref: Ref<View> }) {
  return (
    <View {...view} collapsable={false}>
      <CapturedContext value>{children}</CapturedContext>
    </View>
  );
}
