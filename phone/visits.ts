import { hostedScreens } from '@/app/hostedScreens';
import { pages } from '@/app/pages';
import type { HostedScreenName } from '@/platform/host';
import type { PagePath } from '@/platform/navigation/address';
import type { PageRow } from '@/platform/navigation/registry';
import type { AccountKey } from '@preview/accounts';
import { guidelineIds, postIds } from '@preview/backend/seed/ids';

import {
  checkedPages,
  isChosen,
  sampleAccount,
  sampleAddress,
  type Step,
  wayTo,
} from '../e2e/support/samples';
import { BACKEND_ORIGIN } from './modules/host';
import type { Phone } from './phone';

/** Beside the steps of the sweep: swipes on to the next page of what scrolls by the page, and a look at another app. */
export type PhoneStep = Step | { swipes: number } | { secondsAway: number };

export interface Visit {
  name: string;
  account: AccountKey;
  open?(phone: Phone): void;
  /** The page that must have been drawn after the steps. A hosted screen has none, and must draw any view. */
  path?: PagePath;
  steps: PhoneStep[];
}

function pageVisit(path: PagePath, steps: PhoneStep[], query?: string): Visit {
  const address = query ? `${path}?${query}` : sampleAddress(path, BACKEND_ORIGIN);
  const name = [path, ...steps.map((step) => (typeof step === 'string' ? step : Object.keys(step)))].join(
    ' > ',
  );
  return { name, account: sampleAccount(path), open: (phone) => phone.push(address), path, steps };
}

const sampleVisit = (path: PagePath): Visit => ({
  name: path,
  account: sampleAccount(path),
  path,
  steps: wayTo(path),
});

/** What shows only after taps, swipes or a while in another app. Without a query the page is opened with its sample. */
const behindTaps: Visit[] = [
  pageVisit('/pages/post/index', ['写评论']),
  pageVisit('/pages/post/index', ['查看图片'], `postId=${postIds.plain}`),
  pageVisit('/pages/post/index', ['考前复习正需要。'], `postId=${postIds.anonymous}`),
  pageVisit('/pages/post/illness-case', ['更多', '发送PDF']),
  pageVisit('/pages/post/video-feed', ['更多', '保存视频', '保存成功']),
  pageVisit('/pages/post/video-feed', [{ swipes: 10 }]),
  pageVisit('/pages/course/courseDetail', ['全屏']),
  pageVisit('/pages/scan/index', ['相册']),
  pageVisit('/pages/search-question-by-pic/index', ['相册', '确定', '题目2']),
  pageVisit('/pages/test-bank/answer', ['我知道啦', '解析', '播放视频讲解']),
  pageVisit('/pages/test-bank/answer', [{ swipes: 3 }]),
  pageVisit('/pages/recruit/helper', ['全部地区', '云陵省']),
  pageVisit('/pages/test-game/answer', [{ secondsAway: 70 }, '回答错误']),
  pageVisit('/pages/login/input-sms', [{ secondsAway: 70 }, '重新获取验证码']),
  pageVisit('/pages/clinic/medicalDetails', ['二维码', '保存至相册']),
  pageVisit('/pages/clinic/guideDetails', ['打开文档'], `id=${guidelineIds.large}`),
];

/** A link can give any value. This one is neither a number nor JSON, and every plain object has it as a key. */
function oddLinkVisits(path: PagePath): Visit[] {
  const { query: keys }: PageRow = pages[path];
  if (!keys) return [];
  const query = keys.map((key) => `${key}=constructor`).join('&');
  return [{ ...pageVisit(path, [], query), name: `${path}?${query}` }];
}

const screenVisit = (name: HostedScreenName): Visit => ({
  name,
  account: 'main',
  open: (phone) => phone.hostedScreens.showUnasked(name),
  steps: [],
});

/** Those of one account stand together, since another account takes another start. */
export const visits: Visit[] = [
  ...checkedPages.map(sampleVisit),
  ...checkedPages.flatMap(oddLinkVisits),
  ...behindTaps.filter(({ name }) => isChosen(name)),
  ...(Object.keys(hostedScreens) as HostedScreenName[]).filter(isChosen).map(screenVisit),
].sort((one, other) => one.account.localeCompare(other.account));
