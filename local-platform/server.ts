import { randomBytes } from 'node:crypto';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import type { Duplex } from 'node:stream';
import { inspect } from 'node:util';

import { testControls } from './engine/controls';
import { Core } from './engine/core';
import { Faults } from './engine/faults';
import type { GraphRequest } from './engine/graphql';
import { placeFiles, readForm } from './engine/multipart';
import { inOwnWords } from './engine/ownWords';
import type { WebHandler } from './engine/rules';
import { scramble, unscramble } from './engine/scrambler';
import { bearer, keptSecret, Sessions } from './engine/sessions';
import { openSite } from './engine/static';
import { asInput, asText } from './engine/values';
import { corsHeaders, readBody, Reply, send, type WebRequest } from './engine/web';

export { signIns } from './data/users';

interface PlatformOptions {
  /** 0, the default, takes a free port. */
  port?: number;
  /** Opens the controls below "/test/" and keeps timers still. */
  testMode?: boolean;
  /** The scrambler key of the app's build, if it has one. */
  key?: string;
  /** An exported web build, served at the same address. */
  staticDir?: string;
  /** The bearer value that the customers' build sends for visitors. */
  visitorToken?: string;
  print?: (line: string) => void;
}

const parseObject = (text: string) => asInput(text.trim() ? JSON.parse(text) : {});

/** What a form sent, with or without files; nothing for JSON. */
function formOf(raw: Buffer, type: string) {
  if (type.startsWith('multipart/form-data')) return readForm(raw, type);
  if (!type.startsWith('application/x-www-form-urlencoded')) return undefined;
  return { fields: Object.fromEntries(new URLSearchParams(raw.toString('utf8'))), files: {} };
}

