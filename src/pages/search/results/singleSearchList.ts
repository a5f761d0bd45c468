/** The list props of a search for one kind of thing. Before anything is typed, it never says that nothing was found. */
export const singleSearchList = (text: string) => ({ pullDown: false, empty: text ? undefined : null });
