import { asList, fields, type Id, type JsonRecord } from '@/base/fields';

/** A department's circle, kept whole: it is stored, and its id sent back, as the server gave them. */
export interface Department extends JsonRecord {
  id: Id;
  title: string;
}

function readDepartment(json: unknown): Department {
  const from = fields(json);
  return { ...from.json, id: from.id('id'), title: from.text('title') };
}

/** Of a list from the server or from storage, the records that have an id. */
export const readDepartments = (list: unknown) => asList(list, readDepartment).filter(({ id }) => id !== '');

/** Whether the ids are numbers or texts. */
export const hasId = (id: Id) => (department: Department) => String(department.id) === String(id);
