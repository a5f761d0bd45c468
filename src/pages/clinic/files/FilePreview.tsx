import { useState } from 'react';

import { isWebAddress } from '@/base/webAddress';
import { NavigationBar } from '@/components/NavigationBar';
import { useOpen } from '@/platform/navigation';
import { DocumentView } from '@/ui/DocumentView';
import { downloadLists } from '@/utils/documents/downloadLists';

import { pickedAt } from './pickDocument';

async function isDownloaded(path: string) {
  const lists = await Promise.all(Object.values(downloadLists).map((list) => list.read()));
  return !!path && lists.flat().some((copy) => copy.tempFilePath === path);
}

/** A whole page. Its `url` may come from a link, so of the phone's files it shows only a downloaded or picked one. */
export function FilePreview({ title, url }: { title: string; url: string }) {
  const [mayShow, setMayShow] = useState(isWebAddress(url) || !!pickedAt(url));
  useOpen(async () => {
    if (!mayShow) setMayShow(await isDownloaded(url));
  });

  return (
    <>
      <NavigationBar title={title} />
      {mayShow && <DocumentView address={url} />}
    </>
  );
}
