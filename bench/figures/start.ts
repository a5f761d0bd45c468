import type { Bench, Measure } from '../support/bench';
import { followModules } from '../support/counting';
import { ratioInTurns, timeToText } from '../support/timing';

/** Any words of the page itself: the view that waits for its code has none. */
const OWN_WORDS = /./;

/** The first page, and whatever lies in the subfolders of its area. */
const OF_FIRST_PAGE = /^src\/pages\/tabbar\/(home\.tsx$|[^/]+\/)/;

/** The viewer's gallery, the posters, the browser, the scanner and the player. */
const FOR_FIRST_USE = /\/(ZoomGallery|(Share|Invite)Poster\/|WebFrame\/Frame|scanner\/camera|video\/Surface)/;

const timeFirstPage = (bench: Bench, build: 'app' | 'bare') => async () => {
  const phone = await bench.phone({ build, slowed: true });
  const time = await timeToText(phone, '/', build === 'bare' ? /第1条/ : OWN_WORDS);
  await phone.close();
  return time;
};

async function modulesAtStart(bench: Bench) {
  const phone = await bench.phone();
  const modulesRun = await followModules(phone);
  await timeToText(phone, '/', OWN_WORDS);
  const modules = (await modulesRun()).filter((file) => !file.startsWith('bench/'));
  await phone.close();
  return modules;
}

const measure: Measure = async (bench) => {
  await Promise.all([bench.exported('app'), bench.exported('bare'), bench.exported('bench')]);
  const modules = await modulesAtStart(bench);
  const ours = modules.filter((file) => file.startsWith('src/'));
  const unopened = ours.filter((file) => file.startsWith('src/pages/') && !OF_FIRST_PAGE.test(file));
  const early = ours.filter((file) => FOR_FIRST_USE.test(file));

  return [
    {
      name: 'First page against a bare app with one list',
      ...(await ratioInTurns(timeFirstPage(bench, 'app'), timeFirstPage(bench, 'bare'))),
      atMost: 1.7,
    },
    {
      name: 'Modules run before the first page',
      value: modules.length,
      detail: `${ours.length} of them in src`,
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
  ];
};

export default measure;
