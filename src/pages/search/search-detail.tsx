import { MedicalDataTabs } from '@/components/MedicalDataTabs';
import { useQuery } from '@/platform/navigation';

import { ResultPage } from './box/ResultPage';
import { placeholderOf, SEARCH_TYPE } from './box/searchKinds';
import { SearchResultTabs } from './results/SearchResultTabs';
import { SimilarQuestionList } from './results/SimilarQuestionList';

export default function SearchDetailPage() {
  const { type = SEARCH_TYPE.INDEX } = useQuery<'/pages/search/search-detail'>();

  function renderResults(text: string) {
    if (type === SEARCH_TYPE.QUESTION) return <SimilarQuestionList text={text} />;
    if (type === SEARCH_TYPE.SOURCE) return <MedicalDataTabs isHideHeader text={text} />;
    return <SearchResultTabs text={text} />;
  }

  return <ResultPage placeholder={placeholderOf(type)} renderResults={renderResults} />;
}
