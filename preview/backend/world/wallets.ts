import { defineStateById } from '../frame/state';
import { seedMembers } from '../seed/members';
import type { Member } from './members';
import { HOUR } from './time';
import type { World } from './world';

/** Money is counted in fen. */
type Flow = { id: number; message: string; fen: number; createdAt: number };

type Wallet = {
  /** Newest first. */
  flows: Flow[];
  pendingFen: number;
  /** The legal name, once the real-name verification has passed. */
  verifiedName?: string;
};

const EARNINGS: [message: string, fen: number][] = [
  ['小组打卡奖励', 68],
  ['资料被下载', 200],
  ['收到赞赏', 660],
  ['小组打卡奖励', 52],
  ['回答被采纳', 480],
];

/** Two and a half pages, which leave 36.50 yuan. */
function seededFlows(): Flow[] {
  const earnings = Array.from({ length: 5 }, () => EARNINGS).flat();
  return earnings.toSpliced(2, 0, ['提现到账', -3650]).map(([message, fen], index) => ({
    id: index + 1,
    message,
    fen,
    createdAt: Date.now() - (index * 17 + 3) * HOUR,
  }));
}

/** Only a member who was certified from the start has earned anything yet. */
const wallets = defineStateById((_, id): Wallet =>
  seedMembers().some((member) => member.id === id && member.profession)
    ? { flows: seededFlows(), pendingFen: 128 }
    : { flows: [], pendingFen: 0 },
);

export const walletOf = (world: World, { id }: Member) => wallets(world, id);

export function book(world: World, member: Member, message: string, fen: number) {
  walletOf(world, member).flows.unshift({ id: world.nextId(), message, fen, createdAt: Date.now() });
}

export const sumOf = (flows: Flow[]) => flows.reduce((sum, { fen }) => sum + fen, 0);

export const yuanText = (fen: number) => (fen / 100).toFixed(2);
