import { Datum } from './Datum';

// Each has ids of its own, and the post events tell kinds apart by class.

export class Guideline extends Datum {
  static parseJson = (json: unknown) => new Guideline(json);
}

export class Pathway extends Datum {
  static parseJson = (json: unknown) => new Pathway(json);

  readonly isPath: boolean = true;
}
