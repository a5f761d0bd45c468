import { once } from 'node:events';
import { createServer, request, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { connect, type AddressInfo } from 'node:net';
import { pipeline, type Duplex } from 'node:stream';

import { getRequestListener } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { Hono } from 'hono';

import { createBackend } from './backend/backend';
import { panel } from './host/panel/routes';

const LOOPBACK = '127.0.0.1';
const LOOPBACK_HOST = /^(127\.0\.0\.1|localhost|\[::1\])(:\d+)?$/;

/** A framed web page has no origin, and still shows the site's pictures and files. */
const OPEN_TO_ALL = /^\/(site|storage)\/[\w/-]*(\.(?!bundle|map)\w+)?(\?|$)/;

/** Never the app's, also where the backend has nothing; but the bundler serves the stand-in's chunks by their path. */
const BACKEND_ONLY = /^\/(api|site|storage|preview)\/(?!.*\.(bundle|map)$)/;

/** Where the app comes from: a running bundler, or the folder of a web export. */
export type AppSource = { metroPort: number } | { folder: string };

export type Preview = Awaited<ReturnType<typeof startPreview>>;

/** Serves a fresh backend and the app under one origin: on `firstPort` or the next free one, else on any. */
export async function startPreview(source: AppSource, firstPort = 0) {
  const backend = createBackend();
  const standIns = new Hono().route('/', panel).route('/', backend.app);

  const server = createServer((incoming, outgoing) =>
    getRequestListener(async (asked) => {
      if (isFromElsewhere(incoming)) return new Response(null, { status: 403 });
      const response = await standIns.fetch(asked, { incoming, outgoing });
      if (response.status !== 404 || BACKEND_ONLY.test(new URL(asked.url).pathname)) return response;
      if ('folder' in source) return exportedApp(source.folder).fetch(asked);
      passOn(source.metroPort, incoming, outgoing);
      return RESPONSE_ALREADY_SENT;
    })(incoming, outgoing),
  );
  if ('metroPort' in source) {
    server.on('upgrade', (incoming, socket) => {
      if (isFromElsewhere(incoming)) socket.end('HTTP/1.1 403 Forbidden\r\n\r\n');
      else passOnSocket(source.metroPort, incoming, socket);
    });
  }

  return {
    origin: `http://${LOOPBACK}:${await listen(server, firstPort)}`,
    backend,
    close() {
      backend.troubles.clear();
      server.close();
      server.closeAllConnections();
    },
  };
}

/** Another web site in the developer's browser must not read the bundle with its settings, nor work the controls. */
function isFromElsewhere({ headers, method, url = '' }: IncomingMessage) {
  const { host = '', origin } = headers;
  if (!LOOPBACK_HOST.test(host)) return true;
  if (OPEN_TO_ALL.test(url) || (method === 'GET' && headers['sec-fetch-dest'] === 'document')) return false;
  const site = String(headers['sec-fetch-site'] ?? 'none');
  return !['same-origin', 'none'].includes(site) || (origin !== undefined && origin !== `http://${host}`);
}

/** Every page's address leads to index.html. A name with a dot is a file, and may be missing. */
const exportedApp = (root: string) =>
  new Hono().use(serveStatic({ root })).get('/:page{[^.]*}', serveStatic({ root, path: 'index.html' }));

function passOn(port: number, incoming: IncomingMessage, outgoing: ServerResponse) {
  const { method, url: path, headers } = incoming;
  const passed = request({ host: LOOPBACK, port, method, path, headers, agent: false }, (response) => {
    outgoing.writeHead(response.statusCode ?? 502, response.headers);
    pipeline(response, outgoing, () => {});
  });
  passed.on('error', () => outgoing.destroy());
  incoming.pipe(passed);
}

/** The bundler sends changed code through a web socket. */
function passOnSocket(port: number, { url, headers }: IncomingMessage, browser: Duplex) {
  const metro = connect(port, LOOPBACK);
  const headerLines = Object.entries(headers).map(([name, value]) => `${name}: ${value}`);
  metro.write([`GET ${url} HTTP/1.1`, ...headerLines, '', ''].join('\r\n'));
  pipeline(browser, metro, browser, () => {});
}

async function listen(server: Server, port: number): Promise<number> {
  try {
    await once(server.listen(port, LOOPBACK), 'listening');
    return (server.address() as AddressInfo).port;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    return listen(server, port + 1);
  }
}
