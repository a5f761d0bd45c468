import { fields, type Fields } from '@/base/fields';

type Data<T> = { [K in keyof T as T[K] extends (...args: never[]) => unknown ? never : K]: T[K] };

/** Some of a record's fields, with new values. */
export type Changes<T> = Partial<Data<T>>;

interface Copyable<T> {
  /** A copy of the same kind with other values: `post.with({ isLike: true })`. Records never change in place. */
  with(changes: Partial<T>): this;
}

/**
 * The base of a record's class. `read` names each field once, with its server key and thereby its type;
 * `new X()` is the record read from an empty object.
 */
export function record<T extends object>(read: (from: Fields) => T) {
  // Giving the finished object its class is several times faster than copying a hundred fields into `this`.
  const ofSameKind = (model: object, values: object) =>
    Object.setPrototypeOf(values, Object.getPrototypeOf(model));

  class Base {
    constructor(json?: unknown) {
      return ofSameKind(this, read(fields(json)));
    }

    with(changes: object) {
      return ofSameKind(this, { ...this, ...changes });
    }
  }
  return Base as unknown as new (json?: unknown) => Readonly<T> & Copyable<T>;
}
