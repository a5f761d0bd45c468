/*
 * Measures what a start costs: the modules run and the views made up to the first feed card, and
 * the time to the first words in a browser. A bare app with one list goes through the same steps
 * as a yardstick. The module lists are sorted by path, so the patterns above the functions decide
 * what counts as too early.
 */
import { settings } from '@/base/settings';

import { isNamed } from '../../phone/views';
import type { Bench, Measure } from '../support/bench';
import { startOnPhone } from '../support/phoneStart';
import { ratioInTurns, timeToText } from '../support/timing';

/** Any words of the page itself: the view that waits for its code has none. */
const OWN_WORDS = /./;

/** The first page, and whatever lies in the subfolders of its area. */
const OF_FIRST_PAGE = /^src\/pages\/tabbar\/(home\.tsx$|[^/]+\/)/;

/** The viewer's gallery, the posters, the browser, the scanner and the players, and the libraries behind them. */
const FOR_FIRST_USE = [
  /^src\/.*\/(ZoomGallery|(Share|Invite)Poster\/|WebFrame\/Frame|scanner\/camera|video\/Surface)/,
  /^node_modules\/expo-(audio|camera|image-manipulator|image-picker|media-library|video)\//,
  /^node_modules\/react-native-(gesture-handler|reanimated|view-shot|webview|worklets|zoom-toolkit)\//,
];

const timeFirstPage = (bench: Bench, build: 'app' | 'bare') => async () => {
  const phone = await bench.phone({ build, slowed: true });
  // The two builds end at different signs: the bare app at its first row, the real one at any
  // character the page shows.
  const time = await timeToText(phone, '/', build === 'bare' ? /第1条/ : OWN_WORDS);
  await phone.close();
  return time;
};

const measure: Measure = async (bench) => {
  // The last argument tells when the start is over: here, once a view with the test id of a feed
  // card turns up.
  const app = await startOnPhone('index.ts', settings.rootName, (view) => view.props.testID === 'post');
  const bare = await startOnPhone('bench/apps/bare.tsx', 'main', (view) => isNamed(view, '第1条'));
  const ours = app.modules.filter((file) => file.startsWith('src/'));
  // `src/pages/tabbar/home.tsx` and files in subfolders of `tabbar` belong to the first page.
  // Another file directly in `tabbar`, such as `messages.tsx`, counts as unopened.
  const unopened = ours.filter((file) => file.startsWith('src/pages/') && !OF_FIRST_PAGE.test(file));
  // Taken from all modules, not only `ours`, since two of the patterns look in `node_modules`.
  const early = app.modules.filter((file) => FOR_FIRST_USE.some((pattern) => pattern.test(file)));
  // Both exports are ready before the timing, so that building one does not fall into a measured
  // turn.
  await Promise.all([bench.exported('app'), bench.exported('bare')]);

  return [
    {
      name: 'Modules that Android runs up to the first feed card',
      value: app.modules.length,
      atMost: 1200,
      detail: `${ours.length} of them in src; a bare app with one list runs ${bare.modules.length}`,
    },
    {
      name: 'Of these, modules of an unopened page',
      value: unopened.length,
      atMost: 0,
      detail: unopened.join(' '),
    },
    {
      name: 'Of these, modules that load at first use',
      value: early.length,
      atMost: 0,
      detail: early.join(' '),
    },
    { name: 'Views made up to the first feed card', value: app.views },
    {
      name: 'First page in a browser, against a bare app with one list',
      ...(await ratioInTurns(timeFirstPage(bench, 'app'), timeFirstPage(bench, 'bare'))),
    },
  ];
};

export default measure;
