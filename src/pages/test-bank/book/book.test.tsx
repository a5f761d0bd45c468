import { act, screen } from '@testing-library/react-native';

import { postChanged } from '@/models/postEvents';
import { TestItem } from '@/models/TestItem';
import { notice } from '@/platform/dialogs';
import { currentPage, open, pageAddress, type QueryValues } from '@/platform/navigation';
import { noteChange } from '@/services/changes';
import { BUSY_MESSAGE } from '@preview/backend/frame/troubles';
import { bankIds } from '@preview/backend/seed/ids';
import { backend, showPage, signIn } from '@testing/app';
import { onlyList, reachEnd } from '@testing/lists';
import { aPost } from '@testing/records';
import { goBack, happen, move, pass, sentTo, tap, tapAndWait } from '@testing/steps';

const BOOK = '/pages/test-bank/fault';
const PDF = '/pages/test-bank/faultPdf';
const LIST = '/test-bank/wrong-book/list';
const FILE = '/api/generate-pdf';
const STATUS = '/async-pdf-uuid-status';

beforeEach(async () => {
  jest.useFakeTimers();
  await signIn();
});

async function showBook(query?: QueryValues<typeof BOOK>) {
  await showPage(pageAddress(BOOK, { type: bankIds.licence, ...query }));
  await pass();
}

