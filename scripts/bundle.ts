import { readFileSync } from 'node:fs';
import path from 'node:path';

import { checkOnPhone } from '../phone/check';
import { bundleForPhone, checkedBundle, exportWeb, PHONES } from './tools/bundles';

/** Checks that the app can be bundled for one platform, and that a phone's bundle runs and holds no stand-in. */
export default async function bundle([platform = 'web']: string[]) {
  const folder = checkedBundle(platform);
  const phone = PHONES.find((name) => name === platform);
  if (!phone) return exportWeb(folder);

  const map = path.join(folder, 'sources.map');
  await bundleForPhone(phone, folder, `--sourcemap-output=${map}`);
  const { sources }: { sources: string[] } = JSON.parse(readFileSync(map, 'utf8'));
  const strays = sources.filter((source) => /^\/?(bench|phone|preview|testing)\//.test(source));
  if (strays.length > 0) throw new Error(`The bundle for ${phone} holds ${strays.join(', ')}.`);
  await checkOnPhone(phone);
}
