import { actionSheet } from '@/platform/dialogs';
import { open, type QueryValues } from '@/platform/navigation';

/** Asks whether the post is to have pictures or a video, and opens the general composer for that. */
export async function chooseMediumAndCompose(
  query: QueryValues<'/pages/create/index'>,
  beforeOpening?: () => void,
) {
  const medium = await actionSheet([
    { label: '图文', type: 0 },
    { label: '视频', type: 1 },
  ]);
  if (!medium) return;
  beforeOpening?.();
  open('/pages/create/index', { ...query, type: medium.type });
}
