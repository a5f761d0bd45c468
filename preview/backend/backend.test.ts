import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { accounts, SMS_CODE, type AccountKey } from '../accounts';
import { areas } from './areas';
import { createBackend, type Backend } from './backend';
import { tableOf } from './frame/api';
import { circleIds, commentIds, postIds } from './seed/ids';
import { pictures } from './seed/media';
import { tokenOf } from './world/members';

const ORIGIN = 'http://127.0.0.1:4567';

let backend: Backend;
beforeEach(() => {
  backend = createBackend();
});

function send(operation: string, body?: object, as: AccountKey | 'stranger' = 'certified') {
  const [method, path] = operation.split(' ');
  return backend.app.request(`${ORIGIN}/api/1.0${path}`, {
    method,
    headers: { Authorization: `Bearer ${as === 'stranger' ? as : tokenOf(accounts[as])}` },
    body: body && JSON.stringify(body),
  });
}

const ask = async (...call: Parameters<typeof send>) => (await send(...call)).json();

const detail = async (id: number, as?: AccountKey) =>
  (await ask(`GET /post/detail?post_id=${id}`, undefined, as)).data;

async function idsOf(operation: string, as?: AccountKey): Promise<number[]> {
  const { data } = await ask(operation, undefined, as);
  return data.data.map(({ id }: { id: number }) => id);
}

test('no operation is answered twice', () => {
  expect(tableOf(areas).size).toBe(areas.flatMap((area) => Object.keys(area)).length);
});

test.each([
  ['an unknown token', 'GET /user/profile', undefined, 'stranger', 401],
  ['a post without an id', 'GET /post/detail?post_id=undefined', undefined, 'certified', 400],
  ['an empty post', 'POST /post/create', { content: '' }, 'certified', 400],
  ["deleting another's post", 'DELETE /post/delete', { post_id: postIds.plain }, 'certified', 403],
  ["an administrator's deed", 'POST /post/recommend', { post_id: postIds.plain }, 'certified', 403],
  ["another family's account", 'POST /login', { type: '1', user_id: accounts.admin.id }, 'main', 400],
  ['a closed circle', 'POST /check-info/user-add', { check_info_id: circleIds.closed }, 'certified', 400],
] as const)('%s is refused with a message', async (_, operation, body, as, code) => {
  expect(await ask(operation, body, as)).toEqual({ code, message: expect.stringMatching(/./), data: null });
});

test('an operation that nobody has written is named and listed for the panel', async () => {
  expect(await ask('GET /no/such?page=1')).toMatchObject({
    code: 404,
    message: expect.stringContaining('/api/1.0/no/such'),
  });
  const panel = await backend.app.request('/preview/backend');
  expect((await panel.json()).missing).toEqual(['GET /api/1.0/no/such']);
});

test('an SMS code binds a new number to a member who has none, and is good only once', async () => {
  const login = { phone: '13700000001', code: SMS_CODE };
  await ask('POST /app/send-ver-code', login, 'noMobile');
  const { data } = await ask('POST /app/phone-login', login, 'noMobile');
  expect(data.user).toMatchObject({ id: accounts.noMobile.id, mobile: login.phone });
  expect(await ask('POST /app/phone-login', login, 'noMobile')).toMatchObject({ code: 400 });
});

test('a like is there for everybody, is its giver’s alone, and stays in its own backend', async () => {
  await ask('POST /post/like', { post_id: String(postIds.bare), type: '1' });
  expect(await detail(postIds.bare)).toMatchObject({ is_liked: 1, like_count: 1 });
  expect(await detail(postIds.bare, 'admin')).toMatchObject({ is_liked: 0, like_count: 1 });
  backend = createBackend();
  expect(await detail(postIds.bare)).toMatchObject({ is_liked: 0, like_count: 0 });
});

