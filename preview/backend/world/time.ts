export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** As the server writes a moment, in local time: "2026-03-04 08:05:09". */
export function timeText(moment: number) {
  const local = new Date(moment - new Date(moment).getTimezoneOffset() * MINUTE);
  return local.toISOString().slice(0, 19).replace('T', ' ');
}

export const dayText = (moment: number) => timeText(moment).slice(0, 10);

/** Of two that were made in the same millisecond, the higher id is the newer. */
export const newestFirst = <T extends { id: number; createdAt: number }>(items: T[]) =>
  [...items].sort((one, other) => other.createdAt - one.createdAt || other.id - one.id);
