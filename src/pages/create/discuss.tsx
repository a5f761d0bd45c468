/*
 * Composes an entry for a case's discussion and submits it as a comment. Text and pictures live in
 * the page's state, and `usePublish` gets the rules, the sending and the steps that follow. Once
 * accepted, the entry is announced to the screens that listen, and then the page closes.
 */
import { useState } from 'react';

import { ComposerFrame, ComposerSection, needsText, TextBox, usePublish } from '@/components/Composer';
import { type PickedMedia, TypedMediaPicker } from '@/components/MediaPicker';
import { commentsCounted, commentTabChange, refreshCommentList } from '@/models/Comment';
import { toast } from '@/platform/dialogs';
import { back, useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';

const DISCUSSION = '4';
const NEWEST_FIRST = '1';

/** An entry in a case's discussion. The case's page then shows the newest first. */
export default function DiscussPage() {
  const { id: postId = '', sort } = useQuery<'/pages/create/discuss'>();
  const [content, setContent] = useState('');
  const [pictures, setPictures] = useState<readonly PickedMedia[]>([]);

  const { frame } = usePublish({
    hasWork: content !== '' || pictures.length > 0,
    // Pictures count as work in `hasWork`, but the rule looks at the text alone.
    rules: () => [needsText(content)],
    media: pictures,
    send: () =>
      Api.submitComment({ postId, content, type: DISCUSSION, media_id_list: pictures.map(({ id }) => id) }),
    // If the case's page already sorts by newest, its list is reloaded from page 1. With another
    // `sort`, or none, it is told to switch to that tab instead.
    onAccepted() {
      commentsCounted.tell({ postId, by: 1 });
      if (sort === NEWEST_FIRST) refreshCommentList.tell({ page: 1 });
      else commentTabChange.tell(NEWEST_FIRST);
    },
    // The toast comes first and the page stays for a second before going back.
    async leave(stay) {
      toast('发布成功');
      await stay(1000);
      back();
    },
  });

  return (
    <ComposerFrame title="参与讨论" bounces={false} {...frame}>
      <TextBox placeholder="输入您想讨论的内容..." value={content} onChangeText={setContent} />
      <ComposerSection>
        <TypedMediaPicker
          isHideSubText
          images={pictures}
          onChange={({ images }) => images && setPictures(images)}
        />
      </ComposerSection>
    </ComposerFrame>
  );
}
