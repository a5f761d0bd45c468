import { useEffect, useInsertionEffect, useState } from 'react';
import type { View } from 'react-native';

import { jpegAddress } from '@/base/imageAddress';
import { showImages } from '@/components/ImagePreview';
import type { Media } from '@/models/Media';
import { host } from '@/platform/host';
import { pickVideo } from '@/platform/media';
import { observed } from '@/platform/observed';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt } from '@/services/response';
import { pickPhotos } from '@/utils/media/photoAccess';

import type { MediaChange, PickedMedia } from './pickedMedia';

/** How many videos the phone is still handing over, for which it may need a minute: they are uploads under way. */
export const videosToCome = observed(0);

function countVideo() {
  videosToCome.set(videosToCome.get() + 1);
  return () => videosToCome.set(videosToCome.get() - 1);
}

export interface PickerProps extends MediaChange {
  onChange: (change: MediaChange) => void;
}

interface Manner {
  /** The path from which the video at this address is uploaded. */
  videoPath: (address: string) => string;
  /** Pictures or a video, never both. */
  eitherOr?: boolean;
}

export const asFileAddress = (address: string) => `file://${address.slice(address.indexOf(':') + 1)}`;

/** Picks, uploads, deletes and previews for a picker whose page holds the items. */
export function usePickedMedia({ images, video, onChange }: PickerProps, manner: Manner) {
  const [picker] = useState(() => createPicker(onChange, manner));
  useInsertionEffect(() => picker.follow(onChange, manner));
  useInsertionEffect(() => picker.hold({ images: images ?? [] }), [picker, images]);
  useInsertionEffect(() => picker.hold({ video }), [picker, video]);

  const [addVideo, isChoosing] = useSubmitOnce(picker.addVideo);
  // It ends after the redraw that gives the page the chosen video.
  useEffect(() => (isChoosing ? countVideo() : undefined), [isChoosing]);
  return { picker, addVideo };
}

export type Picker = ReturnType<typeof createPicker>;

const endedItem = (tempPath: string, media: Media | undefined): PickedMedia =>
  media?.url ? { ...media, contentType: media.type, tempPath } : { tempPath, failed: true };

function createPicker(onChange: PickerProps['onChange'], manner: Manner) {
  /** Ahead of the page's own state, so that uploads which end together build on each other. */
  let held: { images: readonly PickedMedia[]; video?: PickedMedia | null } = { images: [] };
  /** Percent by `tempPath`. Outside React, so that a report redraws its own cell alone. */
  const progress = observed<Readonly<Record<string, string | undefined>>>({});
  const thumbnails: (View | null)[] = [];

  function hold(change: MediaChange) {
    held = { ...held, ...change };
  }

  function report(change: MediaChange) {
    hold(change);
    onChange(change);
  }

  async function upload(tempPath: string, path: string, onEnd: (item: PickedMedia) => void) {
    const show = (percent?: string) => progress.set({ ...progress.get(), [tempPath]: percent });
    show(undefined);
    const media = await attempt(Api.uploadOneImage(path, (event) => show(event.progress.toFixed(2))));
    onEnd(endedItem(tempPath, media));
  }

  function finishImage(ended: PickedMedia) {
    // The same photo may have been picked before, and that upload stands.
    const isReplaced = (item: PickedMedia) => item.tempPath === ended.tempPath && !(ended.failed && item.url);
    report({ images: held.images.map((item) => (isReplaced(item) ? ended : item)) });
  }

  function finishVideo(ended: PickedMedia) {
    if (held.video?.tempPath !== ended.tempPath) return;
    report({ video: ended.failed ? ended : { ...ended, thumUrl: ended.thumbUrl } });
  }

  return {
    progress,
    hold,
    follow(newestOnChange: PickerProps['onChange'], newestManner: Manner) {
      onChange = newestOnChange;
      manner = newestManner;
    },
    noteThumbnail(index: number, view: View | null) {
      thumbnails[index] = view;
    },

    async addImages() {
      const paths = await pickPhotos();
      if (paths.length === 0 || (manner.eitherOr && held.video)) return;
      for (const path of paths) void upload(path, path, finishImage);
      report({ images: [...held.images, ...paths.map((tempPath) => ({ tempPath }))] });
    },
    async addVideo(this: void) {
      const tempPath = await pickVideo();
      if (!tempPath || (manner.eitherOr && held.images.length > 0)) return;
      void upload(tempPath, manner.videoPath(tempPath), finishVideo);
      report({ video: { tempPath } });
    },

    removeImage: (index: number) => report({ images: held.images.filter((_, other) => other !== index) }),
    removeVideo: () => report({ video: null }),

    preview(index: number) {
      const shown = held.images.map(({ url, tempPath = '' }) =>
        url ? { forViewer: url, forHost: jpegAddress(url) } : tempPath,
      );
      // The app's own viewer gets the tapped picture alone.
      if (host.offers('previewImages')) void showImages(shown, index, thumbnails);
      else void showImages(shown.slice(index, index + 1));
    },
  };
}
