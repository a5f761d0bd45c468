import { CircleListType } from '@/models/CircleStation';
import { readDepartments } from '@/models/Department';
import { withLoading } from '@/platform/dialogs';
import { VE } from '@/platform/storage';
import { Api } from '@/services/api';
import { attempt, rowsOf } from '@/services/response';

/** Loads the departments under the loading overlay; the list is empty after a refusal or failure. */
export async function askForDepartments(overlayText?: string) {
  const request = attempt(Api.queryCircleConfig({ type: CircleListType.departments }));
  return readDepartments(rowsOf(await withLoading(request, { text: overlayText })));
}

/** The departments as the server first listed them on this phone. */
export async function keptDepartments(storageKey: string) {
  const stored = readDepartments(await VE.getStorage(storageKey));
  if (stored.length > 0) return stored;

  const records = await askForDepartments('加载中...');
  if (records.length > 0) VE.setStorageSync(storageKey, records);
  return records;
}
