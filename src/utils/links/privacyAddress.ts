import { settings } from '@/base/settings';

export const privacyAddress = `${settings.siteHost}/privacy`;
