import Svg, { Path } from 'react-native-svg';

import { color } from '@/base/tokens';
import { px } from '@/platform/size';

const FILES = {
  word: ['#3B7DD8', 'M11 23.5l3.8 11 3.7-9 3.7 9 3.8-11', 2.5],
  slides: ['#E8743B', 'M14.2 34.5v-11h5a3.6 3.6 0 0 1 0 7.2h-5', 2.7],
  sheet: ['#2E9E6B', 'M13.6 23.5l9.8 11M23.4 23.5l-9.8 11', 2.7],
  pdf: [
    '#E0523F',
    'M7.6 33v-8.4h2.6a2.5 2.5 0 0 1 0 5H7.6M16 24.6V33h1.7a4.2 4.2 0 0 0 0-8.4zM25.8 33v-8.4h4.4M25.8 29h3.6',
    1.8,
  ],
} as const;

export type FileKind = keyof typeof FILES;

/** The icon for a file's ending or type name. Capitals match nothing, and what matches nothing is a PDF. */
export function fileKindIcon(ext: string): FileKind {
  if (/word|doc/.test(ext)) return 'word';
  if (/powerpoint|ppt/.test(ext)) return 'slides';
  return /excel|xls|csv|sheet/.test(ext) ? 'sheet' : 'pdf';
}

export function FileIcon({ kind, width = 37 }: { kind: FileKind; width?: number }) {
  const [tint, letters, stroke] = FILES[kind];
  return (
    <Svg width={px(width)} height={px((width * 44) / 37)} viewBox="0 0 37 44">
      <Path d="M4 0h20l13 13v27a4 4 0 0 1-4 4H4a4 4 0 0 1-4-4V4a4 4 0 0 1 4-4z" fill={tint} />
      <Path d="M24 0l13 13H27a3 3 0 0 1-3-3z" fill={color.white} opacity={0.4} />
      <Path
        d={letters}
        fill="none"
        stroke={color.white}
        strokeWidth={stroke}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
