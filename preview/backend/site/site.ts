/*
 * Serves HTML pages and SVG pictures whose absolute addresses come from the origin of the incoming
 * request, so links lead back to the host that the client used. The page builders fill one shared
 * shell, and the codes on their pages are image addresses that return to the QR route with the
 * text in the query. Buttons on the activity page post JSON to the React Native web view around
 * it. The root page is built once at load, without an origin, and picks its section in the
 * browser.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { renderSVG } from 'uqr';

import { INVITE_CODE, postIds } from '../seed/ids';
import { privacyPolicy } from './privacyPolicy';

/**
 * Encoding keeps a page's own query inside the one path parameter: "/pages/post/index?postId=5"
 * travels as "%2Fpages%2Fpost%2Findex%3FpostId%3D5".
 */
const deepLink = (page: string) => `vesko://jump-page?path=${encodeURIComponent(page)}`;

/**
 * The deep link is encoded a second time here, so "%2F" becomes "%252F". Decoding data once gives
 * back the deep link with its path still encoded.
 */
const scanLink = (origin: string, page: string) =>
  `${origin}/app-scan?data=${encodeURIComponent(deepLink(page))}`;

/**
 * An empty origin gives an address relative to the current host, which the root page relies on.
 * The routes below omit the /site prefix, so the app has to be mounted there.
 */
const codePicture = (origin: string, text: string) =>
  `${origin}/site/qr.svg?text=${encodeURIComponent(text)}`;

/** The same server under its other name, which the app must take for somebody else's site. */
function foreignOrigin(origin: string) {
  const other = new URL(origin);
  other.hostname = other.hostname === 'localhost' ? '127.0.0.1' : 'localhost';
  return other.origin;
}

/**
 * The keys become button labels and the values are what the buttons send. Type 5 goes out as a
 * string and the other types as numbers, so a receiver meets both forms.
 */
const messagesOf = (origin: string) => ({
  生成海报: {
    type: 1,
    title: '心电图读图挑战赛',
    url: codePicture(origin, scanLink(origin, '/pages/tabbar/case')),
    tips: '扫码和同行一起读图',
  },
  查看帖子: { type: 2, url: `/pages/post/index?postId=${postIds.experience}` },
  关闭页面: { type: 3 },
  去题库: { type: 4, value: '/pages/test-bank/index' },
  修改标题: { type: '5', title: '报名已开始' },
  设置分享内容: {
    type: 6,
    title: '心电图读图挑战赛',
    description: '每天一张图，连续二十一天',
    webpageUrl: `${origin}/site/activity`,
    shareType: '1',
  },
  打开微信: { type: 7, scheme: 'weixin://' },
  分享给同行: { type: 8 },
});

/**
 * The html helper escapes plain strings, so a body keeps its markup only if it was itself made
 * with html. An array of such pieces is joined in order.
 */
