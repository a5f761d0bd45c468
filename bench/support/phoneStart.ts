import path from 'node:path';

import { releaseScript } from '../../phone/bundle';
import { createPhone } from '../../phone/phone';
import type { NativeView } from '../../phone/views';

type Factory = (...args: unknown[]) => void;
type Define = (factory: Factory, id: string, ...rest: unknown[]) => void;

const START_LIMIT_MS = 5000;

/** Notes each module as it runs, by wrapping the function with which the bundle defines its modules. */
function followModules(global: object) {
  const modules: string[] = [];
  let define: Define;
  const defineAndFollow: Define = (factory, id, ...rest) => {
    const followed: Factory = (...args) => {
      modules.push(id);
      factory(...args);
    };
    define(followed, id, ...rest);
  };
  Object.defineProperty(global, '__d', {
    get: () => defineAndFollow,
    set(given) {
      define = given;
    },
  });
  return modules;
}

/** Starts an app's Android release bundle, and gives the paths of the modules run and the views made until `isGoal`. */
export async function startOnPhone(entry: string, rootName: string, isGoal: (view: NativeView) => boolean) {
  const bundle = await releaseScript('android', entry, {
    EXPO_OVERRIDE_METRO_CONFIG: path.resolve('bench/metro.config.js'),
  });
  const phone = await createPhone('android', 'main');
  const modules = followModules(phone.global);
  phone.load(bundle);
  phone.startRoot(rootName);

  for (let waited = 0; waited < START_LIMIT_MS && phone.faults.length === 0; waited++) {
    const goal = phone.renderer.views().find(isGoal);
    if (goal) return { modules, views: phone.renderer.viewsMadeUpTo(goal) };
    await phone.wait(1);
  }
  throw new Error([`${entry} did not start.`, ...phone.faults].join('\n'));
}
