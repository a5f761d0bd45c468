/*
 * Holds `settingFaults` against the list in the docs, then against single good and bad values.
 */
import { readFileSync } from 'node:fs';

import { settingFaults } from './settingFaults';

test('a release needs exactly the settings that docs/settings.md does not mark optional', () => {
  const needed = readFileSync('docs/settings.md', 'utf8').match(/(?<=^- `)\w+(?=`:)/gm) ?? [];

  // If the pattern above stopped matching the document, `needed` would be empty; a name known to
  // be in it shows that the list was really read.
  expect(needed).toContain('SERVER_HOST');
  expect(settingFaults({}).sort()).toEqual(needed.map((name) => `EXPO_PUBLIC_${name} is missing`).sort());
});

test.each([
  ['SERVER_HOST', 'http://api.example.com', ['does not begin with "https://"']],
  ['SITE_HOST', 'www.example.com', ['does not begin with "https://"']],
  ['LINK_HOST', '//example.com', ['does not begin with "https://"']],
  ['FILE_CDN', 'files.example.com', ['does not begin with "https://"']],
  ['COMMENT_PICTURE_CDN', 'files.example.com', ['does not begin with "https://"']],
  ['UPLOAD_NCN', 'http://upload.example.com', ['does not begin with "https://"']],
  ['STUDY_GROUP_POSTER', 'files.example.com/poster.png', ['does not begin with "https://"']],
  ['SERVER_HOST', 'https://api.example.com', []],
  ['SERVER_HOST', '', ['is missing']],
  ['TAGLINE', '医者同行', []],
  ['TAGLIN', '医者同行', ['is no setting']],
])('%s set to "%s" has the faults %j', (setting, value, faults) => {
  const name = `EXPO_PUBLIC_${setting}`;

  // The environment has one setting, so the required ones among the others are reported missing
  // too. The filter drops those faults and keeps the ones that begin with the name under test.
  expect(settingFaults({ [name]: value }).filter((fault) => fault.startsWith(name))).toEqual(
    faults.map((fault) => `${name} ${fault}`),
  );
});
