/*
 * Keeps members' professional certifications and their histories of work and education. Both are
 * forms whose items come from the role type, and `valuesSent` checks what a call sends against
 * them before anything is stored. Until a member certifies, their certification is derived from
 * the seeded profession at each reading, while a history is seeded once and then edited in place.
 * Certifying also rewrites the member's profession, which is why the history has to be seeded
 * first.
 */
import { refuse, type Handlers, type Call } from '../frame/handlers';
import type { Input } from '../frame/input';
import { pageOf } from '../frame/paging';
import { defineState, defineStateById } from '../frame/state';
import {
  hospitals,
  itemTypes,
  roleTypes,
  schools,
  type FormItem,
  type Option,
  type RoleType,
} from '../seed/professions';
import { iconAddress } from '../storage/icons';
import { findMember, type Member } from '../world/members';
import { recruiterOf } from '../world/recruiters';
import type { World } from '../world/world';
import { memberAskedFor } from './members';

/**
 * By the item's name: the picked option for an item with choices, plain text for one that is
 * typed. A seeded name that matches no choice also stays as text.
 */
type Values = Record<string, string | Option | undefined>;
type Certification = { role: RoleType; values: Values };
type Entry = Certification & { id: number; userId: number; type: number; start: string; end: string };

const WORK = 1;
const EDUCATION = 2;
const STUDENT = 4;
const RESULTS_PER_PAGE = 20;

const findRole = (id: number) => roleTypes.find((role) => role.id === id) ?? refuse('请选择身份');

/**
 * Only the ends of the tree can be picked: an option with `sons` is replaced by its descendants,
 * and one whose `sons` are an empty list yields nothing.
 */
const leavesOf = (options: Option[]): Option[] =>
  options.flatMap((option) => (option.sons ? leavesOf(option.sons) : option));

/** What may be picked for an item. Nothing for one that is typed. */
function choicesOf({ type, name, data_list }: FormItem) {
  // The form carries no list for a search item, so its name decides which of the two directories
  // applies.
  if (type === itemTypes.search) return name === 'school_id' ? schools : hospitals;
  return data_list && leavesOf(data_list);
}

const nameOf = (value: Values[string]) => (typeof value === 'object' ? value.name : (value ?? ''));

function valuesNamed(form: FormItem[], names: Record<string, string>): Values {
  // Falls back to the name itself when no choice bears it, and to the empty text when no name is
  // given. `seededCertification` relies on this to tell a match from a miss.
  const valueOf = (item: FormItem, name = '') => choicesOf(item)?.find((each) => each.name === name) ?? name;
  return Object.fromEntries(form.map((item) => [item.name, valueOf(item, names[item.name])]));
}

function valuesSent(form: FormItem[], input: Input): Values {
  const optional = [itemTypes.mobile, itemTypes.period, itemTypes.hidden];
  function valueOf(item: FormItem) {
    const choices = choicesOf(item);
    // Choices are sent by id and typed items as text. An id that is not among the choices gives
    // undefined and is treated like an item left empty.
    const value = choices ? choices.find(({ id }) => id === input.number(item.name)) : input.text(item.name);
    // The recruitment's authentication sends no name: the identity check has given it.
    const mayLack = optional.includes(item.type) || (item.name === 'real_name' && !(item.name in input.sent));
    // Only a `real_name` that is absent from the call is let through: one that is sent but empty
    // is refused, like other required items.
    return value || mayLack ? value : refuse(`请填写${item.label}`);
  }
  return Object.fromEntries(form.map((item) => [item.name, valueOf(item)]));
}

/**
 * The items are copied before the values are added, so the role type's own form stays as it is.
 */
const filledForm = ({ role, values }: Certification, form: FormItem[]) => ({
  role_type: role.id,
  role_type_name: role.name,
  form: form.map((item) => ({ ...item, value: values[item.name] })),
});

/** The title of a seeded member tells their role type. */
function seededCertification({ nickname, mobile, profession }: Member): Certification | undefined {
  if (!profession) return undefined;
  const { hospital, department, job } = profession;
  // The same three texts are offered under the names of both kinds of form, the practising and the
  // studying one. `valuesNamed` picks those that the role's form contains.
  const names = {
    real_name: nickname,
    phone: mobile,
    hospital_id: hospital,
    department_id: department,
    job_id: job,
    school_id: hospital,
    faculty_id: department,
    education_id: job,
  };
  // Tries the forms in the order of the role types and takes the first in which the title turned
  // into an option, that is, an object. A title that no form lists gives undefined, and the member
  // counts as uncertified.
  return roleTypes
    .map((role) => ({ role, values: valuesNamed(role.certification, names) }))
    .find(({ values }) => typeof (values.job_id ?? values.education_id) === 'object');
}

function seededEntries(world: World, member: Member): Entry[] {
  const seeded = seededCertification(member);
  if (!seeded) return [];
  // Workplaces come from the certification, while the schooling is the same for each seeded
  // member. The job changes its key from `job_id` to `hospital_job`, the name that `entryRecord`
  // reads.
  const names = {
    hospital_id: nameOf(seeded.values.hospital_id),
    department_id: nameOf(seeded.values.department_id),
    hospital_job: nameOf(seeded.values.job_id),
    school_id: '云川医科大学',
    faculty_id: '临床医学',
    education_id: '硕士',
  };
  const entry = (type: number, role: RoleType, start: string, end: string, description: string) => {
    const values = valuesNamed(role.history, { ...names, description });
    return { id: world.nextId(), userId: member.id, type, role, values, start, end };
  };
  return [
    entry(WORK, seeded.role, '2016年7月', '至今', '负责病区的日常工作，带教规培学员。'),
    entry(EDUCATION, findRole(STUDENT), '2013年9月', '2016年6月', '专业型硕士，完成三年轮转。'),
  ];
}

