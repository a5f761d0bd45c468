// Sizes are units of the 375-wide design; `createStyles` turns them into the phone's own.

export const color = {
  ink: '#222222',
  ink2: '#54565C',
  meta: '#6C6E75',
  hint: '#8E9097',
  idle: '#A4A4A4',
  faint: '#CCCCCC',
  quietText: '#3A3939',
  noAvatar: '#E6E9EE',
  noPicture: '#C9CDD6',
  white: '#FFFFFF',
  /** For text that only takes room. 'transparent' is the number 0, which Android reads as "no colour given". */
  unseen: 'rgba(255,255,255,0)',
  black: '#000000',
  ground: '#F1F2F7',
  fill: '#F5F6F7',
  line: '#EFEFEF',
  barLine: '#E6E7EB',
  border: '#DADCE2',
  dash: '#CFD3DB',
  off: '#E6E8ED',
  offText: '#8B8D95',
  act: '#19A0FF',
  actText: '#0B71C0',
  actTint: '#E8F4FF',
  actLight: '#43C8FF',
  teal: '#2AB8C3',
  tealText: '#0B757F',
  tealTint: '#E8F7F8',
  tealPale: '#D8F1F3',
  ownBubble: '#C8E9EB',
  tealDeep: '#0E7F89',
  red: '#FF553D',
  redText: '#D93A25',
  redTint: '#FFF0ED',
  gold: '#FECE00',
  goldText: '#8A5A00',
  goldTint: '#FFF7D6',
  star: '#F5B800',
  green: '#07B85C',
  silver: '#CDD3DC',
  bronze: '#E8B083',
  right: '#48E097',
  rightTint: '#EAFBF2',
  rightMark: '#0B4A2E',
  cardRight: '#67DAAF',
  wrong: '#FF6D6C',
  wrongTint: '#FFF0ED',
  wrongMark: '#5E1512',
  night: '#222222',
  nightLine: '#393939',
  onDark: '#C9CCD3',
  onDarkMeta: '#A4A6AE',
  overVideo: 'rgba(0,0,0,0.55)',
  shade: 'rgba(0,0,0,0.5)',
  toast: 'rgba(34,34,34,0.88)',
} as const;

/**
 * `as const` keeps each weight as a literal such as '600'; widened to `string`, it would no longer
 * fit React Native's `fontWeight` type. Size and line height go together: `title` and `reading`
 * are both 16 high, but running text gets 28 per line instead of 24.
 */
export const font = {
  figure: { fontSize: 32, lineHeight: 38, fontWeight: '600' },
  page: { fontSize: 22, lineHeight: 32, fontWeight: '600' },
  headline: { fontSize: 20, lineHeight: 30, fontWeight: '600' },
  question: { fontSize: 17, lineHeight: 29, fontWeight: '400' },
  title: { fontSize: 16, lineHeight: 24, fontWeight: '600' },
  reading: { fontSize: 16, lineHeight: 28, fontWeight: '400' },
  body: { fontSize: 15, lineHeight: 24, fontWeight: '400' },
  bar: { fontSize: 15, lineHeight: 20, fontWeight: '600' },
  name: { fontSize: 14, lineHeight: 19, fontWeight: '500' },
  small: { fontSize: 13, lineHeight: 19, fontWeight: '400' },
  meta: { fontSize: 12, lineHeight: 17, fontWeight: '400' },
  micro: { fontSize: 11, lineHeight: 15, fontWeight: '400' },
} as const;

/**
 * Fractions are allowed here, as these are design units and not whole pixels.
 */
export const space = { hair: 0.5, gutter: 14.5, form: 16, card: 12 } as const;

/**
 * `pill` only has to exceed half the height of what it rounds: a button 40 high needs 20 for
 * semicircular ends, and a larger radius looks the same.
 */
export const radius = { image: 4, box: 8, card: 10, dialog: 14, sheet: 16, pill: 999 } as const;

/**
 * Each text gives the sideways offset, the downward offset, the blur and the colour. `card` falls
 * 2px straight down and blurs over 14px.
 */
export const shadow = {
  card: '0 2px 14px rgba(28,40,70,0.08)',
  floatAct: '0 4px 12px rgba(20,100,170,0.25)',
  floatTeal: '0 4px 12px rgba(20,110,118,0.28)',
} as const;

/** Milliseconds. */
export const motion = { fade: 160, sheet: 240, toast: 1500 } as const;

/**
 * Derived from the keys, so a new colour is accepted at once and a removed one fails type checking
 * where it is still named. Annotating `color` as a record with `string` keys would let misspelt
 * names through.
 */
export type ColorName = keyof typeof color;
/**
 * Follows the keys of `font` in the same way.
 */
export type FontName = keyof typeof font;
