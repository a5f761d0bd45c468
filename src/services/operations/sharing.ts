import { get, type Given, post } from '../operation';

/** What a share poster shows; `type` "2" is a post. */
export const shareImageConfig = get(
  '/api/1.0/share/config',
  (args: Given<'relativeId' | 'type'> & { bgUrl?: string }) => ({
    id: args.relativeId,
    type: args.type,
    // Encoded here and once more in the query, which is how the server takes it.
    bgUrl: encodeURIComponent(args.bgUrl || ''),
  }),
);
export const getInviteCode = get('/api/1.0/user/invite-code');
export const invitePosterConfig = get('/api/1.0/invite-code/share-img-config');
/** The owner of an invitation code. */
export const getCodeInfo = get('/api/1.0/user/get-code-info', { code: 'code' });
/** The `url` of a picture of `info` as a QR code. */
export const generateCommonQr = post('/api/1.0/common/generate-qr', (args: { info: string }) => args);
