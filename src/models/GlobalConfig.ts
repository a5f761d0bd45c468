import { record } from './record';

const USUAL_MAX_PRICE = 9;

/** What the server configures for the whole app. */
export class GlobalConfig extends record((from) => ({
  /** The picture of the official account's QR code. */
  officialUrl: from.text('official_account_qr'),
  /** The highest price that an uploaded document may be given. */
  datumUploadMaxPrice: from.number('datum_upload_max_price') || USUAL_MAX_PRICE,
})) {
  static parseJson = (json: unknown) => new GlobalConfig(json);
}
