import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';

import { WebSocketServer, type WebSocket } from 'ws';

import type { Call, SocketAnswer, SocketHandler } from './rules';
import { asInput, type Input } from './values';

const frame = (name: string, data?: unknown) => JSON.stringify({ name, data });

/** Chat events carry an object as JSON text inside the frame, alert events carry it plain. */
const readData = (data: unknown): Input =>
  asInput(typeof data === 'string' && data ? JSON.parse(data) : data);

interface Door {
  /** Who a token belongs to, when a connection opens. */
  enter(token: string): Call | undefined;
  /** The same person some time later, whose token may have been renewed meanwhile. */
  again(call: Call): Call | undefined;
}

/** The open connections, by user. */
export class Sockets {
  readonly handlers = new Map<string, SocketHandler[]>();
  #server = new WebSocketServer({ noServer: true, maxPayload: 1024 * 1024 });
  #open = new Map<WebSocket, Call>();

  constructor(
    readonly door: Door,
    readonly print: (line: string) => void,
  ) {}

  accept(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    const address = new URL(request.url ?? '/', 'http://localhost');
    this.#server.handleUpgrade(request, socket, head, (connection) =>
      this.#welcome(connection, address.searchParams.get('token') ?? ''),
    );
  }

  sendTo(userId: string, name: string, data?: unknown): void {
    for (const [connection, call] of this.#open) {
      if (call.me.Id === userId && this.door.again(call)) connection.send(frame(name, data));
    }
  }

  /** Ends the connections of a session, or breaks all of them as a server does that goes away. */
  close(session?: string): void {
    for (const [connection, call] of this.#open) {
      if (session === undefined) connection.terminate();
      else if (call.session === session) this.#refuse(connection);
    }
  }

  #refuse(connection: WebSocket) {
    connection.send(frame('error', 'EAUTH'));
    connection.close(1008, 'EAUTH');
  }

  #welcome(connection: WebSocket, token: string) {
    const call = this.door.enter(token);
    connection.on('error', () => connection.terminate());
    if (!call) {
      this.#refuse(connection);
      return;
    }
    this.#open.set(connection, call);
    connection.on('close', () => this.#open.delete(connection));
    connection.on('message', (message: Buffer) => {
      const current = this.door.again(call);
      const answer = (name: string, data?: unknown) => connection.send(frame(name, data));
      if (current) this.#receive(message.toString('utf8'), current, answer);
      else this.#refuse(connection);
    });
  }

  #receive(text: string, call: Call, answer: SocketAnswer) {
    let event = 'without a name';
    try {
      const { name, data } = JSON.parse(text) as { name: string; data?: unknown };
      event = name;
      for (const handler of this.handlers.get(event) ?? []) handler(readData(data), call, answer);
    } catch (error) {
      this.print(`Socket event ${event}: ${String(error)}`);
    }
  }
}
