import { settings } from '@/base/settings';
import { Pathway } from '@/models/Guideline';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';
import { downloadLists } from '@/utils/documents/downloadLists';

import { GuideDetails, type GuideKind } from './guides/GuideDetails';
import { collectToggle } from './parts/collectToggle';

const pathway: GuideKind = {
  Record: Pathway,
  details: Api.pathDetails,
  collect: collectToggle(Api.pathCollectPost, Api.cancelPathCollect),
  mail: Api.pathEmailsPost,
  shareTexts: '3',
  sharedAs: 'pathDetails',
  downloads: downloadLists.pathways,
};

export default function PathwayPage() {
  const { id } = useQuery<'/pages/clinic/pathDetails'>();
  return <GuideDetails kind={pathway} id={id || settings.defaultLibraryIds.pathway} />;
}
