import { settings } from '@/base/settings';
import { Guideline } from '@/models/Guideline';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { downloadLists } from '@/utils/documents/downloadLists';

import { GuideDetails, type GuideKind } from './guides/GuideDetails';
import { collectToggle } from './parts/collectToggle';

const guideline: GuideKind = {
  Record: Guideline,
  details: Api.guideDetails,
  collect: collectToggle(Api.guideCollectPost, Api.cancelGuideCollect),
  mail: Api.guideEmailsPost,
  shareTexts: '2',
  sharedAs: 'guideDetails',
  downloads: downloadLists.guidelines,
};

export default function GuidelinePage() {
  const { id } = useQuery<'/pages/clinic/guideDetails'>();
  return <GuideDetails kind={guideline} id={id || settings.defaultLibraryIds.guideline} />;
}