/** By member. Those who have sent none are as seeded. */
const certifications = defineState(() => new Map<number, Certification>());

const certificationOf = (world: World, member: Member) =>
  certifications(world).get(member.id) ?? seededCertification(member);

/** Who a member is and where they practise, as the member and the recruitment's operators see it. */
export function practiceRecord(world: World, member: Member) {
  // May be undefined for a member without a profession. The nickname then stands in for the name,
  // as it does when the certification holds no name.
  const held = certificationOf(world, member);
  return {
    real_name: held?.values.real_name || member.nickname,
    role_type_name: held?.role.name,
    hospital: held?.values.hospital_id,
    department: held?.values.department_id,
    job: held?.values.job_id,
  };
}

const histories = defineStateById((world, id) => seededEntries(world, findMember(world, id)));

const historyOf = (world: World, { id }: Member) => histories(world, id);

/**
 * Searches the caller's own history only, so the id of another member's entry is refused as not
 * existing.
 */
function placeOfOwnEntry({ input, me, world }: Call) {
  const place = historyOf(world, me).findIndex(({ id }) => id === input.number('experience_id'));
  return place < 0 ? refuse('这段经历不存在') : place;
}

const entryRecord = (entry: Entry) => ({
  id: entry.id,
  user_id: entry.userId,
  ...filledForm(entry, entry.role.history),
  hospital: entry.values.hospital_id,
  department: entry.values.department_id,
  hospital_job: entry.values.hospital_job,
  company_name: entry.values.company_name,
  school: entry.values.school_id,
  faculty: entry.values.faculty_id,
  education: entry.values.education_id,
  description: entry.values.description,
  start_time: entry.start,
  end_time: entry.end,
});

function certify({ input, me, world }: Call) {
  const role = findRole(input.number('role_type'));
  const values = valuesSent(role.certification, input);
  // Comes after `valuesSent`, so an incomplete form is refused for these roles too, but a complete
  // one changes nothing.
  if (role.staysUnreviewed) return;

  // The history is seeded from what the member was before.
  historyOf(world, me);
  certifications(world).set(me.id, { role, values });
  // Keeps the profession in the three texts that `seededCertification` reads. A studying form has
  // no hospital, department or job, so its school, faculty and education take those places.
  me.profession = {
    hospital: nameOf(values.hospital_id ?? values.school_id),
    department: nameOf(values.department_id ?? values.faculty_id),
    job: nameOf(values.job_id ?? values.education_id),
  };
}

function saveEntry(call: Call) {
  const { input, me, world } = call;
  const role = findRole(input.number('role_type'));
  // Zero means a new entry, which gets a fresh id below.
  const editedId = input.number('experience_id');
  const entry = {
    id: editedId || world.nextId(),
    userId: me.id,
    type: input.number('type'),
    role,
    values: valuesSent(role.history, input),
    start: input.text('start_time'),
    end: input.text('end_time'),
  };
  // An edited entry is replaced whole and keeps its place and id; a new one goes to the front. The
  // form has been checked by now, so a refusal there leaves the history untouched.
  if (editedId) historyOf(world, me)[placeOfOwnEntry(call)] = entry;
  else historyOf(world, me).unshift(entry);
}

const searchIn =
  (options: Option[]) =>
  ({ input }: Call) => {
    // An empty filter is contained in every name and so gives the whole list.
    const found = options.filter(({ name }) => name.includes(input.text('filter')));
    return pageOf(found, input, (option) => option, RESULTS_PER_PAGE);
  };

export const professions: Handlers = {
  'GET /role-type/list': () =>
    roleTypes.map(({ id, name, icon }) => ({ id, name, image_url: iconAddress(icon) })),
  'GET /auth-form': ({ input }) => findRole(input.number('role_type_id')).certification,
  'GET /hospitals': searchIn(hospitals),
  'GET /hospitals/search': searchIn(hospitals),
  'GET /schools': searchIn(schools),
  'POST /user-auth': certify,

  'GET /user-auth/info': (call) => {
    const member = memberAskedFor(call);
    const held = certificationOf(call.world, member);
    if (!held) return undefined;
    // Other members get the form with name and phone blanked. The held values are copied first, so
    // the stored certification keeps both.
    const values = member === call.me ? held.values : { ...held.values, real_name: '', phone: '' };
    const maySeeIdentity = member === call.me || recruiterOf(call.world, call.me).isOperator;
    // An operator still gets another member's real name here, through `practiceRecord`, though the
    // form below shows it blank. The number ends in the last four digits of the member's id,
    // padded: 42 gives 0042 and 12345 gives 2345.
    return {
      ...(maySeeIdentity && {
        ...practiceRecord(call.world, member),
        identity_no: `99010119850612${String(member.id % 10_000).padStart(4, '0')}`,
        certifies: recruiterOf(call.world, member).certificates,
      }),
      ...filledForm({ ...held, values }, held.role.certification),
      hospitalName: nameOf(values.hospital_id),
      departmentName: nameOf(values.department_id),
      hospitalJobName: nameOf(values.job_id),
    };
  },

  'GET /experience/form': ({ input }) => findRole(input.number('role_type_id')).history,
  'POST /experience': saveEntry,

  'GET /experiences': (call) =>
    historyOf(call.world, memberAskedFor(call))
      .filter(({ type }) => type === call.input.number('type'))
      .map(entryRecord),

  'POST /experience/delete': (call) => {
    // Splices the stored list itself. An unknown id is refused while the place is being worked
    // out, before anything is removed.
    historyOf(call.world, call.me).splice(placeOfOwnEntry(call), 1);
  },
};