test('every named post exists, and every file that one shows is served', async () => {
  const records = await Promise.all(Object.values(postIds).map((id) => detail(id)));
  expect(records.map((record) => record?.id)).toEqual(Object.values(postIds));

  const addresses = new Set(JSON.stringify(records).match(/[^"]*\/storage\/[^"]+/g));
  expect(addresses.size).toBeGreaterThan(20);
  for (const address of addresses) {
    expect(address).toContain(ORIGIN);
    expect([address, (await backend.app.request(address)).status]).toEqual([address, 200]);
  }
});

test.each([
  ['the recommend feed', 'GET /post/recommend?rule=0', [10, 10, 10, 10]],
  ['the video feed', `GET /post/recommend?rule=1&post_id=${postIds.shortVideo}`, [4, 4, 4, 0]],
  ['the short video feed', `GET /post/recommend?rule=1&post_id=${postIds.shortVideoOfTwo}`, [2, 0]],
  ['the answers', `GET /question/answer-post?question_id=${postIds.question}`, [10, 2, 0]],
  ['the comments', `GET /post/comment?post_id=${postIds.experience}`, [10, 10, 5, 0]],
])('the pages of %s hold no repeats', async (_, operation, lengths) => {
  const pages = await Promise.all(lengths.map((_length, index) => idsOf(`${operation}&page=${index + 1}`)));
  expect(pages.map((page) => page.length)).toEqual(lengths);
  expect(new Set(pages.flat()).size).toBe(pages.flat().length);
});

describe('publishing', () => {
  const create = async (body: object) => (await ask('POST /post/create', body)).data;

  test('an answer stands first under its question and in its author’s follow feed', async () => {
    const { id, question_data } = await create({ type: 3, question_id: postIds.question, content: '多看图' });
    expect(question_data).toMatchObject({ id: postIds.question, user_answer_count: 13 });
    expect((await idsOf(`GET /question/answer-post?question_id=${postIds.question}`))[0]).toBe(id);
    expect((await idsOf('GET /post/follow-post'))[0]).toBe(id);
  });

  test('an anonymous post does not give its author away', async () => {
    const post = await create({ type: '7', content: '吐个槽' });
    expect(post).toMatchObject({ user_id: 0, user: { id: 0 } });
    expect(await idsOf(`GET /user/trends?user_id=${accounts.certified.id}`, 'admin')).not.toContain(post.id);
  });

  test('a case comes back in the form that the case pages read', async () => {
    const post = await create({
      type: 16,
      title: '一例',
      symptom_char: '',
      see_doctor_time: Date.UTC(2026, 2, 4) / 1000,
      images: [{ id: pictures.ecg.id, type: 'image/png' }],
      more_attachments: [String(pictures.xray.id)],
      department_list: [circleIds.cardiology],
      case_keywords: ['胸痛'],
    });
    expect(post.extend).not.toHaveProperty('symptom_char');
    expect(post).toMatchObject({
      extend: { title: '一例', see_doctor_time: '2026-03-04', more_attachments: [{ id: pictures.xray.id }] },
      images: [{ content: { id: pictures.ecg.id } }],
      department_relation: [{ name: '心内科' }],
      case_keywords: [{ keyword: '胸痛' }],
    });
  });

  test('only the day’s first post in a circle earns a red packet', async () => {
    const checkIn = { content: '打卡', check_type: circleIds.nightShift };
    expect(await create(checkIn)).toMatchObject({
      check_in_wallet_info: { amount: '0.88' },
      have_accelerate_card: 1,
    });
    expect(await create(checkIn)).not.toHaveProperty('check_in_wallet_info');
  });
});

test('a reply to a reply joins the thread, and goes with it', async () => {
  const reply = async (id: number) =>
    (await ask('POST /post/comment/create', { post_id: postIds.experience, reply_id: id, content: '有的' }))
      .data;
  const before = await detail(postIds.experience);

  const first = await reply(commentIds.own);
  expect(await reply(first.id)).toMatchObject({ pid: commentIds.own, parent: { id: first.id } });

  await ask('DELETE /post/comment', { comment_id: commentIds.own });
  expect((await detail(postIds.experience)).comment_count).toBe(before.comment_count - 1);
});

