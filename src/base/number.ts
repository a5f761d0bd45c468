const SIZE_UNITS = ['Bytes', 'KB', 'M', 'G', 'T', 'P', 'E', 'Z', 'Y'];

/** 1536 reads "1.5 KB". A size that is missing reads like an empty file's. */
export function formatBytes(bytes: number, decimals = 2) {
  if (!Number.isFinite(bytes) || bytes < 1) return '0 Bytes';
  const index = Math.min(Math.floor(Math.log(bytes) / Math.log(1024)), SIZE_UNITS.length - 1);
  const value = Number((bytes / 1024 ** index).toFixed(Math.max(decimals, 0)));
  return `${value} ${SIZE_UNITS[index]}`;
}

export const clamp = (value: number, lowest: number, highest: number) =>
  Math.min(Math.max(value, lowest), highest);

/** 5 reads "05". */
export function formatNumber(value: number | string) {
  const text = String(value);
  return text.length === 1 ? `0${text}` : text;
}

/** A count for a narrow place: "999+" from 1000 on. */
export const cappedCount = (count: number) => (count > 999 ? '999+' : String(count));

const DIGITS = '零一二三四五六七八九';
const PLACES = ['', '十', '百', '千'];

/** 105 reads "一百零五". Meant for chapter numbers: what is not a whole number up to 9999 stays in figures. */
export function convertToChinese(value: number | string | undefined) {
  const number = Number(value);
  if (!number) return '零';
  const figures = String(number);
  if (!/^\d{1,4}$/.test(figures)) return figures;
  return Array.from(figures, (figure, at) =>
    figure === '0' ? '零' : DIGITS.charAt(Number(figure)) + PLACES[figures.length - 1 - at],
  )
    .join('')
    .replace(/零+/g, '零')
    .replace(/零$/, '')
    .replace(/^一十/, '十');
}
