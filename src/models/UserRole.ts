/*
 * Reads a member's role from the server's JSON and writes it back, with one shared empty role in
 * place of input that is no record.
 */
import { isRecord } from '@/base/fields';

import { record } from './record';

export class UserRole extends record((from) => ({
  id: from.text('id'),
  /** "1" a student, "2" a mentor. */
  role: from.text('role'),
  approve: from.text('institution_approve'),
  name: from.text('name'),
  parentName: from.text('parentName'),
  phone: from.text('phone'),
  gender: from.text('gender'),
  age: from.text('age'),
})) {
  /**
   * Hands out the same `noRole` object each time, which works because records are copied by
   * `with`, not changed in place.
   */
  static parseJson = (json: unknown): UserRole => (isRecord(json) ? new UserRole(json) : noRole);

  toJson() {
    const { id, role, approve, name, parentName, phone, gender, age } = this;
    return { id, role, institution_approve: approve, name, parentName, phone, gender, age };
  }
}

/**
 * Must follow the class, which has to exist before it can be instantiated; `parseJson` looks it up
 * only when called.
 */
const noRole = new UserRole();
