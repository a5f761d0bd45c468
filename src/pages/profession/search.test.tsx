/*
 * Drives the search page with fake timers and checks which filter and page pairs go out and which
 * rows remain. Before a test the store is given a form item, whose `api` is the address being
 * searched. `search` types a text and waits out the typing delay, and `asked` reads the requests
 * back in the order they were sent.
 */
import { screen } from '@testing-library/react-native';

import { ProfessionFormItem } from '@/models/ProfessionFormItem';
import { store } from '@/store';
import { professionActions } from '@/store/profession';
import { backend, showPage, signIn } from '@testing/app';
import { onlyList, reachEnd } from '@testing/lists';
import { pass, sentTo, type } from '@testing/steps';

const HINT = '请输入医院全称';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
  const item = ProfessionFormItem.parseJson({ name: 'hospital_id', type: 12, api: '/api/1.0/hospitals' });
  store.dispatch(professionActions.setFillingItem(item));
  await showPage('/pages/profession/search');
});

async function search(text: string) {
  await type(HINT, text);
  await pass(500);
}

const asked = () => sentTo('/hospitals').map(({ filter, page }) => `${filter} ${page}`);

test('quick typing asks once, and an emptied field asks nothing and keeps the rows', async () => {
  for (const text of ['人', '民', '医院']) {
    await type(HINT, text);
    // One millisecond short of the delay, so each text replaces the one before it while that is
    // still waiting. The `pass(1)` below completes the 500 for 医院 alone.
    await pass(499);
  }
  expect(asked()).toEqual([]);
  await pass(1);
  await search('');
  await reachEnd();
  expect(asked()).toEqual(['医院 1']);
  expect(screen.getByText('青禾县人民医院')).toBeVisible();
});

test('pages come one at a time, and an empty one is asked for again', async () => {
  await search('医院');
  const release = backend().troubles.set('silent');
  await reachEnd();
  await reachEnd();
  release();
  await pass();
  // Page 2 went out once for two reaches, since the first was still running. Of these three, one
  // brings page 3, and the next two both ask for page 4: an empty page is not stored, so
  // `found.page` stays 3.
  for (let times = 0; times < 3; times++) await reachEnd();
  expect(asked()).toEqual(['医院 1', '医院 2', '医院 3', '医院 4', '医院 4']);
  expect(onlyList().data).toHaveLength(44);
});

test('a late answer to an older text is dropped, and a text that finds nothing empties the list', async () => {
  await search('青禾');
  // Holds back the answer for 临江 until a newer text has been searched, so that it arrives when its
  // request is no longer the newest.
  const release = backend().troubles.set('silent', { once: true });
  await search('临江');
  await search('A&B #1 100%');
  release();
  await pass();
  expect(asked()).toContain('A&B #1 100% 1');
  expect(screen.queryAllByText(/医院/)).toEqual([]);
});

test('a refused text keeps the rows, and its pages never join them', async () => {
  await search('医院');
  backend().troubles.set('refused', { once: true });
  await search('妇幼');
  expect(screen.getByText('青禾县人民医院')).toBeVisible();
  await reachEnd();
  // After the refusal the rows still belong to 医院 while the newest filter is 妇幼, so reaching the
  // end starts 妇幼 at page 1 and not 医院 at page 2.
  expect(asked().slice(0, 3)).toEqual(['医院 1', '妇幼 1', '妇幼 1']);
  expect(screen.queryByText('青禾县人民医院')).toBeNull();
});
