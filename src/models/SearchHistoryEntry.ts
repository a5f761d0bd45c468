import { fields } from '@/base/fields';

import { record } from './record';

/** One of the member's past searches. */
export class SearchHistoryEntry extends record((from) => ({
  id: from.text('id'),
  text: fields(from.raw('extra')).text('search_content'),
})) {
  static parseJson = (json: unknown) => new SearchHistoryEntry(json);
}
