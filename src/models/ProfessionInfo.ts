import { readFilledForm, answerText } from './formAnswer';
import { record } from './record';

const PRIVATE_ITEMS = new Set(['calling_id', 'phone']);

/** A member's certified identity. */
export class ProfessionInfo extends record((from) => ({
  ...readFilledForm(from),
  /** Hospital, department and job title, for the line under a name. */
  practice: ['hospitalName', 'departmentName', 'hospitalJobName'].map((key) => from.text(key)),
  // The rest is sent only to the member and to the recruitment's operators.
  realName: from.text('real_name'),
  identityNo: from.text('identity_no'),
  hospital: from.at('hospital').text('name'),
  department: from.at('department').text('name'),
  job: from.at('job').text('name'),
  /** The address of the first certificate's picture. */
  certificateUrl: from.first('certifies').text('url'),
})) {
  static parseJson = (json: unknown) => new ProfessionInfo(json);

  /** The answers that others may see, in the form's order. */
  get professionLine() {
    return this.formItemList
      .filter(({ id }) => !PRIVATE_ITEMS.has(id))
      .map(({ id }) => answerText(this.inputData[id]))
      .filter(Boolean);
  }
}
