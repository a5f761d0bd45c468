import type { Answers } from '../frame/answers';
import { config } from './config';
import { members } from './members';
import { sessions } from './sessions';

/** One line an area. */
export const areas: Answers[] = [
  // In alphabetical order.
  config,
  members,
  sessions,
];
