import { requestSubscribeMessage } from '@/platform/subscribeMessage';

const isAnyAccepted = (templateIds: readonly string[]) =>
  requestSubscribeMessage(templateIds).then(
    (reply) =>
      reply.errMsg === 'requestSubscribeMessage:ok' && templateIds.some((id) => reply[id] === 'accept'),
    () => false,
  );

/** Makes press handlers that first ask for leave to send the given messages, then act whatever the answer. */
export function usePushRequest({ templateIds }: { templateIds: readonly string[] }) {
  return (act: (accepted: boolean) => unknown) => () => void isAnyAccepted(templateIds).then(act);
}
