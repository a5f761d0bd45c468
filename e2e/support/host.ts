import type { Page } from '@playwright/test';

import type { HostStandIn } from '@preview/host/types';

type Controls = Omit<HostStandIn, 'calls'>;

/** The controls of the host's stand-in, from outside the browser: the same calls, each with a promise. */
export type Host = {
  [Name in keyof Controls]: (...args: Parameters<Controls[Name]>) => Promise<ReturnType<Controls[Name]>>;
};

export function driveHost(page: Page) {
  const control =
    (name: keyof Controls) =>
    (...args: unknown[]) =>
      page.evaluate((call) => Reflect.apply(hostStandIn[call.name], hostStandIn, call.args), { name, args });

  // Without `then`, or awaiting the controls would take them for a promise.
  return new Proxy({} as Host, {
    get: (_, name) => (name === 'then' ? undefined : control(name as keyof Controls)),
  });
}