describe('the book', () => {
  test('comes page by page until an empty one', async () => {
    await showBook();
    for (let times = 0; times < 4; times++) await reachEnd();
    expect(sentTo(LIST).map(({ page }) => page)).toEqual(['1', '2', '3', '4']);
    expect(onlyList().data).toHaveLength(25);
    expect(screen.getByText('暂无数据')).toBeOnTheScreen();
  });

  test('is practised by the filter of the rows shown, not by an opened tab or a refused choice', async () => {
    await showBook();
    await tap('错题次数');
    backend().troubles.set('refused', { once: true });
    await tap(/^错2次\(/);
    await tap('错题重做');
    expect(currentPage().query).toEqual({ topicType: '1', type: '3', falseType: '1', falseTagId: '0' });
  });

  test('goes on with the rows shown after a refused choice', async () => {
    await showBook();
    await tap('错题次数');
    backend().troubles.set('refused', { once: true });
    await tap(/^错2次\(/);
    await reachEnd();
    expect(sentTo(LIST).at(-1)).toMatchObject({ type: '1', id: '0', page: '2' });
    expect(onlyList().data).toHaveLength(20);
  });

  test('of the quiz has its own operations and takes its heading from the topic type', async () => {
    await showBook({ gameType: 2 });
    expect(screen.getByText('临床执业医师')).toBeVisible();
    expect(onlyList().data).toHaveLength(3);
    await tap('错题次数');
    await tap(/^错1次\(/);
    await tap('错题重做');
    expect(currentPage().query).toEqual({ topicType: '1', type: '4', falseType: '2', falseTagId: '1' });
  });

  test('keeps a row whose deletion is refused, and counts what is left', async () => {
    await showBook({ gameType: 2 });
    backend().troubles.set('refused', { once: true });
    for (const left of [3, 2]) {
      await tapAndWait('更多');
      await tapAndWait('删除');
      expect(onlyList().data).toHaveLength(left);
    }
    await tap('全部来源');
    expect(screen.getByText('全部来源(2)')).toBeVisible();
  });

  test('keeps all its rows while they are asked for anew after a change', async () => {
    await showBook();
    await reachEnd();
    await move(() => open('/pages/test-bank/checklist'));
    noteChange();
    const respond = backend().troubles.set('silent', { path: LIST });
    await goBack();
    expect([onlyList().data.length, notice.get()]).toEqual([20, undefined]);
    await happen(respond);
    expect(onlyList().data).toHaveLength(20);
  });
});

describe('an export', () => {
  test('counts what is marked, and forgets the marks with another filter', async () => {
    await showBook();
    await tap('错题下载');
    for (const [box, count] of [
      ['本页全选', 10],
      ['勾选', 9],
      ['全选', 25],
      ['全选', 9],
    ] as const) {
      await tap(box);
      expect(screen.getByText(`已选${count}题`)).toBeVisible();
    }
    await tap('全部来源');
    await tap(/^呼吸系统疾病\(/);
    await tap('下载');
    expect(screen.getByText('请勾选要下载的错题')).toBeVisible();
  });

  async function exportWholeBook() {
    for (const step of ['错题下载', '全选', '下载', '选择此模式']) await tapAndWait(step);
  }

  test.each([
    ['全选', 'refused', '/async-generate-pdf', BUSY_MESSAGE],
    ['本页全选', 'refused', FILE, BUSY_MESSAGE],
    ['本页全选', 'halfway', FILE, '网络异常，请稍后重试'],
    ['本页全选', 'silent', FILE, '网络异常，请稍后重试'],
  ] as const)(
    'of "%s" that ends %s says so, and leaves the sheet for another try',
    async (which, trouble, path, words) => {
      await showBook();
      const end = backend().troubles.set(trouble, { path });
      for (const step of ['错题下载', which, '下载', '选择此模式']) await tap(step);
      if (trouble === 'silent') await pass(30_000);
      expect(notice.get()?.text).toBe(words);
      expect(screen.getByText('格式设置')).toBeOnTheScreen();

      end();
      await tapAndWait('选择此模式');
      await pass(2000);
      expect(currentPage().path).toBe(PDF);
    },
  );

  test('whose job has failed says so and ends the download mode', async () => {
    await showBook();
    backend().switches.set('pdfExportFails');
    await exportWholeBook();
    expect(screen.getByText('失败，请重试！')).toBeVisible();
    expect(screen.getByText('错题重做')).toBeVisible();
  });

  test('is asked for every two seconds, through a failed request, until it has its address', async () => {
    await showBook({ name: '执业医师' });
    await exportWholeBook();
    backend().troubles.set('html', { once: true });
    for (let tick = 0; tick < 6; tick++) await pass(2000);
    expect(sentTo(STATUS)).toHaveLength(4);
    await tap('发送微信');
    expect(hostStandIn.callsOf('wechatSendFile')).toEqual([
      [{ fileUrl: expect.stringMatching(/^http.*\.pdf$/), title: '执业医师错题本' }],
    ]);
  });

  test('whose download stalls says so, and can be tried again', async () => {
    await showPage(pageAddress(PDF, { url: 'https://files.example/book.pdf' }));
    hostStandIn.set({ nextTransfer: 'stalls' });
    await tap('请先下载文档');
    await pass(30_000);
    expect(notice.get()?.text).toBe('网络异常，请稍后重试');
    await tap('请先下载文档');
    expect(hostStandIn.callsOf('downloadFile')).toHaveLength(2);
  });

  test('takes no local file for an address, and stops at a refusal', async () => {
    await showPage(pageAddress(PDF, { url: 'file:///data/http/session', uuid: 'unknown' }));
    await pass(2000);
    expect(screen.getByText('加载失败，请返回上一页重试!')).toBeVisible();
    await pass(4000);
    expect(sentTo(STATUS)).toHaveLength(1);
    expect(screen.queryByText('发送邮件')).toBeNull();
  });
});

describe('the collection', () => {
  const showCollection = () => showPage('/pages/test-bank/collect?topicType=1');

  test('keeps an uncollected row, and takes a refused change back', async () => {
    await showCollection();
    await tap('取消收藏');
    expect(screen.getByText('取消收藏成功')).toBeVisible();
    backend().troubles.set('refused');
    await tap('收藏此题');
    expect(screen.getAllByLabelText('收藏此题')).toHaveLength(1);
    expect(screen.queryByText('收藏成功')).toBeNull();
  });

  test('hears only test questions, and of them only the star', async () => {
    await showCollection();
    const [first, second] = onlyList().data;
    act(() => {
      postChanged.tell(TestItem.parseJson({ id: first.id }));
      postChanged.tell(aPost({ id: second.id, isCollect: false }));
    });
    expect(onlyList().data.slice(0, 2)).toMatchObject([
      { content: first.content, isCollect: false },
      { isCollect: true },
    ]);
  });
});
