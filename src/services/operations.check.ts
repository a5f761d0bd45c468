// Never run. The type check fails as soon as one of these calls compiles.

import { Api } from './api';

export const callsWithoutWhatTheServerNeeds = () => [
  // @ts-expect-error: no post is named.
  Api.deleteMinePost(),
  // @ts-expect-error: nor here, where every other argument has a default.
  Api.postDetails({}),
  // @ts-expect-error: no page is named, in an operation that builds its payload itself.
  Api.chapterTab({ kcTabId: 1 }),
];
