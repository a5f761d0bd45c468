import type { HostedScreenName, HostedScreenProps } from '@/platform/host';

import { accountKeys, accounts } from '../../accounts';
import { button, buttons, card, element, labelled, menu, row, textField } from './elements';
import { eventButton, restart, standIn } from './phone';
import { peer, pushTargets } from './pushTargets';
import { choice, text, toggle } from './settingRows';

const accountOptions = accountKeys.map((key) => [key, accounts[key].label] as const);

/**
 * The menu in `chatCard` is built from this list in the same order, and its first entry is the one
 * selected at the start.
 */
const senders = [peer, { from: '1', fromName: '周明远' }, { from: '2', fromName: '林晓棠' }];

/**
 * The inner address is encoded as a whole, so that its own colon and slashes, and a query if it
 * gets one, stay inside the `url` parameter.
 */
const activityPage = `/pages/advanced-web-view/index?url=${encodeURIComponent(`${location.origin}/site/activity`)}`;

/**
 * The ids run from 1 to 6. The list travels to its screen as JSON text within the props.
 */
const circles = ['内科', '外科', '儿科', '妇产科', '急诊', '影像'].map((title, index) => ({
  id: index + 1,
  title,
}));

/** The screens that a host shows without being asked. */
const hostsOwnScreens: [label: string, name: HostedScreenName, props?: HostedScreenProps][] = [
  ['用户协议提示', 'LoginHint'],
  ['登录', 'LoginIndex'],
  ['学习提醒', 'StudyModel'],
  ['推荐科室', 'RecommendCircleModel', { selectListStr: JSON.stringify(circles) }],
  ['答题游戏', 'TestGameIndex'],
];

/**
 * The option values are the numbers or words that `HostSettings` expects. The system alone is
 * given `restart`, because that setting holds only from the app's next start.
 */
export const phoneCard = () =>
  card(
    '手机',
    choice(
      '系统',
      'system',
      [
        ['android', 'Android'],
        ['ios', 'iOS'],
      ],
      restart,
    ),
    choice('通知权限', 'pushPermission', [
      [1, '已开启'],
      [0, '已关闭'],
    ]),
    choice('品牌', 'phoneBrand', [
      [0, '自带应用市场'],
      [1, '其他品牌'],
    ]),
    text('客户端版本', 'clientVersion'),
    text('渠道号', 'clientChannel'),
    buttons(
      button('切到后台', () => standIn()?.leaveApp()),
      button('回到前台', () => standIn()?.returnToApp()),
    ),
  );

/**
 * The address is read at the click, so one field serves three ways in: as `path`, as `ext`, or
 * opened from WeChat. The empty push has neither key, and the wrong WeChat parameter ends in a
 * broken percent escape, on which `decodeURIComponent` throws. Both try how the app bears bad
 * input.
 */
export function openingCard() {
  const address = textField('推送或微信要打开的地址', '/pages/tabbar/messages');
  return card(
    '推送与唤起',
    row(address),
    buttons(
      button('推送 path', () => standIn()?.push({ path: address.value })),
      button('推送 ext', () => standIn()?.push({ ext: address.value })),
      button('从微信打开', () => standIn()?.openFromWechat(address.value)),
    ),
    buttons(
      ...pushTargets.map(([label, path]) => button(`推到${label}`, () => standIn()?.push(path))),
      button('空推送', () => standIn()?.push({})),
      eventButton('错误的微信参数', 'EventWechatOpen', 'path=%E0%A4%A'),
      eventButton('推送注册号', 'EventRegistrationIdNotification', { registrationID: 'preview-phone' }),
    ),
  );
}

/**
 * The chosen account matters only while the result is "answer", since the other two results carry
 * no proof of whom they stand for.
 */
export const loginCard = () =>
  card(
    '微信与 Apple 登录',
    choice('登录结果', 'login', [
      ['answer', '授权成功'],
      ['abandoned', '中途放弃'],
      ['empty', '不带授权码'],
    ]),
    choice('授权的账号', 'loginAccount', accountOptions),
    toggle('已安装微信', 'wechatInstalled'),
  );

/**
 * WeChat payments tell all five outcomes apart. A purchase through `payForProduct` treats cancel
 * and fail alike, and for it "unreported" is the same as silence.
 */
