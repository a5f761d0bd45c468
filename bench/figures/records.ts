/*
 * Compares the reading of 1,000 posts with `JSON.parse` of the same text, then counts the views
 * redrawn by a dispatch. Both use one open page, which provides the global `records`.
 */
import type { Measure } from '../support/bench';
import { followRedraws } from '../support/counting';
import { feedOf } from '../support/feed';
import { ratioInTurns } from '../support/timing';

const measure: Measure = async (bench) => {
  const phone = await bench.phone();
  const redrawsOf = await followRedraws(phone);
  await phone.start('/pages/bench/records');
  await phone.text('草稿').waitFor();

  const feed = JSON.stringify(await feedOf(1000));
  // Both steps run in each turn and only one span is returned, so reading always gets freshly
  // parsed objects. With 8 ms of parsing and 12 ms of reading, the two functions give 8 and 12, a
  // ratio of 1.5.
  const timed = (step: 'parsing' | 'reading') => () =>
    phone.page.evaluate(
      ({ text, isReading }) => {
        const start = performance.now();
        const json: unknown = JSON.parse(text);
        const parsed = performance.now();
        records.readPosts(json);
        return isReading ? performance.now() - parsed : parsed - start;
      },
      { text: feed, isReading: step === 'reading' },
    );
  const reading = await ratioInTurns(timed('reading'), timed('parsing'), 15);

  const { components, views } = await redrawsOf(async () => {
    // Waiting for the text inside the counted action keeps the redraw within the count.
    await phone.page.evaluate(() => records.type('胸痛'));
    await phone.text('胸痛').waitFor();
  }, 'bystanders');

  return [
    { name: 'Reading 1,000 posts against JSON.parse', ...reading, atMost: 2 },
    {
      name: 'Redraws by a dispatch where nothing changed',
      value: views,
      atMost: 0,
      detail: `${components} components in all`,
    },
  ];
};

export default measure;
