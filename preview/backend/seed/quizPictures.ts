/*
 * Draws the quiz's pictures as SVG parts and hands them to `lettered` under a name. Parts are
 * painted in the order given, so the ground comes first and words come after whatever they stand
 * on. The single pictures return only their `url`, while the poster returns the full result for
 * both halves. Its buttons are 53 high and start 67 apart, leaving 14 between them.
 */
import { lettered, words } from '../storage/lettering';
import type { World } from '../world/world';
import type { THEMES } from './quiz';

const ground = (fill: string) => `<rect width="100%" height="100%" fill="${fill}"/>`;

/**
 * `x` and `y` are the centre, since the square is drawn around the origin and moved last. Size 56
 * scales its 100 units to 56, before the slight tilt.
 */
const cushion = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) rotate(-8) scale(${size / 100})"><rect x="-50" y="-50" width="100" height="100" rx="24" fill="#2AB8C3"/>
  <path d="M-30-16h12L0 20l18-36h12" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" stroke-linejoin="round"/></g>`;

/**
 * White words without a ground, so they need a darker surface behind them.
 */
export const titlePicture = (world: World, name: string, title: string) =>
  lettered(world, `quiz-title-${name}`, [200, 32], words(title, 100, 23, 19, '#fff', 'middle')).url;

/**
 * The name includes `type`, which differs between the themes and keeps their pictures apart.
 */
export const themePicture = (world: World, { type, name, slogan }: (typeof THEMES)[number]) =>
  lettered(
    world,
    `quiz-theme-${type}`,
    [346, 138],
    ground('#fff'),
    '<circle cx="320" cy="120" r="96" fill="#E8F7F8"/>',
    cushion(284, 78, 56),
    words(name, 20, 42, 21, '#222'),
    words(slogan, 20, 66, 13, '#6C6E75'),
  ).url;

/**
 * A radius of 18 on a height of 36 rounds the ends fully.
 */
export const activityLabel = (world: World) =>
  lettered(
    world,
    'quiz-activity-label',
    [180, 36],
    '<rect width="180" height="36" rx="18" fill="#FFF7D6"/>',
    words('闯关送抱枕', 90, 23, 14, '#8A5A00', 'middle'),
  ).url;

export const activityCard = (world: World) =>
  lettered(
    world,
    'quiz-activity-card',
    [162, 200],
    ground('#FFF7D6'),
    cushion(81, 76, 72),
    words('闯关送抱枕', 81, 150, 17, '#8A5A00', 'middle'),
    words('每天都有', 81, 172, 12, '#8A5A00', 'middle'),
  ).url;

/** The buttons of the second picture lie where the app has its tap areas. */
export const activityPoster = (world: World) => [
  lettered(
    world,
    'quiz-poster-top',
    [375, 440],
    ground('#0E7F89'),
    words('闯关送抱枕', 187, 150, 38, '#fff', 'middle'),
    words('每日榜单前两名获奖', 187, 184, 16, '#D8F1F3', 'middle'),
    cushion(187, 312, 160),
  ),
  lettered(
    world,
    'quiz-poster-buttons',
    [375, 400],
    ground('#0E7F89'),
    ...['参加闯关', '获奖名单', '邀请好友'].flatMap((title, row) => [
      `<rect x="40" y="${21 + row * 67}" width="295" height="53" rx="26.5" fill="${row === 0 ? '#FECE00' : '#fff'}"/>`,
      words(title, 187, 54 + row * 67, 17, '#222', 'middle'),
    ]),
  ),
];
