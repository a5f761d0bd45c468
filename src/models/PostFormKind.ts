/** What a post form writes: the `createType` in its query. */
export const PostFormKind = { post: 0, experience: 1, activity: 2 } as const;
