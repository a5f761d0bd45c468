import type { Id } from '@/base/fields';
import { DAY } from '@/base/time';
import { User } from '@/models/User';
import { keptList } from '@/platform/keptList';
import { Api } from '@/services/api';
import { attempt, succeeded } from '@/services/response';

/** A passed play whose points the server has not confirmed. */
interface Play {
  memberId: string | undefined;
  levelId: Id;
  playId: Id | undefined;
  keptAt: number;
}

/** A refused play is tried again for so long. The server may refuse it for good, if only its response was lost. */
const TRIED_MS = 7 * DAY;

const plays = keptList<Play>('unsavedQuizPlays');
const underWay = new Set<Play>();

export async function keepPlay(levelId: Id, playId: Id | undefined) {
  const memberId = User.currentUser?.id;
  await plays.ready();
  const isKept = plays.get().some((play) => play.memberId === memberId && play.playId === playId);
  if (!isKept) plays.set([...plays.get(), { memberId, levelId, playId, keptAt: Date.now() }]);
}

/** Saves the points of the member's kept plays, and says nothing of it. What fails is kept for the next time. */
export async function saveKeptPlays() {
  await plays.ready();
  const memberId = User.currentUser?.id;
  for (const play of plays.get()) if (play.memberId === memberId && !underWay.has(play)) void save(play);
}

async function save(play: Play) {
  underWay.add(play);
  const request = Api.gameIntegralSave({ directory_id: play.levelId, game_test_id: play.playId });
  const isSaved = succeeded(await attempt(request));
  underWay.delete(play);
  if (isSaved || Date.now() - play.keptAt > TRIED_MS)
    plays.set(plays.get().filter((other) => other !== play));
}
