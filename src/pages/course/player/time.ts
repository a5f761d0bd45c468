import { clockText } from '@/base/time';

/** "01:05", and with two digits for the hours too: "01:00:00". */
export const formatSeconds = (seconds: number) => clockText(seconds).replace(/^\d:/, '0$&');

/** `value` held between 0 and `max`. */
export const getMaxdata = (value: number, max: number) => (value <= 0 ? 0 : Math.min(value, max));
