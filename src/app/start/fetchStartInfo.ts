import { delay } from '@/base/delay';
import { GlobalConfig } from '@/models/GlobalConfig';
import { User } from '@/models/User';
import { appObject } from '@/platform/appObject';
import { currentPage } from '@/platform/navigation';
import { deviceDescription } from '@/platform/systemInfo';
import { Api } from '@/services/api';
import { attempt, dataOf, envelope, succeeded } from '@/services/response';
import { requestMsgCount } from '@/utils/notifications/msgCount';
import { fetchFeedbackReasons } from '@/utils/startInfo';

const CRAWLER_SCENE = '1129';
/** The first page's own requests go first. */
const HEAD_START_MS = 100;

/** Sends nothing without a token, or once the configuration has come. */
export async function fetchGlobalConfig() {
  await User.ready;
  if (!User.token || appObject.globalConfig) return;
  const { scene = '' } = currentPage().query;
  const isSpider = scene === CRAWLER_SCENE ? '1' : '0';
  const response = await attempt(Api.globalConfig({ device: deviceDescription(), scene, isSpider }));
  if (!succeeded(response)) return;
  appObject.globalConfig = GlobalConfig.parseJson(dataOf(response));
  Api.event.globalConfigUpdated.tell();
}

async function fetchOfficialStatus() {
  const response = await attempt(Api.officialStatus());
  if (!response) return;
  appObject.officialStatus = envelope(response).data;
  Api.event.officialStatusUpdated.tell();
}

/** Fills the app object. Without a token there is no configuration, and the rest waits for the login. */
export async function fetchStartInfo() {
  const config = fetchGlobalConfig();
  await delay(HEAD_START_MS);
  await Promise.all([config, fetchOfficialStatus(), fetchFeedbackReasons(), requestMsgCount()]);
}
