// The server's editors write a project's texts in HTML. The app shows them as plain text, and removes only the tags
// that those editors produce: any other tag or entity stays as written.

const DESCRIPTION_LENGTH = 30;

/** With paragraphs, each of them is a line and `<br>` counts for nothing; without, `<br/>` ends a line. */
export function flattened(markup: string) {
  const lines = markup.includes('<p')
    ? markup.replace(/<(br|p|li|ol|section|img|\/li|\/ol|\/section).*?>/gi, '').split('</p>')
    : markup.replace(/<(li|ol|section|img|\/p|\/li|\/ol|\/section).*?>/g, '').split('<br/>');
  return lines.join('\n').trim().replaceAll('&nbsp;', ' ');
}

/** The start of an introduction for a share card. It is cut before its tags are removed. */
export const shareDescription = (markup: string) =>
  Array.from(markup)
    .slice(0, DESCRIPTION_LENGTH)
    .join('')
    .replace(/<(p|li|ol|br|\/p|\/li|\/ol).*?>/g, '');
