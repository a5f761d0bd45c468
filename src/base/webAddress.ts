import { settings } from './settings';

/** Host and port. A user name in front stays part of it, so that "site@elsewhere" equals no site. */
export const hostOf = (address: string) => /^https?:\/\/([^/?#]+)/i.exec(address)?.[1]?.toLowerCase();

export const isWebAddress = (address: string) => hostOf(address) !== undefined;

export const isOwnSite = (address: string) =>
  isWebAddress(address) && hostOf(address) === hostOf(settings.siteHost);
