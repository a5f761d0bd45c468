import { postIds } from '@preview/backend/seed/ids';
import { findPost } from '@preview/backend/world/posts';

import { expect, test } from './support';

const HUB = '/pages/tabbar/issued';
const KNOWLEDGE_VIDEO = 8;

test('a member starts at home, follows a push, answers a hosted screen and comes back', async ({
  app,
  host,
}) => {
  await app.start('/');
  await expect(app.pageAt('/pages/tabbar/home')).toBeVisible();
  await expect.poll(() => host.callsOf('loginIM')).toHaveLength(1);

  await host.push(`${HUB}?from=push`);
  await expect.poll(app.address).toBe(`${HUB}?from=push`);

  await app.settled();
  await app.doubleTap(app.text('写病例'));
  await app.tap('确定');
  await app.expectToast('请选择一项');
  // The list must have exactly one entry, so the double tap on 写病例 may open one screen and no
  // second.
  expect(await host.callsOf('showModal')).toMatchObject([['SelectModel', { modelType: 'circle' }]]);
  await app.tap('请选择');
  await app.tap('急诊科');
  await app.doubleTap(app.button('确定'));
  await expect.poll(app.address).toMatch(/^\/pages\/create\/add-case/);
  expect(await host.hostedScreens()).toEqual([]);
  // Exact in content and order: the choice is handed over before the screen closes, and the double
  // tap on 确定 adds no second pair.
  expect(await host.callsOf('transferData')).toEqual([
    [
      {
        moduleName: 'SelectModel',
        event: 'data',
        page: '',
        data: expect.objectContaining({ title: '急诊科' }),
      },
    ],
    [{ moduleName: 'SelectModel', event: 'close' }],
  ]);

  // One press goes back one page, so a form opened twice would still cover the hub here.
  await host.pressBackKey();
  await expect(app.pageAt(HUB)).toBeVisible();
  await host.pressBackKey();
  await expect(app.pageAt('/pages/tabbar/home')).toBeVisible();
});

for (const ios of [false, true]) {
  test(`the first start on ${ios ? 'iOS' : 'Android'} ends at the login, under the consent screen`, async ({
    app,
    host,
  }) => {
    await app.start('/', { as: 'none', ios });
    await expect.poll(app.address).toBe('/pages/login/index');
    await expect.poll(() => host.hostedScreens()).toEqual(['LoginHint']);
    expect(await host.callsOf('openAgreement')).toHaveLength(1);
    expect(await host.callsOf('loginIM')).toEqual([]);
  });
}

test('the photo picker exports what was chosen in two albums', async ({ app, host }) => {
  await app.start('/');
  await host.showScreen('AlbumSelect');
  await app.tap('第2张照片');
  await app.tap('最近项目');
  await app.tap('病例影像');
  await app.tap('第1张照片');
  // The count spans both albums: one photo from each gives 2.
  await app.tap('确定(2)');
  await expect.poll(() => host.hostedScreens()).toEqual([]);
  const [answer] = await host.callsOf('transferData');
  expect(answer).toMatchObject([
    { event: 'data', data: { tempFilePaths: [expect.any(String), expect.any(String)] } },
  ]);
});

// Each pair is an account and the number of collect requests that its tap may send.
for (const [as, collections] of [
  ['nameless', 0],
  ['uncertified', 1],
] as const) {
  test(`a tap on a guarded button by the ${as} member sends ${collections}`, async ({ app, backend }) => {
    // Set before the start, so that the page loads the post with this type.
    findPost(backend.world, postIds.courseVideo).type = KNOWLEDGE_VIDEO;
    await app.start(`/pages/post/long-video?postId=${postIds.courseVideo}`, { as });
    await expect(app.button('收藏')).toHaveCount(2);
    await app.tap(app.button('收藏').last());
    const sent = () => backend.requests.filter(({ path }) => path.includes('collect'));
    await expect.poll(sent).toHaveLength(collections);
    // For an expected 0 the poll passes at once, so a late request would show itself only after
    // this wait.
    await app.settled();
    expect(sent()).toHaveLength(collections);
  });
}
