import { Hono } from 'hono';
import { renderSVG } from 'uqr';

import { UNSCALABLE_KEY } from '../seed/media';
import type { World } from '../world/world';
import { drawDocumentPage } from './documentPages';
import { fileResponse, findFile, uploadsOf } from './files';
import { drawIcon } from './icons';
import { measure } from './measure';

export const UPLOAD_TOKEN = 'upload-token';

/**
 * The storage service: it takes a file in a form at any of its addresses (each region has one), names it, and
 * serves it under that key, never scaled.
 */
export function createStorage(world: World) {
  return new Hono()
    .post('/*', async (context) => {
      const { file, token } = await context.req.parseBody();
      if (token !== UPLOAD_TOKEN) return context.json({ error: 'bad token' }, 401);
      if (typeof file !== 'object' || !('arrayBuffer' in file))
        return context.json({ error: 'no file' }, 400);

      const key = `upload-${world.nextId()}`;
      const bytes = Buffer.from(await file.arrayBuffer());
      uploadsOf(world).set(key, { type: measure(bytes)?.type ?? file.type, bytes });
      return context.json({ key });
    })
    .get('/qr/:name', (context) => {
      const text = Buffer.from(context.req.param('name').replace('.svg', ''), 'hex').toString();
      return context.body(withSize(renderSVG(text, { border: 4 })), 200, { 'content-type': 'image/svg+xml' });
    })
    .get('/icon/:name', (context) => {
      const icon = drawIcon(context.req.param('name'));
      return icon ? context.body(icon, 200, { 'content-type': 'image/svg+xml' }) : context.notFound();
    })
    .get('/page/:name', (context) =>
      context.body(drawDocumentPage(context.req.param('name')), 200, { 'content-type': 'image/svg+xml' }),
    )
    .get('/:key', (context) => {
      const key = context.req.param('key');
      const file = findFile(world, key);
      const cannotScale = key === UNSCALABLE_KEY && context.req.url.includes('?');
      if (!file || cannotScale) return context.json({ error: 'no such file' }, 404);
      return fileResponse(file, context.req.header('range'));
    });
}

/** A picture without a size of its own cannot be drawn onto a canvas. */
const withSize = (svg: string) => svg.replace('<svg ', '<svg width="600" height="600" ');
