import { asText } from '@/base/fields';
import { settings } from '@/base/settings';
import { canOpenExternal, openExternal } from '@/platform/linking';
import type { Page } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, dataOf } from '@/services/response';

export const ADD_OPERATOR = '添加专属运营人员完成认证';

/** Takes the doctor to the mini-program's page on which an operator is added, unless `page` has been left by then. */
export async function openOperatorContact(page: Page) {
  const contactPage = encodeURIComponent(`${settings.siteHost}/#/recruit/contact`);
  const response = await attempt(
    Api.miniAppScheme({ path: 'pages/tabbar/home', query: `type=web&url=${contactPage}` }),
  );
  const link = asText(dataOf(response));
  if (link && (await canOpenExternal(link)) && page.isOnTop()) void openExternal(link);
  return response;
}
