/*
 * Measures a keystroke in the general form once it holds a title, a text and nine pictures. It is
 * timed against a bare input on a slowed phone, and the picture cells it redraws are counted on a
 * second one at full speed.
 */
import { addPictures } from '../../e2e/support/composer';
import type { Measure, Phone } from '../support/bench';
import { followRedraws } from '../support/counting';
import { keystrokeRatio, LONG_TEXT } from '../support/typing';

/** Fills the title and the text, adds nine pictures, and gives the text's box. */
async function filledForm(phone: Phone) {
  await phone.start('/pages/create/index?isQuestion=1&inHome=1');
  await phone.field('输入问题并以问号结尾').fill(LONG_TEXT);
  await addPictures(phone, 9);
  // Uploads must be over, or their progress would redraw cells too.
  await phone.text(/%$/).first().waitFor({ state: 'hidden' });
  // Filled last, so that this box keeps the focus. The counted keystroke below goes to whatever
  // has it.
  const box = phone.field('发布一个动态');
  await box.fill(LONG_TEXT);
  await phone.settled();
  return box;
}

const measure: Measure = async (bench) => {
  const ratio = await keystrokeRatio(bench, await filledForm(await bench.phone({ slowed: true })));

  const phone = await bench.phone();
  const redraws = await followRedraws(phone);
  await filledForm(phone);
  const { views, components } = await redraws(() => phone.page.keyboard.insertText('字'), 'media-cell');

  return [
    { name: 'A keystroke in the filled general form, against a bare input', ...ratio },
    {
      name: 'Cells redrawn by a keystroke in the general form',
      value: views,
      atMost: 0,
      detail: `${components} components`,
    },
  ];
};

export default measure;
