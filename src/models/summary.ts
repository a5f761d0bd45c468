/** How many characters of a text a card has room for. */
export const SUMMARY_LENGTH = 75;

export const withoutLineBreaks = (text: string) => text.replace(/[\r\n]/g, '');
