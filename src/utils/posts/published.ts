import { defineEvent } from '@/platform/events';

// What the composers leave behind for the pages that show their work.

declare module '@/platform/appObject' {
  interface AppObject {
    /** A post has been published since an older circle or station home last opened a composer for a check-in. */
    cretaedSuccess?: boolean;
    /** "1" after a question, "0" after another post. While it is set, the home tab reloads at each show. */
    tabIndex?: string;
    /** The tab that the anonymous board selects when it next shows. */
    debunkTabIndex?: number;
    /** 1 after a post about a disease or a medicine. */
    isJustNowCreateIllnessPost?: number;
  }
}

/** The member leaves the finished page for the home tab, which then shows the feed at this position. */
export const homeCreateFinished = defineEvent<number>('home-create-finished');
