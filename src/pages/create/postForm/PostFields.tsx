/*
 * Draws the writing part of a post form: the text box, a title box above it for an experience,
 * then the attachments and the page's own sections. It keeps none of the written values itself.
 * They and their setters come from the `form` that `usePostForm` returns, so the page calling that
 * hook sees the same title, text and media.
 */
import { type ReactNode, useDeferredValue } from 'react';

import { ComposerSection, TextBox, TitleBox } from '@/components/Composer';
import { TypedMediaPicker } from '@/components/MediaPicker';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Chip } from '@/ui/Chip';
import { Text } from '@/ui/Text';

import type { PostForm } from './usePostForm';

/** `children` are the page's own sections, below the attachments. */
export function PostFields({ form, children }: { form: PostForm; children: ReactNode }) {
  const { kind, title, setTitle, content, setContent, picked, changePicked } = form;
  // A page slides in only once it is drawn, so all below the text is drawn while it slides.
  const hasOpened = useDeferredValue(true, false);
  return (
    <>
      {kind === 'experience' && <TitleBox placeholder="经验标题" value={title} onChangeText={setTitle} />}
      <TextBox placeholder="记录学习工作..." value={content} onChangeText={setContent} />
      {hasOpened && <Attachments kind={kind} picked={picked} changePicked={changePicked} />}
      {hasOpened && children}
    </>
  );
}

/**
 * An activity gets the same picker type as a post, 2, but not the line about choosing between
 * pictures and video.
 */
function Attachments({ kind, picked, changePicked }: Pick<PostForm, 'kind' | 'picked' | 'changePicked'>) {
  return (
    <ComposerSection>
      {kind === 'post' && (
        <Text variant="meta" color="meta">
          图片、视频 二选一
        </Text>
      )}
      <TypedMediaPicker type={kind === 'experience' ? 0 : 2} {...picked} onChange={changePicked} />
      <Chip title="@ 提醒谁看" onPress={() => open('/pages/create/select-user')} style={styles.mention} />
    </ComposerSection>
  );
}

const styles = createStyles({
  mention: { alignSelf: 'flex-start', marginTop: 4 },
});
