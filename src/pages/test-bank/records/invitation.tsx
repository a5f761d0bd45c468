import type { StyleProp, ViewStyle } from 'react-native';

import { settings } from '@/base/settings';
import { host } from '@/platform/host';
import { pageAddress } from '@/platform/navigation';
import { Button } from '@/ui/Button';

export interface Invitation {
  title: string;
  thumbImageUrl: string;
}

export interface InviteButtonProps {
  title: string;
  paperId: string;
  /** `undefined` while there is nothing to say of the paper. */
  invitation: Invitation | undefined;
  /** Makes it for a tap that comes before that, or tells the member why there is none. */
  need?: () => Promise<Invitation | undefined>;
  kind?: 'main' | 'quiet';
  style?: StyleProp<ViewStyle>;
}

/** Sends a paper to a WeChat chat, as a card of the mini-program. */
export function InviteButton({ paperId, invitation, need, kind = 'quiet', ...button }: InviteButtonProps) {
  async function invite() {
    const card = invitation ?? (await need?.());
    const path = pageAddress('/pages/tabbar/home', { type: 'testpaper', id: paperId });
    if (card) host.wechatShareMiniApp({ ...card, path });
  }
  return <Button {...button} kind={kind} icon="wechat-logo-fill" onPress={invite} />;
}

/** The words and the picture of the bank's list, if it has any, else the built ones. None while the title is unknown. */
export function invitationOf(
  listing: { shareText: string; shareImage: string } | undefined,
  built: { title: string | undefined; thumbImageUrl: string },
): Invitation | undefined {
  const title = listing?.shareText || built.title;
  return title ? { title, thumbImageUrl: listing?.shareImage || built.thumbImageUrl } : undefined;
}

/** A `date` that cannot be read is left out. */
export function teamInvitation(name: string, date: string, questionCount: string): Invitation {
  const monthAndDay = /^\d{4}[-.](\d\d?)[-.](\d\d?)/.exec(date)?.slice(1).join('.') ?? '';
  return {
    title: `【${name}${monthAndDay}】试卷共${questionCount}题，快上车一起答题吧～`,
    thumbImageUrl: settings.testThumbnails.team,
  };
}

export const paperTitle = (name: string, questionCount: string | number) =>
  `【${name} ${questionCount}题】在线模考，快上车！`;

/** An exam's name ends in its number. */
export const unitsTitle = (name: string, unitCount: number, questionCount: number) =>
  paperTitle(`21医考二试模考冲刺${name.slice(-1)} ${unitCount}个单元`, questionCount);
