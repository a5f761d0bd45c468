import { formatNumber } from '@/base/number';
import { plainDate } from '@/base/time';
import { files } from '@/platform/files';
import type { HttpRequest, HttpResponse } from '@/platform/http';
import { VE } from '@/platform/storage';

const SWITCH_KEY = 'RN_NETWORK_LOG_TOGGLE';
const RULE = '----------';

const secretsInResponses = ['token', 'sig', 'apple_user_id', 'identity_no'];

/** The first two in the query of an address, such as that of a paid document's download. */
const SECRET_IN_ADDRESS = /([?&](?:token|sig)=)[^&#\s"]*/g;

/** By path, because `code` is an SMS code here and a harmless invitation code there. */
const secretInRequest: Readonly<Record<string, string>> = {
  '/api/1.0/app/phone-login': 'code',
  '/api/1.0/app/only-phone-login': 'code',
  '/api/1.0/wallet/withdraw': 'code',
  '/api/1.0/identity-auth/notify': 'code',
  '/api/1.0/identity-auth/valid': 'cert_no',
  '/api/1.0/receipts/valid': 'receipts',
};

/** Unknown until the stored switch has been read; a choice made meanwhile wins. */
let isOn: boolean | undefined;
void VE.getStorage(SWITCH_KEY).then((stored) => (isOn ??= stored === 'on'));

export const isLogOn = () => isOn === true;

export const logDir = () => `${files.cacheDirectory}network_logs/`;

export function turnOnLog() {
  isOn = true;
  VE.setStorageSync(SWITCH_KEY, 'on');
}

/** Also deletes all that has been logged. */
export function turnOffLog() {
  isOn = false;
  VE.setStorageSync(SWITCH_KEY, 'off');
  files.deleteDirectory(logDir()).catch(() => {});
}

/** Like "2024-3-7/09-05-03-7--api-1.0-post-detail.txt". */
function fileName(path: string, now: Date) {
  const clock = [now.getHours(), now.getMinutes(), now.getSeconds()].map(formatNumber);
  return `${plainDate(now)}/${[...clock, now.getMilliseconds(), path.replaceAll('/', '-')].join('-')}.txt`;
}

const withoutSignature = (text: string) => text.replace(SECRET_IN_ADDRESS, '$1');

const jsonWithout = (secrets: readonly (string | undefined)[], value: unknown) =>
  JSON.stringify(value, (key, inner: unknown) => {
    if (secrets.includes(key)) return '';
    return typeof inner === 'string' ? withoutSignature(inner) : inner;
  });

async function writeBlock(path: string, sent: HttpRequest, response: HttpResponse) {
  const request = { ...sent, header: { ...sent.header, Authorization: undefined }, api: path };
  const lines = [
    RULE,
    `request: ${jsonWithout([secretInRequest[path]], request)}`,
    RULE,
    `response: ${jsonWithout(secretsInResponses, response)}`,
    RULE,
  ];
  await files.writeText(logDir() + fileName(withoutSignature(path), new Date()), `${lines.join('\n')}\n`);
}

/** One file for each answered request, while the log is on. The request never learns of a failure here. */
export function logExchange(path: string, sent: HttpRequest, response: HttpResponse) {
  if (isOn) writeBlock(path, sent, response).catch(() => {});
}