test('each order of a discussion begins with another entry', async () => {
  const orders = [0, 1, 2].map((sort) =>
    idsOf(`GET /post/comment?post_id=${postIds.structuredCase}&sort=${sort}`),
  );
  expect(new Set((await Promise.all(orders)).map(([first]) => first)).size).toBe(3);
});

describe('troubles', () => {
  test('one for the next call strikes its own operation, once', async () => {
    backend.troubles.set('refused', { path: 'POST /user/profile', once: true, message: '昵称已被使用' });
    expect(await ask('GET /user/profile')).toMatchObject({ code: 200 });
    expect(await ask('POST /user/profile', {})).toMatchObject({ code: 500, message: '昵称已被使用' });
    expect(await ask('POST /user/profile', {})).toMatchObject({ code: 200 });
  });

  test.each(['html', 'halfway'] as const)('"%s" is no JSON until it is ended', async (kind) => {
    const end = backend.troubles.set(kind);
    await expect(ask('GET /user/profile')).rejects.toThrow('JSON');
    await expect(ask('GET /im/sig')).rejects.toThrow('JSON');
    end();
    expect(await ask('GET /user/profile')).toMatchObject({ code: 200 });
  });

  test('a call that breaks off half-way has had its effect', async () => {
    backend.troubles.set('halfway', { path: '/post/like', once: true });
    await expect(ask('POST /post/like', { post_id: postIds.bare })).rejects.toThrow('JSON');
    expect(await detail(postIds.bare)).toMatchObject({ is_liked: 1 });
  });

  test('silence holds a call, without its effect, until it is ended', async () => {
    const end = backend.troubles.set('silent', { path: '/post/like' });
    const like = ask('POST /post/like', { post_id: postIds.bare });
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(await detail(postIds.bare)).toMatchObject({ is_liked: 0 });
    end();
    expect(await like).toMatchObject({ code: 200 });
  });
});

describe('storage', () => {
  const video = readFileSync(join(__dirname, 'files/lesson.mp4'));

  async function upload(token: string) {
    const part = (disposition: string) => `--edge\r\nContent-Disposition: form-data; ${disposition}\r\n\r\n`;
    const head = `${part('name="token"')}${token}\r\n${part('name="file"; filename="clip"')}`;
    const answer = await backend.app.request('/storage/upload', {
      method: 'POST',
      headers: { 'content-type': 'multipart/form-data; boundary=edge' },
      body: Buffer.concat([Buffer.from(head), video, Buffer.from('\r\n--edge--\r\n')]),
    });
    return answer.json();
  }

  test('an uploaded video is measured and served in parts', async () => {
    const { key } = await upload((await ask('POST /upload-token')).data.token);
    const [media] = (await ask('POST /upload-key', { keys: [key] })).data.data;
    expect(media).toMatchObject({
      type: 'video/mp4',
      width: 320,
      height: 180,
      duration: 20,
      thumb_url: expect.any(String),
    });

    const part = await backend.app.request(media.url, { headers: { range: 'bytes=4-7' } });
    expect([part.status, await part.text()]).toEqual([206, 'ftyp']);
  });

  test('an unknown token gets no key', async () => {
    expect(await upload('expired')).not.toHaveProperty('key');
  });

  test.each([
    [`${pictures.ecg.url}?imageView2/1/w/232/format/jpg`, 200],
    [`${pictures.failingThumbnail.url}?imageView2/1/w/232/format/jpg`, 404],
    ['/storage/..%2Fbackend.ts', 404],
  ])('%s answers %i to any origin', async (address, status) => {
    const answer = await backend.app.request(address);
    expect([answer.status, answer.headers.get('access-control-allow-origin')]).toEqual([status, '*']);
  });
});
