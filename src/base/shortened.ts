/** A text of more than `longest` characters as its first `kept` and "...". An emoji is never cut in half. */
export function shortened(text: string, longest: number, kept = longest) {
  const characters = Array.from(text);
  return characters.length > longest ? `${characters.slice(0, kept).join('')}...` : text;
}
