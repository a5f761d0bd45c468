import { defineEvent } from '@/platform/events';

/** The edit of an uploaded document has been saved. */
export const updateDownLoadMedicalData = defineEvent<{ isRefresh: 1 }>('updateDownLoadMedicalData');
