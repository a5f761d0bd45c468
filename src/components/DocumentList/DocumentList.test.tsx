/*
 * Checks the rows and category cards of the document lists: which icon a type and title lead to,
 * what a row reads, where a press on its dots goes, and which page and query a card opens. Most of
 * it runs on rendered components, with records built by `parseJson` where their content matters.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { Datum } from '@/models/Datum';
import { DocumentCategory } from '@/models/DocumentCategory';
import { currentPage } from '@/platform/navigation';
import { loadNoPageBut, settle, show, SHOWN_PATH } from '@testing/app';

import { ClassDataHeader, documentKindOf, SourceItem, SpecialDataHeader } from '.';

beforeAll(() => loadNoPageBut(SHOWN_PATH));

// The spreadsheet type contains "officedocument" and so matches `doc` as well, which is why sheets
// must be tested before Word. A title can outweigh the type: "pdf" with "补液xls" is a sheet. The
// word "powerpoint" counts only in the type, and matching is case-sensitive, so "DOC" ends as pdf.
test.each([
  ['docx', '', 'word'],
  ['vnd.openxmlformats-officedocument.spreadsheetml.sheet', '', 'sheet'],
  ['vnd.ms-powerpoint', '', 'slides'],
  ['', '查房.ppt', 'slides'],
  ['pdf', '补液xls', 'sheet'],
  ['', 'powerpoint', 'pdf'],
  ['DOC', '', 'pdf'],
])('a document of type "%s" titled "%s" is %s', (ext, title, kind) => {
  expect(documentKindOf({ ext, title })).toBe(kind);
});

// Eight characters of a nickname fit and a ninth brings the dots. The facts run together here
// because the text of the whole row is read as one string.
test.each([
  [{ user: { profile: { nickname: '一二三四五六七八' } } }, '上传者: 一二三四五六七八7次下载'],
  [{ user: { profile: { nickname: '一二三四五六七八九' } } }, '上传者: 一二三四五六七八...7次下载'],
  [{ security_level: 1 }, '7次下载'],
  [{ security_level: 2 }, '7次下载付费文档'],
])('the row of %j reads "%s"', async (json, text) => {
  await show(<SourceItem item={Datum.parseJson({ views: 7, ...json })} onPress={() => {}} />);
  expect(screen.getByRole('link')).toHaveTextContent(text);
});

test('the dots of a row do not open its document', async () => {
  const [item, onPress, handleMore] = [new Datum(), jest.fn(), jest.fn()];
  await show(<SourceItem showMore {...{ item, onPress, handleMore }} />);
  // The dots lie inside the row's own `Tap`, so this press has to end at the inner button.
  fireEvent.press(screen.getByLabelText('更多'));
  expect(handleMore).toHaveBeenCalledWith(item);
  expect(onPress).not.toHaveBeenCalled();
});

/**
 * `first` serves both headers: `ClassDataHeader` skips it as the head of its list, and
 * `SpecialDataHeader` draws its child.
 */
const first = DocumentCategory.parseJson({ id: 1, name: '推荐', children: [{ id: 9, name: 'CT&MRI' }] });
const second = DocumentCategory.parseJson({ id: 2, name: '内科', datum_count: 12 });

// The ampersand in "CT&MRI" has to reach the page intact, though it separates parameters in a
// query string. The ids go in as numbers and are expected back as text.
test.each([
  ['内科资料', '/pages/clinic/class-data', { type: '2', title: '内科资料' }],
  ['CT&MRI', '/pages/clinic/mock-data', { type: '9', title: 'CT&MRI' }],
])('the card "%s" opens %s', async (card, path, query) => {
  await show(
    <>
      <ClassDataHeader TabList={[first, second]} />
      <SpecialDataHeader TabList={first} />
    </>,
  );
  // This is the title that `first` would have if it were given a subject card.
  expect(screen.queryByText('推荐资料')).toBeNull();
  fireEvent.press(screen.getByText(card));
  await settle();
  expect(currentPage()).toMatchObject({ path, query });
});
