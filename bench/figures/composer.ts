/*
 * Measures the home composer in three ways: the time until it can take typing, the time of a
 * keystroke while nine uploads report progress, and the cells redrawn by a report or a keystroke.
 * The timings run inside the page, so the way between test and browser is not in them. For the
 * last two, `withUploads` leaves the uploads unfinished, and the bench sends reports under their
 * paths.
 */
import { addPictures } from '../../e2e/support/composer';
import type { Bench, Figure, Measure, Phone } from '../support/bench';
import { followRedraws } from '../support/counting';
import { ratioInTurns } from '../support/timing';

const COMPOSER = '/pages/create/home-create';
const TEXT_BOX = '记录学习工作...';
const PICTURES = 9;
const KEYSTROKES = 30;
const KEYSTROKE_EVERY_MS = 100;

/** Milliseconds from asking for a page until the frame that shows `selector` in it has been drawn. */
const timeToOpen = ({ page }: Phone, address: string, selector: string) =>
  page.evaluate(
    async (target) => {
      const start = performance.now();
      moves.open(target.address);
      // Looks only within the page asked for, so a match in the page beneath doesn't end the wait.
      const sought = `[data-testid="page:${target.address}"] ${target.selector}`;
      // Waits for a frame before each look, so even a page that is there at once costs one frame.
      do await new Promise(requestAnimationFrame);
      while (!document.querySelector(sought));
      // A frame's callback runs before that frame is painted. The timeout runs after it, so the
      // drawing is in the time.
      await new Promise((drawn) => setTimeout(drawn));
      return performance.now() - start;
    },
    { address, selector },
  );

async function opening(bench: Bench): Promise<Figure> {
  const phone = await bench.phone({ slowed: true });
  await phone.start('/pages/bench/rows?count=1');
  // Settles before the clock starts and again before going back, neither of which is timed. The
  // page must be hidden before the next turn opens it anew.
  const time = (address: string, selector: string) => async () => {
    await phone.settled();
    const ms = await timeToOpen(phone, address, selector);
    await phone.settled();
    await phone.page.evaluate(() => moves.back());
    await phone.pageAt(address).waitFor({ state: 'hidden' });
    return ms;
  };
  const ratio = await ratioInTurns(time(COMPOSER, 'textarea'), time('/pages/bench/empty', 'div'));
  return { name: 'The home composer takes typing, against an empty page', ...ratio };
}

/** A composer with nine uploads that the host never ends, and their paths, for reports of the bench's own. */
async function withUploads(phone: Phone) {
  await phone.start(COMPOSER);
  // The handler neither answers nor passes on the request, so no upload ends and its cell goes on
  // showing progress.
  await phone.page.route('**/storage/upload', () => {});
  await addPictures(phone, PICTURES);
  // Waits for the ninth such text, which is there only once all nine uploads stand at 75 %.
  await phone
    .text('75.00%')
    .nth(PICTURES - 1)
    .waitFor();
  return (await phone.host.callsOf('uploadFile')).map((args) => String(args[2]));
}

/** The mean time from when a keystroke is due until it is drawn, while each of `paths` reports four times a second. */
const timeToType = ({ page }: Phone, paths: string[]) =>
  page.evaluate(
    async (given) => {
      const pause = (ms = 0) => new Promise((resolve) => setTimeout(resolve, ms));
      // Spreads the reports over the quarter second: with nine paths the first timer is set at 0
      // ms, the second after about 28 and the last after about 222. Together they send 36 reports
      // a second. Without paths there are no timers, and only typing is left.
      const timers = given.paths.map(async (url, index) => {
        await pause((250 * index) / given.paths.length);
        return setInterval(() => hostStandIn.emit('EventProgressUpdate', { url, value: Math.random() }), 250);
      });
      const running = await Promise.all(timers);
      document.querySelector('textarea')?.focus();

      let total = 0;
      for (let stroke = 0; stroke < given.strokes; stroke++) {
        // Set before the pause, so a late timer counts as well: if the page is busy and the pause
        // ends 20 ms late, those 20 ms are part of the keystroke.
        const due = performance.now() + given.every;
        await pause(given.every);
        document.execCommand('insertText', false, '字');
        await new Promise(requestAnimationFrame);
        await pause();
        total += performance.now() - due;
      }
      // Both kinds of turn use the same page. Timers left running would report into the turns that
      // are meant to be without reports.
      for (const timer of running) clearInterval(timer);
      return total / given.strokes;
    },
    { paths, strokes: KEYSTROKES, every: KEYSTROKE_EVERY_MS },
  );

async function typing(bench: Bench): Promise<Figure> {
  const phone = await bench.phone({ slowed: true });
  const paths = await withUploads(phone);
  const ratio = await ratioInTurns(
    () => timeToType(phone, paths),
    () => timeToType(phone, []),
    5,
  );
  return { name: 'A keystroke while nine uploads report, against none', ...ratio, atMost: 1.3 };
}

async function redrawn(bench: Bench): Promise<Figure[]> {
  const phone = await bench.phone();
  const redraws = await followRedraws(phone);
  const [url] = await withUploads(phone);
  // Also gives the box the focus, which the keystroke below relies on.
  await phone.field(TEXT_BOX).fill('字');
  // A report names one upload by its path, so one cell may change and the other eight may not.
  const report = await redraws(
    () => phone.host.emit('EventProgressUpdate', { url, value: 0.9 }),
    'media-cell',
  );
  const keystroke = await redraws(() => phone.page.keyboard.insertText('字'), 'media-cell');
  return [
    {
      name: 'Cells redrawn by a progress report',
      value: report.views,
      atMost: 1,
      detail: `${report.components} components`,
    },
    {
      name: 'Cells redrawn by a keystroke in a post',
      value: keystroke.views,
      atMost: 0,
      detail: `${keystroke.components} components`,
    },
  ];
}

const measure: Measure = async (bench) => [
  await opening(bench),
  await typing(bench),
  ...(await redrawn(bench)),
];

export default measure;
