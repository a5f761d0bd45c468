import type { Datum } from '@/models/Datum';
import { Api } from '@/services/api';
import type { ApiResponse } from '@/services/response';
import type { Toggle } from '@/utils/posts/toggleAtOnce';

type Operation = (args: { id: string }) => Promise<ApiResponse>;

export const collectToggle = (collect: Operation, uncollect: Operation): Toggle<Datum> => ({
  name: 'collect',
  isOn: (datum) => datum.isCollected,
  turn: (datum, on) => datum.with({ isCollected: on }),
  send: ({ id }, on) => (on ? collect : uncollect)({ id }),
});

export const documentCollect = collectToggle(Api.collectSource, Api.cancelCollectSource);
