import { MedicalDataTabs } from '@/components/MedicalDataTabs';
import { SearchKind } from '@/models/SearchKind';
import { useQuery } from '@/platform/navigation';

import { ResultPage } from './box/ResultPage';
import { placeholderOf } from './box/searchKinds';
import { SearchResultTabs } from './results/SearchResultTabs';
import { SimilarQuestionList } from './results/SimilarQuestionList';

export default function SearchDetailPage() {
  const type = Number(useQuery<'/pages/search/search-detail'>().type);

  function renderResults(text: string) {
    if (type === SearchKind.questions) return <SimilarQuestionList text={text} />;
    if (type === SearchKind.documents) return <MedicalDataTabs isHideHeader text={text} />;
    return <SearchResultTabs text={text} />;
  }

  return <ResultPage placeholder={placeholderOf(type)} renderResults={renderResults} />;
}
