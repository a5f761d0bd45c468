/*
 * Measures what a keystroke costs in a case form full of text and pictures. One run times it on a
 * slowed phone against a bare input; the other counts, at full speed, the fields and cells that it
 * redraws. Both start from the same filled form, and the runs follow one another.
 */
import { addPictures } from '../../e2e/support/composer';
import type { Bench, Figure, Measure, Phone } from '../support/bench';
import { followRedraws } from '../support/counting';
import { keystrokeRatio, LONG_TEXT } from '../support/typing';

/** Fills every box, adds nine pictures, and gives the box above them. */
async function filledForm(phone: Phone) {
  await phone.start('/pages/create/add-case2');
  await phone.field('病例标题').fill(LONG_TEXT);
  for (const box of await phone.field('请输入内容：').all()) await box.fill(LONG_TEXT);
  await addPictures(phone, 9, phone.labelled('添加图片').first());
  // A percentage still showing means an upload under way, whose progress could redraw cells during
  // the keystroke.
  await phone.text(/%$/).first().waitFor({ state: 'hidden' });
  await phone.settled();
  return phone.field('检查');
}

async function typing(bench: Bench): Promise<Figure> {
  const box = await filledForm(await bench.phone({ slowed: true }));
  const ratio = await keystrokeRatio(bench, box);
  return { name: 'A keystroke in a filled case form, against a bare input', ...ratio };
}

async function redrawn(bench: Bench): Promise<Figure[]> {
  const phone = await bench.phone();
  const redraws = await followRedraws(phone);
  // `insertText` types into whatever has the focus, so the box must have it first. Each of the two
  // counts below types a character of its own.
  await (await filledForm(phone)).focus();
  const keystroke = () => phone.page.keyboard.insertText('字');
  const fields = await redraws(keystroke, 'case-field');
  const cells = await redraws(keystroke, 'media-cell');
  return [
    {
      name: 'Fields redrawn by a keystroke in a case',
      value: fields.views,
      atMost: 1,
      detail: `${fields.components} components`,
    },
    { name: 'Cells redrawn by a keystroke in a case', value: cells.views, atMost: 0 },
  ];
}

const measure: Measure = async (bench) => [await typing(bench), ...(await redrawn(bench))];

export default measure;
