/*
 * Drives the library's tabs against the preview backend and checks which rows each list shows and
 * what it asks for. The lists appear only once the header has a height, so a layout pass follows
 * each mount and each tab press before rows are read. The search mode has no header and goes
 * without that pass.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import type { Datum } from '@/models/Datum';
import { List } from '@/platform/List';
import { back, open } from '@/platform/navigation';
import { noteChange } from '@/services/changes';
import { store } from '@/store';
import { documentsOf, findDocument, listedDocuments } from '@preview/backend/world/documents';
import { backend, settle, show, signIn } from '@testing/app';
import { listedIds } from '@testing/lists';
import { move, sentTo } from '@testing/steps';

import { MedicalDataTabs } from '.';

/**
 * Heads the list of all documents, which tells the stored page from a class's own.
 */
const FIRST = '急诊抗菌药物使用速查表';

/** The lists wait for the header's height. */
async function layOut() {
  // Components hand `onLayout` down to what they draw, so only host elements, whose type is a
  // string, get the event.
  for (const view of screen.UNSAFE_root.findAll(
    ({ props, type }) => typeof type === 'string' && props.onLayout,
  )) {
    fireEvent(view, 'layout', { nativeEvent: { layout: { x: 0, y: 0, width: 375, height: 200 } } });
  }
  await settle();
}

const rows = () => screen.getAllByRole('link');

beforeEach(() => signIn());
afterEach(() => jest.useRealTimers());

test('a class shows the full page that another list has stored until its own comes', async () => {
  await show(<MedicalDataTabs isShowClass />);
  await layOut();
  expect(store.getState().medical.medicalDataList).toHaveLength(50);

  const release = backend().troubles.set('silent', { path: '/datum/index' });
  // The new key mounts a fresh component, whose loader has no rows of its own yet.
  screen.rerender(<MedicalDataTabs key="class" item="5" />);
  await layOut();
  expect(screen.queryByText('推荐专题')).toBeNull();
  expect(rows()[0]).toHaveTextContent(FIRST, { exact: false });

  release();
  await settle();
  expect(rows()[0]).toHaveTextContent('胸部 CT 读片入门', { exact: false });
  expect(store.getState().medical.medicalDataList).toHaveLength(50);
  expect(sentTo('/datum/cates')).toHaveLength(1);
});

// In category 2 the 50 newest share 40 with the other tab's first page, which leaves 10; the
// second page adds 15 unfiltered. All 8 of category 5 are in both, so none is left out.
test.each([
  ['leaves out what "最新下载" begins with, on its first page alone', 2, 10, 25],
  ['hides nothing where that would be everything', 5, 8, 8],
])('"最新上传" %s', async (_, category, atFirst, inAll) => {
  await show(<MedicalDataTabs item={String(category)} />);
  await layOut();
  fireEvent.press(screen.getByText('最新上传'));
  await layOut();
  const list = () => screen.UNSAFE_getAllByType(List)[1]?.props;
  const titles = () => list()?.data.map(({ title }: Datum) => title);
  const newest = listedDocuments(backend().world)
    .filter(({ categoryIds }) => categoryIds.includes(category))
    .sort((one, other) => other.createdAt - one.createdAt)
    .map(({ title }) => title);

  expect(titles()).toHaveLength(atFirst);
  act(() => list()?.onEndReached());
  await settle();
  expect(titles()).toHaveLength(inAll);
  expect(titles().slice(atFirst)).toEqual(newest.slice(50));
});

// The ids that "最新上传" leaves out are fixed by its first answer, so a later download cannot take a
// row from it.
test.each([
  ['最新', { isShowClass: true }],
  ['最新上传', { item: '2' }],
])('a download moves no row under "%s"', async (tab, props) => {
  jest.useFakeTimers();
  await show(<MedicalDataTabs {...props} />);
  await layOut();
  fireEvent.press(screen.getByText(tab));
  await layOut();
  const before = listedIds();

  await move(() => open('/pages/scan/index'));
  const all = documentsOf(backend().world);
  const downloaded = findDocument(backend().world, Number(before[3]));
  downloaded.lastDownloadAt = Date.now();
  // The filter runs before `splice` empties the array, so no document is lost while the downloaded
  // one moves to the front.
  all.splice(0, all.length, downloaded, ...all.filter((document) => document !== downloaded));
  noteChange();
  await move(back);
  expect(listedIds()).toEqual(before);
});

test('the search mode lists everything without a text, and starts anew for each text', async () => {
  await show(<MedicalDataTabs isHideHeader />);
  expect(sentTo('/datum/index')[0]).toEqual({ cate_id: '', page: '1' });
  // The text is the list's key, so a new one starts again at page 1.
  screen.rerender(<MedicalDataTabs isHideHeader text="补液" />);
  await settle();
  expect(sentTo('/datum/search')[0]).toEqual({ name: '补液', cate_id: '', check_info_id: '', page: 1 });
  expect(rows()).toHaveLength(1);
  expect(screen.queryByText('下载推荐')).toBeNull();
});
