import { endHandOvers } from '@/platform/handOver';
import type { HostedScreenName, HostedScreenProps } from '@/platform/host';
import { observed } from '@/platform/observed';
import { installHostStandIn } from '@preview/host/standIn';

/** The hosted screens that are up. `show` and `showPage` draw them. */
export const hostedNow = observed<readonly { name: HostedScreenName; props: HostedScreenProps }[]>([]);

/** A new `hostStandIn`, with the usual settings and no calls. */
export function installFreshHost() {
  hostedNow.set([]);
  endHandOvers();
  installHostStandIn({
    drawScreen(name, props) {
      const screen = { name, props };
      hostedNow.set([...hostedNow.get(), screen]);
      return () => hostedNow.set(hostedNow.get().filter((other) => other !== screen));
    },
  });
}