export const paymentCard = () =>
  card(
    '支付与实名',
    choice('支付结果', 'payment', [
      ['success', '成功'],
      ['unreported', '成功，但微信没有回音'],
      ['cancel', '取消'],
      ['fail', '失败'],
      ['silence', '未付款，也没有回音'],
    ]),
    toggle('支付宝实名认证通过', 'alipayVerifies'),
  );

/**
 * The played share calls show a notice but raise no event, so the start, the end and the outcome
 * of a share are told to the app by hand here. The activity page is opened inside the app by a
 * push, while the codes get a window of their own in the browser.
 */
export const sharingCard = () =>
  card(
    '分享',
    buttons(
      eventButton('微信分享开始', 'EventWechatShareBegin'),
      eventButton('微信分享结束', 'EventWechatShareEnd'),
    ),
    buttons(
      eventButton('QQ 分享成功', 'EventQQShareComplete', { status: 0 }),
      eventButton('QQ 分享失败', 'EventQQShareComplete', { status: 1 }),
    ),
    toggle('宿主支持 QQ 分享', 'offersQQ'),
    buttons(
      button('打开活动网页', () => standIn()?.push(activityPage)),
      button('可打印的二维码', () => window.open('/site/codes')),
    ),
  );

/**
 * The choice for the next transfer is used up by the first upload or download that starts, so a
 * second failure has to be chosen again. Deleting the downloaded files lets one see what the app
 * does when a file it remembers is gone.
 */
export const photosCard = () =>
  card(
    '相册与传输',
    choice('相册权限', 'photoStatus', [
      [1, '允许'],
      [2, '拒绝'],
      [4, '部分照片'],
    ]),
    choice('下一次传输', 'nextTransfer', [
      ['succeeds', '成功'],
      ['fails', '中途失败'],
      ['stalls', '卡住不动'],
    ]),
    toggle('导出照片失败', 'savePhotosFails'),
    toggle('宿主自带图片预览', 'offersPreviewImages'),
    buttons(
      eventButton('相册内容有变', 'EventPhotosLibraryChange'),
      button('删除已下载的文件', () => standIn()?.clearFiles()),
    ),
  );

/**
 * The choice settles what the app hears when it asks for an update. The buttons send the news
 * unasked and leave that setting as it is, so the app's own check may still find nothing.
 */
export const versionCard = () =>
  card(
    '新版本',
    choice('检查更新时', 'layerUpdate', [
      ['none', '已是最新'],
      ['ready', '有新版本'],
      ['absent', '宿主不支持'],
    ]),
    buttons(
      eventButton('新版本就绪', 'EventNewRNVersionReady', { isForce: false }),
      eventButton('强制更新', 'EventNewRNVersionReady', { isForce: true }),
    ),
  );

export function chatCard() {
  const message = textField('私信内容', '老师，方便请教一个病例吗？');
  const hint = element('p', { hidden: true }, '应用还没有登录聊天服务。');
  const sender = menu(senders.map(({ from, fromName }) => [from, fromName] as const));
  const tell = (isLoggedIn = false) => (hint.hidden = isLoggedIn);
  // The sender is found by position rather than by id, which brings the name along. With nothing
  // selected the index is -1, and `peer` writes instead.
  const send = () =>
    tell(standIn()?.receiveMessage({ ...(senders[sender.selectedIndex] ?? peer), text: message.value }));
  return card(
    '聊天',
    labelled('发信人', sender),
    row(message, button('收到私信', send)),
    buttons(button('再加 120 个会话', () => tell(standIn()?.addConversations(120)))),
    hint,
    toggle('对方自动回复', 'peerAnswers'),
    toggle('图片发送失败', 'chatImageFails'),
    toggle('文字被拒绝', 'chatTextRefused'),
    text('未注册聊天的用户', 'unregisteredChatUser'),
  );
}

/**
 * Most of these screens come without props, so `props` is undefined for them; only the recommended
 * circles bring their list along.
 */
export const screensCard = () =>
  card(
    '由宿主弹出',
    buttons(
      ...hostsOwnScreens.map(([label, name, props]) =>
        button(label, () => standIn()?.showScreen(name, props)),
      ),
    ),
  );
