import type { Id } from '@/base/fields';

/** A document outside any group has no `topicType`, or 0. */
export const namesGroup = (topicType: Id) => !['', '0'].includes(String(topicType));

export const megabytes = (size: number) => size / 1024 ** 2;
