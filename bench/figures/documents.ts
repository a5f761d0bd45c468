/*
 * Measures the pages of documents in two ways. A download that stands still gets progress events
 * from the bench, to count what they redraw and whether they send requests. Then each of three
 * lists is opened with 100 and with 1,000 rows, to compare the views mounted after the same
 * scroll. The pages are taken from the `app` build, and each list gets a new phone for each
 * length.
 */
import { documentIds } from '@preview/backend/seed/ids';

import type { Bench, Figure, Measure } from '../support/bench';
import { countViews, followRedraws, viewsRatio } from '../support/counting';
import { repeatRows } from '../support/repeatRows';

const LISTS = [
  ['documents', '/pages/clinic/medicalData', /\/datum\/index/],
  ['guidelines', '/pages/clinic/guideIndex', /\/guide\/index/],
  ['diseases', '/pages/illness/index?illnessCaseId=8', /\/diseases\/cate-diseases/],
] as const;

/** The views of a page whose list repeats its first rows until it holds `count`, once it is scrolled a few screens. */
async function viewsOf(bench: Bench, address: string, operation: RegExp, count: number) {
  const phone = await bench.phone({ build: 'app' });
  // Must come before the start, or the list's first request would get its usual rows.
  await repeatRows(phone, operation, count);
  await phone.start(address);
  await phone.role('link').first().waitFor();
  await phone.settled();
  // A wheel event goes to what lies under the pointer, so the pointer has to be over the list.
  await phone.page.mouse.move(195, 700);
  await phone.page.mouse.wheel(0, 3000);
  await phone.settled();
  const views = await countViews(phone);
  await phone.close();
  return views;
}

async function progressFigures(bench: Bench): Promise<Figure[]> {
  const phone = await bench.phone({ build: 'app' });
  const redrawsOf = await followRedraws(phone);
  // The stalled transfer stops at 50 %, so from then on the progress comes from the events sent
  // below.
  await phone.start(`/pages/clinic/medicalDetails?id=${documentIds.shared}`, {
    host: { nextTransfer: 'stalls' },
  });
  await phone.tap('下载文档');
  await phone.text('下载50%').waitFor();
  // Read once the download is under way, so the requests that opened the page and began it are not
  // counted.
  const requestsBefore = phone.backend.requests.length;

  const report = async () => {
    // Sends 0 to 99 and not 100, so the progress window is still there for the last text to be
    // waited for.
    for (let percent = 0; percent < 100; percent++) await phone.host.emit('downloadFileProgress', percent);
    await phone.text('下载99%').waitFor();
  };
  const { components, views } = await redrawsOf(report, 'document');
  return [
    {
      name: "A document's preview and bars redrawn by 100 progress events",
      value: views,
      atMost: 0,
      detail: `${components} components, of the progress window`,
    },
    {
      name: 'Requests sent during those events',
      value: phone.backend.requests.length - requestsBefore,
      atMost: 0,
    },
  ];
}

const measure: Measure = async (bench) => {
  const figures = await progressFigures(bench);
  for (const [kind, address, operation] of LISTS) {
    const few = await viewsOf(bench, address, operation, 100);
    const many = await viewsOf(bench, address, operation, 1000);
    // The limit leaves a fifth for chance: 300 views with 100 rows allow 360 with 1,000.
    figures.push({
      name: `Views of 1,000 ${kind} against 100`,
      ...viewsRatio(many, few),
      atMost: 1.2,
    });
  }
  return figures;
};

export default measure;
