import { accounts } from '../../accounts';
import { avatars, pictures } from '../../backend/seed/media';
import { seedMembers } from '../../backend/seed/members';
import { DAY, HOUR, MINUTE } from '../../backend/world/time';
import type { KeptMessage } from '../memory';

/** The colleagues with whom the certified account has chatted. */
export const chatPeers = {
  /** 45 messages over several days. */
  long: '1',
  /** Three messages within five minutes. */
  short: '2',
  /** The chat service has no face of this one. The last message is a picture. */
  faceless: '3',
  /** The last message is of a kind that the app cannot show. */
  sound: '4',
} as const;

const ME = String(accounts.certified.id);
const FIRST_CROWD_ID = 5001;

/** Name and face as the chat service knows them. */
export function chatUser(origin: string, id: string) {
  const member = seedMembers().find((each) => String(each.id) === id);
  const face = id === chatPeers.faceless ? undefined : member?.avatar;
  return { fromName: member?.nickname ?? '', fromFace: face ? origin + face.url : '' };
}

/** What the certified account and the peer wrote by turns, the account first. */
const TALKS = [
  '周老师，12床的心电图想请您看一眼|可以，发过来|II、III、aVF 的 ST 段抬高约1毫米|胸痛多久了？|两个小时，含服硝酸甘油不缓解|加做右室和后壁导联|V4R 也有抬高|那就别再用硝酸酯了，先补液|明白，已经通知导管室',
  '昨天那位是右冠近段闭塞|术后血压怎么样？|稳住了，110/70|留意传导阻滞|夜里有一阵二度一型|多数几天内能恢复，继续监护|需要临时起搏吗？|没有症状就先不用|好的，我写进交班记录',
  '今早复查已经恢复窦律|很好，超声做了吗？|射血分数52%|双抗和他汀都用上了吧|都用上了|β受体阻滞剂从小剂量开始|打算明天加|出院前把康复计划讲清楚|家属下午来，我一起交代',
  '周五的病例讨论我想讲这一例|可以，重点放在右室梗死的识别|要放造影图吗？|放一张就够了|大概讲多久？|十五分钟，留时间提问|幻灯片今晚发您|记得隐去患者信息|已经处理好了',
  '幻灯片您看了吗？|看了，第三页的图再清楚一点|我重新扫描一份|后壁导联抬高超过0.5毫米就算数，别等它像前壁那样明显|这句我加进小结|规培的同学也叫上|都通知了|那就周五见|谢谢周老师',
];

type Line = { peer: string; isOwn: boolean; ago: number; content: string; kind?: KeptMessage['kind'] };

const byTurns = (peer: string, ago: number, talk: string): Line[] =>
  talk
    .split('|')
    .map((content, turn) => ({ peer, content, isOwn: turn % 2 === 0, ago: ago - turn * MINUTE }));

/** All have been read, so that the badge counts notices alone until somebody writes. */
export function seedMessages(origin: string): KeptMessage[] {
  const lines: Line[] = [
    ...TALKS.flatMap((talk, day) => byTurns(chatPeers.long, (TALKS.length - 1 - day) * DAY + HOUR, talk)),
    ...byTurns(chatPeers.short, 3 * HOUR, '血气分析的课件能发我一份吗？|好的，明早交班前给你|谢谢！'),
    { peer: chatPeers.faceless, isOwn: false, ago: DAY + MINUTE, content: '刚收的胸痛，帮我看看这张图' },
    { peer: chatPeers.faceless, isOwn: false, ago: DAY, kind: 'image', content: origin + pictures.ecg.url },
    { peer: chatPeers.sound, isOwn: false, ago: 9 * DAY, kind: 'sound', content: '' },
  ];
  const users = new Map([ME, ...Object.values(chatPeers)].map((id) => [id, chatUser(origin, id)]));
  return lines
    .sort((one, other) => other.ago - one.ago)
    .map(({ peer, isOwn, ago, content, kind = 'text' }, index) => {
      const [from, to] = isOwn ? [ME, peer] : [peer, ME];
      const sender = users.get(from) ?? chatUser(origin, from);
      return {
        id: index + 1,
        from,
        to,
        ...sender,
        sentAt: Date.now() - ago,
        kind,
        content,
        status: 2,
        read: true,
      };
    });
}

/** One message from each of `count` people whom only the chat service knows. */
export function crowdWritingTo(to: string, count: number, firstId: number, origin: string): KeptMessage[] {
  const faces = Object.values(avatars);
  return Array.from({ length: count }, (_, index) => ({
    id: firstId + index,
    from: String(FIRST_CROWD_ID + firstId + index),
    to,
    fromName: `规培学员${index + 1}`,
    fromFace: origin + faces[index % faces.length]?.url,
    sentAt: Date.now(),
    kind: 'text',
    content: '老师好，我是这个月轮转到心内科的学员。',
    status: 2,
    read: true,
  }));
}
