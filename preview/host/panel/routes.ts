import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

import { build } from 'esbuild';
import { Hono } from 'hono';

async function bundled(entry: string) {
  const { outputFiles } = await build({ entryPoints: [join(__dirname, entry)], bundle: true, write: false });
  return outputFiles.map((file) => file.text).join('');
}

/** The panel's page. It is bundled at each request, so that a reload shows a change. */
export const panel = new Hono()
  .get('/preview', async (context) => context.html(await readFile(join(__dirname, 'index.html'), 'utf8')))
  .get('/preview/panel.js', async (context) =>
    context.body(await bundled('main.ts'), 200, { 'content-type': 'text/javascript; charset=utf-8' }),
  )
  .get('/preview/panel.css', async (context) =>
    context.body(await bundled('panel.css'), 200, { 'content-type': 'text/css; charset=utf-8' }),
  );
