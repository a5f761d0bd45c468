import { useState } from 'react';

import { appObject } from '@/platform/appObject';
import { useShow } from '@/platform/navigation';

declare module '@/platform/appObject' {
  interface AppObject {
    /** The knowledge category that a chooser has left for the composer; -1 once it has been taken. */
    knowledge_selectType?: number;
    knowledge_selectNmae?: string;
    knowledge_selectTypeName?: string;
  }
}

function takeCategory() {
  const { knowledge_selectType: tag = -1, knowledge_selectNmae: name = '' } = appObject;
  if (tag < 0) return undefined;
  appObject.knowledge_selectType = -1;
  appObject.knowledge_selectTypeName = '';
  return { tag, name };
}

/** The category of a knowledge post, once one has been handed back. */
export function useCategory() {
  const [category, setCategory] = useState<ReturnType<typeof takeCategory>>();
  useShow(() => {
    const taken = takeCategory();
    if (taken) setCategory(taken);
  });
  return category;
}
