/*
 * Holds the title, text and media of one post form and derives the rest from them on each render:
 * the rules to check before sending, whether there is work to lose, and the request. Circle and
 * activity are not part of it.
 */
import { useState } from 'react';

import { needsText, type Rule, useMentions } from '@/components/Composer';
import { allMedia, type MediaChange, mediaReferences } from '@/components/MediaPicker';
import { PostType } from '@/models/PostType';
import type { Topic } from '@/models/Topic';

export type PostKind = 'post' | 'experience' | 'activity';

const POST_TYPE = { post: PostType.plain, experience: PostType.experience, activity: PostType.plain };

export type PostForm = ReturnType<typeof usePostForm>;

/** What the member writes and picks for a post or an experience, with its rules and its part of the request. */
export function usePostForm(kind: PostKind) {
  const [title, setTitle] = useState('');
  const [content, setContent] = useState('');
  const [picked, setPicked] = useState<MediaChange>({});
  // Appends through an updater, so mentions arriving in quick succession build on each other's
  // text.
  const mentionedIn = useMentions((mention) => setContent((text) => text + mention));
  const isExperience = kind === 'experience';
  const media = allMedia(picked);

  const rules: Rule[] = [
    { fails: isExperience && title === '', dialog: '请输入标题' },
    needsText(content),
    { fails: !isExperience && media.length === 0, dialog: '请上传图片或视频' },
  ];

  return {
    kind,
    heading: isExperience ? '发经验' : '发动态',
    title,
    setTitle,
    content,
    setContent,
    picked,
    // Merges, so a change that names only some of the media fields leaves the others as they were.
    changePicked: (change: MediaChange) => setPicked((before) => ({ ...before, ...change })),
    media,
    hasWork: title !== '' || content !== '' || media.length > 0,
    rules,
    // Topics without an id are dropped. Mentions are worked out from the text as it stands when
    // the request is made.
    request: (topics: readonly Topic[]) => ({
      title,
      content,
      medias: mediaReferences(media),
      type: POST_TYPE[kind],
      topics: topics.map(({ id }) => id).filter(Boolean),
      at_users: mentionedIn(content),
    }),
  };
}
