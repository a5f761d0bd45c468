/** What the assistant page is for: the `queryType` in its query. Any other value means medicines too. */
export const AssistantKind = { diseases: 1, medicines: 2 } as const;
