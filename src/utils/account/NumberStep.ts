/** The `type` of the pages for a number and its code: the login that they complete, which decides what follows. */
export const NumberStep = { wechat: '1', weapp: '2', phoneOrApple: '3' } as const;

export type NumberStep = (typeof NumberStep)[keyof typeof NumberStep];
