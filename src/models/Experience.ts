import { readFilledForm } from './formAnswer';
import { record } from './record';

/** One entry of a member's work or education history. */
export class Experience extends record((from) => ({
  id: from.id('id'),
  userId: from.text('user_id'),
  ...readFilledForm(from),
  hospitalName: from.at('hospital').text('name'),
  hospitalJob: from.text('hospital_job'),
  departmentName: from.at('department').text('name'),
  companyName: from.text('company_name'),
  schoolName: from.at('school').text('name'),
  facultyName: from.at('faculty').text('name'),
  educationName: from.at('education').text('name'),
  desc: from.text('description'),
  beginTime: from.text('start_time'),
  /** "至今" while it lasts. */
  endTime: from.text('end_time'),
})) {
  static parseJson = (json: unknown) => new Experience(json);
}
