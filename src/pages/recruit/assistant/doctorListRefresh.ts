import { defineEvent } from '@/platform/events';

/** An operator has approved or rejected a doctor. */
export const doctorListRefresh = defineEvent('dr list refresh');
