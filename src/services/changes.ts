import { User } from '@/models/User';
import { toastUnlessTold } from '@/platform/dialogs';
import { type HttpRequest, RequestFailure } from '@/platform/http';
import { askFrontPageAgain, frontPageKey } from '@/platform/navigation';

import { request } from './request';
import { type ApiResponse, refusalWords, succeeded } from './response';

/**
 * Sends what a tap has asked for. The member is told when the server does not do it: in the words that the page shows at
 * once, or else in the server's. Whoever has logged in meanwhile is told nothing.
 */
export function sendAsked(sent: HttpRequest): Promise<ApiResponse> {
  const asker = User.currentUser?.id;
  const tell = (response?: ApiResponse) => {
    if (User.currentUser?.id === asker) toastUnlessTold(refusalWords(response));
  };
  const answer = request(sent);
  answer.then(
    (response) => succeeded(response) || tell(response),
    (error) => error instanceof RequestFailure && tell(),
  );
  return answer;
}

let changes = 0;
let widerChanges = 0;

/** Grows with every change of the member's: whatever was loaded before the newest may be out of date. */
export const changeCount = () => changes;

/** Leaves out those made with `changeOne`: for what no comment, collection or follow can touch. */
export const widerChangeCount = () => widerChanges;

/**
 * For a change that the server has heard of in another way, such as a payment. The page in front asks anew at once, unless
 * it is the one with the key `madeOn`, which shows the change itself.
 */
export function noteChange(madeOn?: string, isWide = true) {
  changes++;
  if (isWide) widerChanges++;
  if (madeOn !== frontPageKey()) askFrontPageAgain();
}

export async function sendChange(sent: HttpRequest, isWide?: boolean) {
  const madeOn = frontPageKey();
  let isRefused = false;
  try {
    const response = await sendAsked(sent);
    isRefused = !succeeded(response) && response.statusCode < 500;
    return response;
  } finally {
    // A response that is lost, or that a gateway has given up waiting for, may have been that of a success.
    if (!isRefused) noteChange(madeOn, isWide);
  }
}
