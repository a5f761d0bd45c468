/** `errMsg` says whether the member could be asked; each template id maps to what they chose. */
export type SubscribeAnswer = Readonly<Record<string, string | undefined>>;

/** Asks for leave to send subscription messages. Neither host app has such messages, so nobody is asked. */
export const requestSubscribeMessage = (_templateIds: readonly string[]): Promise<SubscribeAnswer> =>
  Promise.resolve({ errMsg: 'requestSubscribeMessage:fail' });
