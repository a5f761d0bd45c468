import { Platform } from 'react-native';

/**
 * Lets the app live on when the handler of a tap, a timer or an event of the host throws. A phone would end it, and take
 * along what the member was writing; a browser never does. The error is still reported, and one that leaves React with
 * nothing to draw still ends the app.
 */
export function outliveErrors() {
  if (Platform.OS === 'web') return;
  const report = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error: unknown) => report(error, false));
}
