import { delay } from '@/base/delay';
import { isRecord } from '@/base/fields';
import { settings } from '@/base/settings';
import { Media } from '@/models/Media';
import { User } from '@/models/User';

import { downloadFromBackend } from '../download';
import { type Id, post } from '../operation';
import { type OnProgress, QiniuUploader, type StoredFile } from '../QiniuUploader';
import { type ApiResponse, attempt, fieldsOf, RequestFailure, rowsOf, succeeded } from '../response';

const TOKEN_LIFETIME = 3_600_000;

const REGISTRATION_TRIES = 3;
const NEXT_TRY_AFTER_MS = 2000;

export const getQiniuUploadToken = post('/api/1.0/upload-token');
/** Tells the backend of stored files; the response's rows are their media records. */
export const uploadQiniuKey = post('/api/1.0/upload-key', { keys: 'keys' });

/** Sends again once the member whose login has ended is back, who need not choose the file anew then. */
async function acrossLogins(send: () => Promise<ApiResponse>) {
  const response = await send();
  const hasEnded = !succeeded(response) && User.currentUser && !User.token;
  return hasEnded ? send() : response;
}

let cached = { token: '', fetchedAt: 0 };

/** When the backend refuses a new token, the former one gets its chance. */
async function uploadToken() {
  if (!cached.token || Date.now() - cached.fetchedAt >= TOKEN_LIFETIME) {
    const token = fieldsOf(await acrossLogins(getQiniuUploadToken)).text('token');
    if (token) cached = { token, fetchedAt: Date.now() };
  }
  return cached.token;
}

/** Returns a check that fails once the account has changed: nothing goes out in the name of the next member. */
function watchMember() {
  const uploader = User.currentUser?.id;
  return () => {
    if (User.currentUser?.id !== uploader) throw new RequestFailure('transfer');
  };
}

/** Stores a file without telling the backend. Like all uploads it fails with a `RequestFailure`. */
export async function qiniuUploadMedia(filePath: string, progress?: OnProgress) {
  const checkMember = watchMember();
  const options = { region: 'ECN', uptoken: await uploadToken(), shouldUseQiniuFileName: true } as const;
  const stored = await new Promise<StoredFile>((success, fail) =>
    QiniuUploader.upload({ filePath, options, progress, success, fail }),
  );
  checkMember();
  if (!stored.key) throw new RequestFailure('transfer');
  return stored;
}

/**
 * Stores and registers a file, and resolves with the whole response of the registration. Where that alone is lost it is
 * repeated, since storing may have taken minutes.
 */
export async function uploadMedicalData(filePath: string, progress?: OnProgress) {
  const checkMember = watchMember();
  const { key } = await qiniuUploadMedia(filePath, progress);
  let response: ApiResponse | undefined;
  for (let tries = 0; !response && tries < REGISTRATION_TRIES; tries++) {
    if (tries > 0) await delay(NEXT_TRY_AFTER_MS);
    checkMember();
    response = await attempt(acrossLogins(() => uploadQiniuKey({ keys: [key] })));
  }
  checkMember();
  if (!succeeded(response)) throw new RequestFailure('transfer');
  return response;
}

/** Stores and registers a picture or a video, and resolves with its record. */
export async function uploadOneImage(filePath: string, progress?: OnProgress) {
  const [json] = rowsOf(await uploadMedicalData(filePath, progress));
  if (!isRecord(json)) throw new RequestFailure('transfer');
  return Media.parseJson(json);
}

/** Stores a PDF and resolves with its public address. */
export async function uploadPDF(filePath: string) {
  const { key } = await qiniuUploadMedia(filePath);
  return `${settings.fileCdn}/${key}?attname=${key}.pdf`;
}

/** Downloads chosen wrong questions as a PDF. `wrong_ids` is a ready piece of query: "wis[]=11&wis[]=12". */
export const cratePDF = ({ wrong_ids, format }: { wrong_ids: string; format: Id }) =>
  downloadFromBackend(`/api/generate-pdf?${wrong_ids}&format=${format}`);