/** Starts the stand-in server of the app on the loopback address. */
export async function startPlatform(options: PlatformOptions = {}) {
  const { port = 0, testMode = false, key = '', staticDir, visitorToken = '', print = console.log } = options;
  const sessions = new Sessions(testMode ? randomBytes(32).toString('hex') : keptSecret());
  const faults = new Faults();
  let url = '';
  const makeCore = () => {
    const made = new Core({ testMode, sessions, print });
    made.files.origin = url;
    return made;
  };
  let core = makeCore();

  const controls = testControls({
    core: () => core,
    faults,
    reset() {
      core.stop();
      faults.clear();
      core = makeCore();
    },
  });

  async function graphql(request: IncomingMessage, raw: Buffer): Promise<Reply | 'drop'> {
    const type = request.headers['content-type'] ?? '';
    let body: Record<string, unknown>;
    if (type.startsWith('multipart/form-data')) {
      const { fields, files } = readForm(raw, type);
      body = parseObject(fields.operations ?? '');
      placeFiles(body, JSON.parse(fields.map ?? '{}'), files);
    } else body = parseObject(unscramble(raw.toString('utf8'), key));
    const asked = body as unknown as GraphRequest;
    const pack = (result: object) =>
      key ? new Reply(200, scramble(JSON.stringify(result), key)) : new Reply(200, result);

    const roots = core.graph.rootFields(asText(asked.query));
    const reply = await faults.around(['graphql', ...roots], true, async () => {
      const token = bearer(request.headers.authorization);
      const visits =
        visitorToken !== '' && token === visitorToken && roots.every((root) => core.isOpen(root));
      const call = visits ? core.visitor() : core.enter(token);
      if (call) return new Reply(200, inOwnWords(asked.query, await core.graph.run(asked, call)));
      // The check at the start of the app reads the status; all other callers read the message.
      if ('fetchPolicy' in body) return new Reply(401, { errors: [{ message: 'unAuthorized' }] });
      return new Reply(200, { data: null, errors: [{ message: 'ERR_INVALID_AUTH' }] });
    });
    return reply === 'drop' || reply.status !== 200 ? reply : pack(reply.body as object);
  }

  async function plain(
    handler: WebHandler,
    name: string,
    address: URL,
    request: IncomingMessage,
    raw: Buffer,
  ) {
    const type = request.headers['content-type'] ?? '';
    const form = formOf(raw, type);
    const asked: WebRequest = {
      method: request.method ?? 'GET',
      path: name,
      query: address.searchParams,
      body: form?.fields ?? (request.method === 'POST' ? parseObject(raw.toString('utf8')) : {}),
      files: form?.files ?? {},
      call: core.enter(bearer(request.headers.authorization)),
      origin: url,
    };
    return handler(asked);
  }

  function findCall(method: string, name: string): WebHandler | undefined {
    const exact = core.calls.get(`${method} ${name}`);
    if (exact) return exact;
    const folder = [...core.calls.keys()]
      .filter((address) => address.endsWith('/') && `${method} ${name}/`.startsWith(address))
      .sort((one, other) => other.length - one.length)[0];
    return folder === undefined ? undefined : core.calls.get(folder);
  }

  async function answer(request: IncomingMessage): Promise<Reply | object | 'drop'> {
    const address = new URL(request.url ?? '/', 'http://localhost');
    const name = decodeURIComponent(address.pathname)
      .replaceAll(/\/{2,}/g, '/')
      .slice(1);
    const method = request.method === 'HEAD' ? 'GET' : (request.method ?? 'GET');
    if (method === 'OPTIONS') return new Reply(204);
    const raw = await readBody(request);
    if (name.startsWith('test/') && testMode)
      return controls(name.slice(5), parseObject(raw.toString('utf8')));

    const handler = findCall(method, name);
    const isStore = /^(store|link)\//.test(name);
    if (faults.offline && (handler || isStore || name === 'graphql')) return 'drop';
    if (name === 'graphql' && method === 'POST') return graphql(request, raw);
    if (handler) return faults.around([name], false, () => plain(handler, name, address, request, raw));
    if (isStore) {
      const rest = name.slice(name.indexOf('/') + 1);
      const { range } = request.headers;
      return faults.around([name, 'store'], false, () =>
        name.startsWith('link/') ? core.files.followLink(rest, range) : core.files.open(rest, range),
      );
    }
    if (staticDir !== undefined && method === 'GET') return openSite(staticDir, name);
    return new Reply(404, { result: 'FAILURE', reason: 'ERR_NOT_FOUND' });
  }

  async function respond(request: IncomingMessage, response: ServerResponse) {
    for (const [name, value] of Object.entries(corsHeaders)) response.setHeader(name, value);
    try {
      const reply = await answer(request);
      // A browser that hears nothing at all on a kept connection sends the request again by itself.
      if (reply === 'drop') request.socket.end('broken line\r\n');
      else send(response, reply, request.method !== 'HEAD');
    } catch (error) {
      // What cannot be read is the sender's mistake; anything else belongs in the platform's log.
      const isTheirs = [SyntaxError, URIError, RangeError].some((kind) => error instanceof kind);
      const reason = isTheirs ? 'ERR_INVALID_REQUEST' : 'ERR_SERVER';
      if (!isTheirs) print(`${request.method} ${request.url?.split('?')[0]}: ${inspect(error)}`);
      send(response, new Reply(isTheirs ? 400 : 500, { result: 'FAILURE', reason }));
    }
  }

  const server = createServer((request, response) => void respond(request, response));
  // The script of a phone's release may keep this process busy for seconds, and its next call must still come through.
  server.keepAliveTimeout = 60_000;
  server.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    if (faults.offline || !request.url?.startsWith('/ws/')) socket.destroy();
    else core.sockets.accept(request, socket, head);
  });
  const connections = new Set<Socket>();
  server.on('connection', (socket) => {
    connections.add(socket);
    socket.on('close', () => connections.delete(socket));
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, '127.0.0.1', resolve);
  });
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  core.files.origin = url;

  return {
    /** Where everything is served, with a "/" at its end. */
    url,
    get core() {
      return core;
    },
    async close() {
      core.stop();
      for (const socket of connections) socket.destroy();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
