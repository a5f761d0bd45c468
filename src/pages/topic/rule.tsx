import { PageScroll, useQuery } from '@/platform/navigation';

import { Poster, PosterBar } from './parts/Poster';

/** The whole poster of a campaign, which holds its rules. */
export default function TopicRulePage() {
  const { url = '' } = useQuery<'/pages/topic/rule'>();
  return (
    <>
      <PosterBar />
      <PageScroll>
        <Poster url={url} />
      </PageScroll>
    </>
  );
}
