import { fileKindIcon } from './FileIcon';

test.each([
  ['docx', 'word'],
  ['vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'word'],
  ['pptx', 'slides'],
  ['csv', 'sheet'],
  ['DOC', 'pdf'],
  ['', 'pdf'],
])('a file of kind "%s" has the icon %s', (ext, kind) => {
  expect(fileKindIcon(ext)).toBe(kind);
});
