import { fields } from '@/base/fields';
import { settings } from '@/base/settings';
import { CircleInfo } from '@/models/CircleInfo';
import type { Datum } from '@/models/Datum';
import { pageAddress } from '@/platform/navigation';
import { Api } from '@/services/api';
import { useLoaded } from '@/utils/loading/useLoaded';

import { namesGroup } from '../parts/documentCodes';

/** The app's scanner finds the page in this link, and any other scanner opens the document on the site. */
function posterLink(id: string) {
  const path = encodeURIComponent(pageAddress('/pages/clinic/medicalDetails', { id }));
  return `${settings.siteHost}?data=vesko://jump-page&path=${path}#/datum/${id}`;
}

/** The group that a document was uploaded into, and the QR code of its poster. */
export function useCircleAndCode(datum: Datum | undefined) {
  const circleId = datum && namesGroup(datum.topicType) ? datum.topicType : undefined;
  const circle = useLoaded(
    () => (circleId ? Api.requestTestRelatedConfig({ check_type: circleId }) : undefined),
    CircleInfo.parseJson,
    { key: circleId },
  );

  const { value: codeUrl, need: needCode } = useLoaded(
    () => datum && Api.generateCommonQr({ info: posterLink(datum.id) }),
    (data) => fields(data).text('url'),
    { key: datum?.id },
  );

  return { circle: circle.value?.title ? circle.value : undefined, codeUrl, needCode };
}
