import { AppRegistry } from 'react-native';

type RunApplication = (
  name: string,
  options: { rootTag: HTMLElement | null; initialProps?: object },
) => { unmount(): void };

/** In a browser a root runs in an element, and hands back the only working way to unmount it. */
export const runRoot = AppRegistry.runApplication as unknown as RunApplication;
