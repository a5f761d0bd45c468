import { useState } from 'react';

import { fields } from '@/base/fields';
import { useOpen, useShow } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, envelope } from '@/services/response';

/** The server's title and picture for a mini-program card. Until they have come: an empty title and no picture. */
export function useShareContent(
  subject: Parameters<typeof Api.sharImageAndContent>[0],
  { everyShow = false } = {},
) {
  const [content, setContent] = useState<{ title: string; thumbImageUrl?: string }>({ title: '' });

  async function load() {
    // This operation succeeds with any code but 0.
    const { code, data } = envelope(await attempt(Api.sharImageAndContent(subject)));
    const from = fields(code === 0 ? undefined : data);
    if (from.isMissing) return;
    const image = from.text('image');
    setContent({ title: from.text('text'), ...(image && { thumbImageUrl: image }) });
  }
  useOpen(() => everyShow || load());
  useShow(() => everyShow && load());

  return content;
}
