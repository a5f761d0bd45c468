/*
 * Checks the derived fields of the recruitment records: a project's regions, a doctor's source
 * line and certification date, and a patient's pictures.
 */
import { RecruitDoctor } from './RecruitDoctor';
import { RecruitPatient } from './RecruitPatient';
import { RecruitProject } from './RecruitProject';

test('a province counts once, with or without its final 省', () => {
  // "云陵省" and "云陵" merge into the shorter form, "明州市" keeps its ending, and a hospital without a
  // province adds nothing. Regions stay in order of first appearance.
  const hospital = ['云陵省', '明州市', '云陵', undefined].map((province) => ({ province }));
  expect(RecruitProject.parseJson({ hospital }).regions).toEqual(['云陵', '明州市']);
});

// A student's line is the role alone, even with a hospital. Otherwise the hospital wins over the
// company and `hospital_job` over `job`; missing parts leave no separator behind.
test.each([
  [{ role_type_name: '医学生', hospital: { name: '甲院' } }, '医学生'],
  [
    { hospital: { name: '甲院' }, department: { name: '内科' }, company_name: '乙', job: { name: '医师' } },
    '甲院 · 内科 · 医师',
  ],
  [{ company_name: '乙公司', hospital_job: '经理', job: { name: '医师' } }, '乙公司 · 经理'],
  [{}, ''],
])('the source line of the doctor %j reads "%s"', (json, line) => {
  expect(RecruitDoctor.parseJson(json).source).toBe(line);
});

// A zero date and plain words both give `undefined`, not a date with month 0.
test.each([
  ['2026-03-05 08:00:00', { month: 3, day: 5 }],
  ['0000-00-00 00:00:00', undefined],
  ['昨天', undefined],
  [null, undefined],
])('an auth_at of %s gives the date %j', (auth_at, date) => {
  expect(RecruitDoctor.parseJson({ auth_at }).authenticatedOn).toEqual(date);
});

// Only text that parses as a JSON list of strings yields pictures. A real array gives none, like
// broken JSON, a single object or a list of objects.
test.each([
  ['["a.jpg","b.jpg"]', ['/storage/a.jpg', '/storage/b.jpg']],
  ['["a.jpg"', []],
  ['{"key":"a.jpg"}', []],
  ['[{"key":"a.jpg"}]', []],
  [['a.jpg'], []],
])("a patient's images_id %j gives the pictures %j", (images_id, endings) => {
  const urls = RecruitPatient.parseJson({ images_id }).images.map(({ url }) => url);
  // Compares endings only, as the part before `/storage/` is of no concern here.
  expect(urls).toEqual(endings.map((ending) => expect.stringMatching(`${ending}$`)));
});