const webPage = (title: string, body: unknown) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body {
          margin: 16px;
          color: #222;
          font:
            15px/1.6 system-ui,
            sans-serif;
        }
        h1 {
          font-size: 20px;
        }
        a {
          display: block;
          padding: 10px 0;
          color: #0b71c0;
        }
        button {
          width: 47%;
          height: 44px;
          margin: 4px 1%;
          border: 0;
          border-radius: 22px;
        }
        button {
          background: #e8f4ff;
          color: #0b71c0;
          font: inherit;
        }
        img {
          width: 100%;
        }
        figure {
          display: inline-block;
          width: 240px;
          margin: 32px;
          text-align: center;
        }
      </style>
      <h1>${title}</h1>
      ${body}
    </html>`;

function activityPage(origin: string) {
  // The quotes of the JSON are escaped inside the attribute and restored by the browser, so
  // this.value is the exact JSON text. ReactNativeWebView exists only inside the app's web view.
  const buttons = Object.entries(messagesOf(origin)).map(
    ([label, message]) =>
      html`<button value="${JSON.stringify(message)}" onclick="ReactNativeWebView.postMessage(this.value)">
        ${label}
      </button>`,
  );
  return webPage(
    '心电图读图挑战赛',
    html`<p>每天一张图，连续二十一天。次日公布答案和心内科老师的讲解。</p>
      ${buttons}
      <a href="/site/rules">活动规则</a>
      <a href="${foreignOrigin(origin)}/site/activity">合作方网站上的同一页面</a>`,
  );
}

function codesPage(origin: string) {
  const codes = {
    '应用链接：病例': deepLink('/pages/tabbar/case'),
    '扫码链接：一篇帖子': scanLink(origin, `/pages/post/index?postId=${postIds.experience}`),
    普通文字: 'Vesko',
  };
  return webPage(
    '二维码',
    Object.entries(codes).map(
      ([label, text]) =>
        html`<figure>
          <img src="${codePicture(origin, text)}" alt="" />
          <figcaption>${label}</figcaption>
        </figure>`,
    ),
  );
}

/** By the beginning of the fragment that names them. */
const fragmentPages = {
  '#/attention': html`<h2>关注我们</h2>
    <p>用微信扫码关注Vesko公众号，及时收到病例讨论和备考提醒。</p>
    <figure><img src="${codePicture('', 'Vesko 公众号')}" alt="公众号二维码" /></figure>`,
  '#/recruit/detail/': html`<h2>报名参加临床试验</h2>
    <p>您的医生向您推荐了这个项目。填写病情并上传病历后，工作人员会在两个工作日内与您联系。</p>`,
  '#/recruit/contact': html`<h2>添加专属运营</h2>
    <figure><img src="${codePicture('', 'Vesko 招募运营')}" alt="运营人员的二维码" /></figure>`,
  '#/mock-test': html`<h2>模考试卷电子版</h2>
    <a href="/storage/guide.pdf">执业医师全真模考一</a>
    <a href="/storage/guide.pdf">西医综合全真模考</a>`,
  '#': html`<p>医务工作者的社区。</p>`,
};

/** The server never sees a fragment, so the page itself shows the first section that fits. */
export const siteRoot = webPage(
  'Vesko',
  html`${Object.entries(fragmentPages).map(
      ([start, body]) => html`<section hidden data-start="${start}">${body}</section>`,
    )}
    <script>
      const fits = (section) => (new URL(document.baseURI).hash || '#').startsWith(section.dataset.start);
      [...document.querySelectorAll('section')].find(fits).hidden = false;
    </script>`,
);

/**
 * Both radii follow the shorter side: 98 by 119 gives 58.8 and 34.3. The centre sits on a corner
 * in both uses, so a quarter of each circle shows, darker where they overlap.
 */
const ornament = (width: number, height: number, x: number, y: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" fill="#2AB8C3" fill-opacity=".1">
    <circle cx="${x}" cy="${y}" r="${Math.min(width, height) * 0.6}"/>
    <circle cx="${x}" cy="${y}" r="${Math.min(width, height) * 0.35}"/>
  </svg>`;

const SVG = { 'content-type': 'image/svg+xml' };

const originOf = ({ url }: { url: string }) => new URL(url).origin;

/** The product's web site: pages that talk to the in-app browser, and QR codes to print and scan. */
export const site = new Hono()
  .get('/activity', (context) => context.html(activityPage(originOf(context.req))))
  .get('/rules', (context) =>
    context.html(webPage('活动规则', html`<p>每天二十点前提交判读，答对十五张即可获得结业证书。</p>`)),
  )
  .get('/privacy', (context) => context.html(webPage('隐私政策', privacyPolicy)))
  .get('/invitation', (context) =>
    context.html(webPage('同行邀请您加入Vesko', html`<p>打开Vesko，输入邀请码 ${INVITE_CODE}。</p>`)),
  )
  .get('/codes', (context) => context.html(codesPage(originOf(context.req))))
  .get('/qr.svg', (context) => {
    const drawing = renderSVG(context.req.query('text') ?? '', { border: 2 });
    // Only the first "<svg" is replaced, which is the root tag, and that gives the picture a size
    // of its own.
    return context.body(drawing.replace('<svg', '<svg width="600" height="600"'), 200, SVG);
  })
  .get('/poster-upper.svg', (context) => context.body(ornament(98, 119, 0, 0), 200, SVG))
  .get('/poster-lower.svg', (context) => context.body(ornament(105, 67, 105, 67), 200, SVG));
