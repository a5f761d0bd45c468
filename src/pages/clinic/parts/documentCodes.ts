import type { Id } from '@/base/fields';

/** A document's `status`. */
export const Review = { pending: -1, approved: 0, rejected: -2 } as const;

/** A document's `securityLevel`. */
export const Visibility = { public: 0, private: 1, paid: 2 } as const;

/** A document outside any group has no `topicType`, or 0. */
export const namesGroup = (topicType: Id) => !['', '0'].includes(String(topicType));

export const megabytes = (size: number) => size / 1024 ** 2;
