import { files } from '@/platform/files';
import { Api } from '@/services/api';

const isDayName = (name: string) => /^[\d|-]+$/.test(name);

const namesIn = (folder: string) => files.listDirectory(folder).catch((): string[] => []);

export const loggedDays = async () => (await namesIn(Api.logDir())).filter(isDayName);

/** The day can come from a link, so only a day's name may become part of the path. */
export const filesOfDay = async (day: string) =>
  isDayName(day) ? (await namesIn(`${Api.logDir()}${day}/`)).sort() : [];

export const logFilePath = (day: string, name: string) =>
  `${Api.logDir()}${day}/${name}`.replace('file://', '');
