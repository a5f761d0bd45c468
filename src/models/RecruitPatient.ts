import { asList, asText, fromJsonText } from '@/base/fields';
import { settings } from '@/base/settings';

import { Media } from './Media';
import { record } from './record';

/** `images_id` is a JSON text that lists keys on the file host. */
const readImages = (keysText: string) =>
  asList(fromJsonText(keysText), asText)
    .filter(Boolean)
    .map((key) => new Media({ id: key, url: `${settings.fileCdn}/${key}` }));

/** A patient's application for a trial, made on the web site. */
export class RecruitPatient extends record((from) => ({
  id: from.text('id'),
  name: from.text('name'),
  projectName: from.at('project').text('project_name'),
  /** The code of the screening state. */
  state: from.count('ly_status'),
  isFemale: from.text('sex') === 'F',
  age: from.text('age'),
  phone: from.text('phone'),
  diseaseName: from.text('disease_name'),
  address: from.text('address'),
  description: from.text('disease_intro'),
  images: readImages(from.text('images_id')),
  /** The row as it came: the page of the record takes it in its query. */
  json: from.json,
})) {
  static parseJson = (json: unknown) => new RecruitPatient(json);
}
