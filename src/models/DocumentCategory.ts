import { record } from './record';

/** A subject of the document library. */
export class DocumentCategory extends record((from) => ({
  id: from.id('id'),
  name: from.text('name'),
  datumCount: from.shown('datum_count'),
  /** Its recommended topics. */
  children: from.each('children', (child) => ({ id: child.id('id'), name: child.text('name') })),
})) {
  static parseJson = (json: unknown) => new DocumentCategory(json);
}
