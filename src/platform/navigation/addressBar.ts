import type { LinkingOptions } from '@react-navigation/native';

import type { RouteParams } from './stack';

interface AddressBar {
  /** The address at which the app was opened. */
  first: () => string | undefined;
  linking: LinkingOptions<RouteParams> | undefined;
}

/** A phone has none: addresses from outside come through the host's events. */
export const addressBar: AddressBar = { first: () => undefined, linking: undefined };
