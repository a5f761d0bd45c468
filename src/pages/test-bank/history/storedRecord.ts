import { fields } from '@/base/fields';
import type { DailyRecord } from '@/models/DailyRecord';
import type { TeamTestRecord } from '@/models/TeamTestRecord';
import { User } from '@/models/User';
import { open } from '@/platform/navigation';
import { VE } from '@/platform/storage';

import { EARLIER_REPORT, ReportType } from '../reports/ReportType';

// A record reaches its report through the device store, where the report's own QR code finds it again.

const KEY = 'daily-record-item';

export function openRecord(record: DailyRecord | TeamTestRecord, kind?: { isTeam: 0 | 1 }) {
  VE.setStorageSync(KEY, record);
  const chapterId = 'tagId' in record ? record.tagId : record.chapterId;
  open('/pages/test-bank/smart-test-result', {
    reportType: ReportType.daily,
    pageType: EARLIER_REPORT,
    ...kind,
    chapterId,
  });
}

/** The fields of the record opened last; `undefined` when that is of another test or of another member. */
export async function storedRecordOf(chapterId: string) {
  const from = fields(await VE.getStorage(KEY));
  const isOfTest = [from.text('tagId'), from.text('chapterId')].includes(chapterId);
  // A team record names no member.
  const isOwn = ['', User.currentUser?.id].includes(from.text('userId'));
  return isOfTest && isOwn ? from : undefined;
}
