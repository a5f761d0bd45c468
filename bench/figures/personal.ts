/*
 * Counts views, redraws and repeated requests on the chat, the conversation list and a member's
 * page. Each scenario opens a phone of its own, brings the page to rest and returns raw counts,
 * which the default export turns into figures with limits. The chat and the inbox run at two
 * sizes, so a list whose views grow with its data shows up as a ratio. The scenarios run one after
 * another, never side by side.
 */
import { accounts } from '@preview/accounts';
import { HOST_MEMORY_KEY, type HostMemory, type KeptMessage } from '@preview/host/memory';

import type { Bench, Measure, Phone } from '../support/bench';
import { countViews, followRedraws, viewsRatio } from '../support/counting';

const FIRST_PEER = 5001;

/** Starts with `count` messages in the chat service, none with a face. */
async function startWith(phone: Phone, address: string, count: number, peerOf: (index: number) => number) {
  // `peerOf` decides how many conversations the messages make. A constant puts all of them into
  // one chat, while `FIRST_PEER + index` gives each its own sender, so 300 messages come from 5001
  // to 5300.
  const messages = Array.from({ length: count }, (_, index): KeptMessage => ({
    id: index + 1,
    from: String(peerOf(index)),
    to: String(accounts.certified.id),
    fromName: '',
    fromFace: '',
    sentAt: Date.now(),
    kind: 'text',
    content: `第${index + 1}条`,
    status: 2,
    read: true,
  }));
  const memory: HostMemory = { messages };
  await phone.start(address, { stored: { [HOST_MEMORY_KEY]: memory } });
  // The highest number is waited for because the list opens there; 第1条 lies at its far end.
  await phone.text(`第${count}条`).waitFor();
}

/** Scrolls the list, screen by screen, until its last row shows. */
async function scrollToOldest(phone: Phone) {
  const giveUpAt = Date.now() + 60_000;
  // `count()` looks once without waiting, so the loop goes on scrolling while the row is not in
  // the document. 第11条 does not contain 第1条, so no other row ends the loop early.
  while ((await phone.text('第1条').count()) === 0) {
    if (Date.now() > giveUpAt) throw new Error('The list does not reach its last row.');
    await phone.scroll(400);
    await phone.page.waitForTimeout(40);
  }
  await phone.settled();
}

async function chatOf(bench: Bench, count: number) {
  const phone = await bench.phone({ build: 'app' });
  const redrawsOf = await followRedraws(phone);
  await startWith(phone, '/pages/messages/c2c-message?userId=1', count, () => 1);
  await phone.page.getByTestId('chat-cover').waitFor({ state: 'detached' });
  // The field takes the focus before the count begins, so only the three typed characters are
  // charged to typing.
  await phone.tap(phone.field('消息'));
  await scrollToOldest(phone);
  const typing = await redrawsOf(() => phone.field('消息').pressSequentially('abc'), 'bubble');
  return { views: await countViews(phone), typing };
}

async function inboxOf(bench: Bench, count: number) {
  const phone = await bench.phone({ build: 'app' });
  const asked: string[] = [];
  // In place before the app starts, so the first load's requests are recorded too. All senders get
  // the same answer, as only the addresses matter here.
  await phone.page.route(/\/user\/profile\?user_id/, (route) => {
    asked.push(route.request().url());
    return route.fulfill({ json: { code: 200, data: { id: 1, profile: { nickname: '同行' } } } });
  });
  await startWith(phone, '/pages/tabbar/messages', count, (index) => FIRST_PEER + index);
  await scrollToOldest(phone);
  // Counted before the reload, so that the second pass through the list cannot change the figure.
  const views = await countViews(phone);
  await phone.host.emit('EventIMConversationChanged', []);
  await phone.settled();
  await scrollToOldest(phone);
  // Each request beyond the first for an address counts once: 32 requests for 30 addresses give 2.
  return { views, askedAgain: asked.length - new Set(asked).size };
}

async function scrollHeaderAway(bench: Bench) {
  const phone = await bench.phone({ build: 'app' });
  const redrawsOf = await followRedraws(phone);
  await phone.start('/pages/person/mineDetails?userId=1');
  await phone.page.getByTestId('post').first().waitFor();
  const awayAndBack = async () => {
    await phone.scroll(250);
    await phone.settled();
    await phone.scroll(-250);
  };
  // The page must be at rest before the cards are marked, since a card's place on the screen
  // decides whether it is watched.
  await phone.settled();
  // Further down the list reuses views for the cards that come near; those are not meant.
  await phone.page.getByTestId('post').evaluateAll((cards) => {
    for (const card of cards)
      if (card.getBoundingClientRect().top < innerHeight) card.dataset.testid = 'post-in-view';
  });
  // A browser has no native driver and renders every animated view at each frame, so those stay uncounted.
  return redrawsOf(awayAndBack, 'post-in-view', 'member-header', 'white-bar');
}

const measure: Measure = async (bench) => {
  const [shortChat, longChat] = [await chatOf(bench, 40), await chatOf(bench, 400)];
  const [few, many] = [await inboxOf(bench, 30), await inboxOf(bench, 300)];
  const scrolling = await scrollHeaderAway(bench);
  return [
    {
      name: 'Views of 400 loaded messages against 40',
      ...viewsRatio(longChat.views, shortChat.views),
      atMost: 1.5,
    },
    { name: 'Bubbles redrawn by typing', value: longChat.typing.views, atMost: 0 },
    { name: 'Views of 300 conversations against 30', ...viewsRatio(many.views, few.views), atMost: 1.5 },
    {
      name: 'Profiles asked for again after a reload of the conversations',
      value: many.askedAgain,
      atMost: 0,
    },
    {
      name: "A member's page and cards in view redrawn by scrolling its header away and back",
      value: scrolling.above + scrolling.views,
      detail: `${scrolling.above} page, ${scrolling.views} of header, bar and cards; ${scrolling.components} components in all`,
      atMost: 0,
    },
  ];
};

export default measure;
