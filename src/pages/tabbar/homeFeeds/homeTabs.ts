/** The server is asked for its tabs, but these are shown whatever it says. A push names one by its `type`. */
export const HOME_TABS = [{ title: '关注', type: '8' }, { title: '推荐', type: '0' }, { title: '问答' }];

/** Their positions. */
export const HomeTab = { follow: 0, recommend: 1, questions: 2 } as const;
