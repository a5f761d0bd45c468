/*
 * Shows projects page by page, giving `PagedList` the card, the note for an empty list and the
 * words of the footer. The loader and the other list props come from the caller and are passed
 * through.
 */
import { EmptyView, LoadMoreFooter, PagedList, type PagedListProps } from '@/components/PagedList';
import type { RecruitProject } from '@/models/RecruitProject';

import { ProjectCard, type ProjectCardProps } from './ProjectCard';

const footerWords = { more: '上拉加载更多', loading: '加载中 ～', nomore: '暂无更多数据 ～' };

type ProjectListProps = Omit<PagedListProps<RecruitProject>, 'renderItem'> &
  Pick<ProjectCardProps, 'tagLength' | 'detailQuery'>;

export function ProjectList({ tagLength, detailQuery, ...list }: ProjectListProps) {
  const { data, loadingType } = list.loader;
  // Props after the spread win over the caller's, so `pullDown` stays off. The position keeps keys
  // unique when an id comes twice: '501-0' and '501-7'. The footer needs rows, so it does not
  // appear beside the empty note.
  return (
    <PagedList
      {...list}
      pullDown={false}
      keyExtractor={({ id }, position) => `${id}-${position}`}
      renderItem={(project) => (
        <ProjectCard project={project} tagLength={tagLength} detailQuery={detailQuery} />
      )}
      empty={<EmptyView title="暂无数据 ～" bgColor="transparent" />}
      footer={data.length > 0 ? <LoadMoreFooter loadingType={loadingType} words={footerWords} /> : null}
    />
  );
}
