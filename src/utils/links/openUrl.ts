import { open } from '@/platform/navigation';

/** Shows a web address, or a file of the network log, in the plain browser page. */
export const openUrl = (url: string) => open('/pages/web-view/index', { url });
