/*
 * Measures the player of a course's lesson in two runs. In the first it plays with hidden
 * controls, and whatever is redrawn outside the thin line counts. The second keeps the controls
 * shown and goes through playing, seeking, switching lessons and leaving, in that order, as each
 * step starts from the state the last one left. Both begin with `openLesson`, which returns once
 * the video has moved.
 */
import { chapterIds } from '@preview/backend/seed/courses';

import type { Bench, Figure, Measure, Phone } from '../support/bench';
import { followRedraws, followTimers } from '../support/counting';

const PLAY_MS = 10_000;
const MOVES = 50;
const SWITCHES = 10;

/** The first has a video of 30 seconds. */
const LESSONS = ['左心衰与右心衰的表现', '利尿剂怎么用'] as const;

/**
 * Needs exactly one video on the page, as the locator refuses to choose between several. `players`
 * counts them instead, and may find none.
 */
const position = ({ page }: Phone) =>
  page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime);

const players = ({ page }: Phone) => page.locator('video').count();

async function openLesson(bench: Bench) {
  const phone = await bench.phone({ build: 'app' });
  const redrawsOf = await followRedraws(phone);
  const timers = await followTimers(phone);
  await phone.start(`/pages/course/chapterDetail?chapterId=${chapterIds.heartFailure}`);
  await phone.settled();
  // Taken on the chapter page before the lesson opens. Timers that already ran there are
  // subtracted later, and only what the lesson added and left is reported.
  const timersBefore = await timers();
  await phone.tap(LESSONS[0]);
  await phone.page.getByTestId('thin-line').waitFor({ state: 'attached' });
  // Until then the player shows that it loads.
  while ((await position(phone)) === 0) await phone.page.waitForTimeout(50);
  return { phone, redrawsOf, addedTimers: async () => (await timers()) - timersBefore };
}

async function withHiddenControls(bench: Bench): Promise<Figure[]> {
  const { phone, redrawsOf } = await openLesson(bench);
  const { outside, commits } = await redrawsOf(() => phone.page.waitForTimeout(PLAY_MS), 'thin-line');
  await phone.close();
  const detail = `the thin line moved ${commits} times`;
  return [
    { name: 'Components redrawn by playback, besides the thin line', value: outside, atMost: 0, detail },
  ];
}

async function withShownControls(bench: Bench): Promise<Figure[]> {
  const { phone, redrawsOf, addedTimers } = await openLesson(bench);
  // After a double tap the controls stay.
  await phone.doubleTap(phone.labelled('视频画面'));
  await phone.tap('继续播放');

  // Set inside the measured action, so that the time `redrawsOf` needs before it doesn't count as
  // playing.
  let from = 0;
  const playing = await redrawsOf(async () => {
    from = await position(phone);
    await phone.page.waitForTimeout(PLAY_MS);
  }, 'played-time');
  // The seconds begun, since the count starts and ends somewhere within one.
  const seconds = Math.ceil(await position(phone)) - Math.floor(from);
  // Playback would otherwise go on redrawing the time during the seek and be counted with it.
  await phone.tap('暂停');

  // Without an `x` the list of touches is empty, as the end of a touch needs it.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    phone.devTools.send('Input.dispatchTouchEvent', { type, touchPoints: x ? [{ x, y: 50 }] : [] });
  // Moves left by 4 pixels at a time. The first 15 moves go from 356 to 300 and the 50 counted
  // ones from 296 to 100, in one unbroken touch.
  async function pan(start: number, moves: number) {
    for (let move = 1; move <= moves; move++) await touch('touchMove', start - 4 * move);
  }
  await touch('touchStart', 380);
  // Gets the seek under way before the count, so that what its beginning draws stays out.
  await pan(360, 15);
  const dragging = await redrawsOf(() => pan(300, MOVES), 'progress-bar', 'seek-tip');
  await touch('touchEnd');

  // Odd turns open the second lesson and even ones the first, so each tap is a real switch, and
  // the tenth ends at the lesson it began with.
  for (let turn = 1; turn <= SWITCHES; turn++) {
    const title = LESSONS[turn % 2] ?? '';
    await phone.tap(phone.role('link', new RegExp(title)));
    await phone.role('heading', title).waitFor();
  }
  await phone.settled();
  // Must be read before the back key. The last two figures below are read after it, when the page
  // should have given up its player and timers.
  const playersAfterSwitches = await players(phone);

  // Starts the timer that hides the controls.
  await phone.tapAt({ x: 300, y: 90 });
  await phone.host.pressBackKey();
  await phone.settled();

  return [
    {
      name: 'Drawings of the player’s time text in a second',
      value: playing.commits / seconds,
      atMost: 1,
      detail: `${playing.commits} in ${seconds} s`,
    },
    {
      name: `Components redrawn by ${MOVES} moves of a seek, besides bar and tip`,
      value: dragging.outside,
      atMost: 0,
      detail: `bar and tip were drawn ${dragging.commits} times`,
    },
    { name: `Players after ${SWITCHES} switches of lesson`, value: playersAfterSwitches, atMost: 1 },
    { name: 'Players after leaving the lesson', value: await players(phone), atMost: 0 },
    { name: 'Timers left by the lesson page', value: await addedTimers(), atMost: 0 },
  ];
}

const measure: Measure = async (bench) => [
  ...(await withHiddenControls(bench)),
  ...(await withShownControls(bench)),
];

export default measure;
