const SURROGATES = /[\uD800-\uDBFF][\uDC00-\uDFFF]|[\uD800-\uDFFF]/g;

/** A length limit can cut an emoji in two, and `encodeURIComponent` throws on the half: `instead` takes its place. */
export const wholeCharacters = (text: string, instead = '') =>
  text.replace(SURROGATES, (found) => (found.length === 2 ? found : instead));
