import { Api } from '@/services/api';
import { attempt } from '@/services/response';

export const EventStatistics = {
  type: {
    /** A card of the recommend feed was opened. */
    RECOMMEND_INDEX: 7,
    /** A card of one of the two question-and-answer feeds was opened. */
    RECOMMEND_QA_INDEX: 10,
    RECOMMEND_Q_INDEX: 11,
    /** The channel that a new anonymous account came from. */
    UPDATE_STATISTICS: 12,
  },

  /** Nobody needs to wait for it: an event that does not arrive is lost. */
  eventStore: (payload: Parameters<typeof Api.eventStore>[0]) => attempt(Api.eventStore(payload)),
} as const;
