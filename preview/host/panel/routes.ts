/*
 * Serves the panel: its HTML is read and its script and styles are bundled when asked for, while
 * the PDF reader comes straight from the installed package.
 */
import { readFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';

import { serveStatic } from '@hono/node-server/serve-static';
import { build } from 'esbuild';
import { Hono } from 'hono';

async function bundled(entry: string) {
  // Without writing, esbuild hands the output over in memory, so no bundle lands on disk.
  const { outputFiles } = await build({ entryPoints: [join(__dirname, entry)], bundle: true, write: false });
  return outputFiles.map((file) => file.text).join('');
}

const pdfReader = serveStatic({
  root: dirname(require.resolve('pdfjs-dist/package.json')),
  // The package knows nothing of the mount point: /preview/pdf/web/viewer.html becomes
  // /web/viewer.html under its folder.
  rewriteRequestPath: (path) => path.replace('/preview/pdf', ''),
});

/** The panel's page, bundled at each request so that a reload shows a change, and the browser's PDF reader. */
export const panel = new Hono()
  .get('/preview/pdf/*', pdfReader)
  .get('/preview', async (context) => context.html(await readFile(join(__dirname, 'index.html'), 'utf8')))
  .get('/preview/panel.js', async (context) =>
    context.body(await bundled('main.ts'), 200, { 'content-type': 'text/javascript; charset=utf-8' }),
  )
  .get('/preview/panel.css', async (context) =>
    context.body(await bundled('panel.css'), 200, { 'content-type': 'text/css; charset=utf-8' }),
  );
