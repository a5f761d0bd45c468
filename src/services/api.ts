import { msgCountUpdated } from '@/models/unreadCounts';
import { defineEvent } from '@/platform/events';

import { isLogOn, logDir, turnOffLog, turnOnLog } from './networkLog';
import * as accounts from './operations/accounts';
import * as articles from './operations/articles';
import * as circles from './operations/circles';
import * as configuration from './operations/configuration';
import * as courses from './operations/courses';
import * as diseases from './operations/diseases';
import * as documents from './operations/documents';
import * as feeds from './operations/feeds';
import * as messages from './operations/messages';
import * as moderation from './operations/moderation';
import * as people from './operations/people';
import * as posts from './operations/posts';
import * as profile from './operations/profile';
import * as questions from './operations/questions';
import * as quizGame from './operations/quizGame';
import * as recruitment from './operations/recruitment';
import * as search from './operations/search';
import * as sharing from './operations/sharing';
import * as testBank from './operations/testBank';
import * as topics from './operations/topics';
import * as uploads from './operations/uploads';
import * as wallet from './operations/wallet';
import { loginSuccess, releaseParked, request } from './request';
import { appLogin, switchAccountLogin } from './session';

/** The backend's operations. Each resolves with the response whatever its `code`; `./response` reads it. */
export const Api = {
  ...accounts,
  ...articles,
  ...circles,
  ...configuration,
  ...courses,
  ...diseases,
  ...documents,
  ...feeds,
  ...messages,
  ...moderation,
  ...people,
  ...posts,
  ...profile,
  ...questions,
  ...quizGame,
  ...recruitment,
  ...search,
  ...sharing,
  ...testBank,
  ...topics,
  ...uploads,
  ...wallet,

  appLogin,
  switchAccountLogin,
  request,
  releaseParked,
  isLogOn,
  logDir,
  turnOffLog,
  turnOnLog,

  event: {
    loginSuccess,
    globalConfigUpdated: defineEvent('globalConfigUpdated'),
    msgCountUpdated,
    officialStatusUpdated: defineEvent('officialStatusUpdated'),
    feedbackListUpdated: defineEvent('feedbackListUpdated'),
  },
};
