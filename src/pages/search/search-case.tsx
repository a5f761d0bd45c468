import { PostList } from '@/components/PostList';

import { ResultPage } from './box/ResultPage';
import { SearchHomeType, useFoundPosts } from './results/searchLoaders';
import { singleSearchList } from './results/singleSearchList';

export default function SearchCasePage() {
  return (
    <ResultPage placeholder="搜病例" renderResults={(text) => <CaseSearchList searchContent={text} />} />
  );
}

function CaseSearchList({ searchContent }: { searchContent: string }) {
  const cases = useFoundPosts(SearchHomeType.cases, searchContent);
  return <PostList {...singleSearchList(searchContent)} loader={cases} />;
}
