import { expect, test } from './support';

test('a member starts at home, follows a push, answers a hosted screen and comes back', async ({
  app,
  host,
}) => {
  await app.start('/');
  await expect(app.pageAt('/pages/tabbar/home')).toBeVisible();
  await expect.poll(() => host.callsOf('loginIM')).toHaveLength(1);

  await host.push('/pages/login/agreement?from=push');
  await expect.poll(app.address).toBe('/pages/login/agreement?from=push');

  const circles = [
    { id: 1, title: '心内科圈' },
    { id: 2, title: '儿科圈' },
  ];
  await host.showScreen('SelectModel', {
    modelType: 'circle',
    title: '选择科室圈',
    selectListStr: JSON.stringify(circles),
  });
  await app.tap('确定');
  await expect(app.text('请选择一项')).toBeVisible();
  await app.tap('请选择');
  await app.tap('儿科圈');
  await app.doubleTap(app.button('确定'));
  await expect.poll(() => host.hostedScreens()).toEqual([]);
  expect(await host.callsOf('transferData')).toEqual([
    [{ moduleName: 'SelectModel', event: 'data', page: '', data: circles[1] }],
    [{ moduleName: 'SelectModel', event: 'close' }],
  ]);

  await expect(app.pageAt('/pages/login/agreement')).toBeVisible();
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
  await app.tap('确定(2)');
  await expect.poll(() => host.hostedScreens()).toEqual([]);
  const [answer] = await host.callsOf('transferData');
  expect(answer).toMatchObject([
    { event: 'data', data: { tempFilePaths: [expect.any(String), expect.any(String)] } },
  ]);
});
