import type { Fields } from '@/base/fields';

import { record } from './record';

const readPlace = (from: Fields) => ({
  name: from.text('hospital_name'),
  province: from.text('province'),
  city: from.text('city'),
  logoUrl: from.at('logo').text('url'),
});

/** A hospital at which a trial runs. */
export type TrialPlace = ReturnType<typeof readPlace>;

const datePart = (time: string) => time.split(' ')[0] ?? '';

/** A clinical trial that looks for patients. */
export class RecruitProject extends record((from) => ({
  id: from.text('id'),
  name: from.text('project_name'),
  /** The first of its diseases. */
  diseaseName: from.first('disease').text('name'),
  indication: from.text('indication'),
  medicine: from.text('medicine'),
  places: from.each('hospital', readPlace),
  isRecruiting: from.number('recruit_status') > 0,
  deadline: from.text('deadline'),
  endDate: from.text('project_end_date'),
  patientsSought: from.count('number'),
  /** HTML. */
  introduction: from.text('introduction'),
  /** The criteria for taking part, in HTML. */
  standard: from.text('standard'),
  /** What the recruiting doctor can expect to earn. */
  price: from.text('price') || '0',
  createdOn: datePart(from.text('created_at')),
  updatedOn: datePart(from.text('updated_at')),
})) {
  static parseJson = (json: unknown) => new RecruitProject(json);

  /** The provinces of its places, each once and without a final "省". */
  get regions() {
    return [...new Set(this.places.map(({ province }) => province.replace(/省$/, '')))].filter(Boolean);
  }
}
