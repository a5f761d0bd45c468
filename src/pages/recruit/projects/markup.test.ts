/*
 * Pins down which tags and entities `flattened` and `shareDescription` remove, and which stay in
 * the text.
 */
import { flattened, shareDescription } from './markup';

test.each([
  ['paragraphs become lines', '<p style="a">甲</p><P>乙</p>', '甲\n乙'],
  ['a break inside a paragraph is dropped', '<p>甲<br/>乙<IMG src="x"></p>', '甲乙'],
  ['without paragraphs only <br/> breaks', ' <ol><li>甲<br/>乙<br>丙</li></ol>', '甲\n乙<br>丙'],
  ['without paragraphs capital tags stay', '<LI>甲</section>', '<LI>甲'],
  ['other tags and entities stay', '<p>&nbsp;<b>甲</b>&amp;</p>', ' <b>甲</b>&amp;'],
  ['a tag ends on its own line', '<p>甲<li\n>乙</p>', '甲<li\n>乙'],
])('in a flattened text, %s', (_, markup, text) => {
  expect(flattened(markup)).toBe(text);
});

// Tags count towards the cut: `<p>` takes 3 of the 30 characters, which leaves 27 of the 40 in the
// second row. In the third only `<br` fits, and without its `>` it no longer matches as a tag.
test.each([
  ['字'.repeat(30), '字'.repeat(30)],
  [`<p>${'字'.repeat(40)}</p>`, '字'.repeat(27)],
  [`${'字'.repeat(27)}<br/>`, `${'字'.repeat(27)}<br`],
  ['<p> 甲&nbsp;</p>', ' 甲&nbsp;'],
])('the share description of %s is cut before its tags go', (markup, description) => {
  expect(shareDescription(markup)).toBe(description);
});
