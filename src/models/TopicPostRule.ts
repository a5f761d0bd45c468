/** The `rule` of `Api.topicPostList`: how a topic's posts are chosen and ordered. */
export const TopicPostRule = { hot: '1', newest: '2', featured: '3', lastReply: '5' } as const;

export type TopicPostRule = (typeof TopicPostRule)[keyof typeof TopicPostRule];
