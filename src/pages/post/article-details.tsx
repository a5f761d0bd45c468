import { useRef } from 'react';
import { View } from 'react-native';

import { settings } from '@/base/settings';
import { space } from '@/base/tokens';
import { ArticleMain } from '@/components/ArticleMain';
import { NavigationBar } from '@/components/NavigationBar';
import type { Article } from '@/models/Article';
import { host, type ShareOptions } from '@/platform/host';
import { pageAddress, useQuery } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { toggleArticleCollect, toggleArticleLike } from '@/utils/posts/postActions';
import { useUnderReview } from '@/utils/storeVersion';

import { ArticleText } from './article/ArticleText';
import { useArticle } from './article/useArticle';
import { CommentInput } from './comments/CommentInput';
import { CommentWrapper } from './comments/CommentWrapper';
import { useCommentBus, writeComment } from './comments/thread/commentBus';
import type { CommentListHandle } from './comments/thread/CommentList';
import { Admirers } from './detail/Admirers';
import { CollectTool, DetailBar, LikeTool, Tool } from './detail/DetailBar';
import { Section } from './detail/Section';
import { useAdmirers } from './detail/useAdmirers';
import { useRewardSheet } from './detail/useRewardSheet';

const ROOM_BELOW = 70;

const shareCard = (id: string, article: Article | undefined): ShareOptions => ({
  title: article?.title ?? '',
  path: pageAddress('/pages/tabbar/home', { type: 'article', id }),
  ...(article?.face.url && { thumbImageUrl: article.face.url }),
});

export default function ArticlePage() {
  const id = useQuery<'/pages/post/article-details'>().id || settings.defaultIds.article;
  const { article, related } = useArticle(id);
  const offersReward = !useUnderReview();
  const admirers = useAdmirers(article);
  const [reward, rewardSheet] = useRewardSheet(article, { type: '1', onPaid: admirers.reload });
  const bus = useCommentBus();
  const comments = useRef<CommentListHandle>(null);
  const shareOptions = shareCard(id, article);

  return (
    <>
      <NavigationBar title="详情页" showShare shareOptions={shareOptions} />
      {article && (
        <>
          <CommentWrapper
            ref={comments}
            pid={article.id}
            type="4"
            eventCenter={bus}
            emptyStyle="big"
            roomBelow={ROOM_BELOW}
            header={
              <>
                <ArticleText article={article} />
                <Thanks
                  article={article}
                  onShare={() => host.wechatShareMiniApp(shareOptions)}
                  onReward={offersReward ? reward : undefined}
                />
                <Admirers admirers={admirers} heading="赞赏文章" deed="赞赏了文章" />
                {related.length > 0 && (
                  <Section heading="推荐">
                    {related.map((other) => (
                      <ArticleMain key={other.id} post={other} isUnTitleWeight />
                    ))}
                  </Section>
                )}
              </>
            }
          />
          <DetailBar prompt="写评论" pencil onWrite={() => writeComment(bus)}>
            <Tool label="评论" icon="chat-circle" onPress={() => comments.current?.scrollToComments()} />
            <LikeTool
              isOn={article.isLiked}
              count={article.likeCount}
              onPress={() => toggleArticleLike(article)}
            />
            <CollectTool isOn={article.isCollected} onPress={() => toggleArticleCollect(article)} />
          </DetailBar>
          <CommentInput pid={article.id} type="4" eventCenter={bus} />
        </>
      )}
      {rewardSheet}
    </>
  );
}

interface ThanksProps {
  article: Article;
  onShare: () => void;
  onReward?: () => void;
}

const outlined = { kind: 'quiet', size: 36 } as const;
const liked = { title: '已赞', icon: 'thumbs-up-fill', kind: 'outline' } as const;
const unliked = { title: '赞', icon: 'thumbs-up' } as const;

function Thanks({ article, onShare, onReward }: ThanksProps) {
  return (
    <View style={styles.thanks}>
      <Button
        {...outlined}
        {...(article.isLiked ? liked : unliked)}
        onPress={() => toggleArticleLike(article)}
        style={styles.button}
      />
      <Button {...outlined} title="分享" icon="share-fat" onPress={onShare} style={styles.button} />
      {onReward && (
        <Button {...outlined} title="赞赏" icon="hand-heart" onPress={onReward} style={styles.button} />
      )}
    </View>
  );
}

const styles = createStyles({
  thanks: { flexDirection: 'row', gap: 10, marginTop: 14, marginBottom: 16, marginHorizontal: space.gutter },
  button: { flex: 1, paddingHorizontal: 0 },
});
