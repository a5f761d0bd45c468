/** Each owner declares its own optional fields, by merging into this interface beside the code that writes them. */
export interface AppObject {}

/** What start-up and the pages publish for everyone. Nothing redraws when it changes: an event says so. */
export const appObject: AppObject = {};
