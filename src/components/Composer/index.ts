export { ChipRow } from './ChipRow';
export { ComposerFrame, ComposerSection } from './ComposerFrame';
export { circleSelected, toggleTopic, topicLabel, topicsSelected } from './choices';
export { step } from './handOver';
export type { Step } from './handOver';
export { useMentions } from './useMentions';
export { needsText, usePublish } from './usePublish';
export type { Rule } from './usePublish';
