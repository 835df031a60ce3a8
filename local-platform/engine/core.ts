import fs from 'node:fs';
import path from 'node:path';

import { FileShelf } from './files';
import { Graph } from './graphql';
import { Model } from './model';
import type { Rec } from './records';
import { Roots } from './roots';
import {
  addRules,
  noRules,
  type Api,
  type Call,
  type RecordRules,
  type Control,
  type WebHandler,
} from './rules';
import { Saver } from './save';
import { readSchema, servedSchema } from './sdl';
import { Seeds } from './seeds';
import { Sessions } from './sessions';
import { Sockets } from './sockets';
import { Store, type Db } from './store';

interface CoreOptions {
  testMode: boolean;
  sessions: Sessions;
  print: (line: string) => void;
}

type Feature<Argument> = { default?: (argument: Argument) => void; after?: string[] };

/** Every file of a folder that exports a function by default is a feature's; the rest are its helpers. */
function readFeatures<Argument>(folder: string): Map<string, Feature<Argument>> {
  const files = fs.readdirSync(path.join(__dirname, '..', folder));
  const names = files.filter((name) => /^[^.]+\.ts$/.test(name)).map((name) => name.slice(0, -3));
  return new Map(
    names
      .toSorted()
      .map((name) => [name, require(`../${folder}/${name}`) as Feature<Argument>] as const)
      .filter(([, module]) => typeof module.default === 'function'),
  );
}

/** Runs each feature once, after those that it names. */
function runInOrder<Argument>(features: Map<string, Feature<Argument>>, run: (name: string) => void) {
  const done = new Set<string>();
  const visit = (name: string) => {
    if (done.has(name)) return;
    done.add(name);
    const feature = features.get(name);
    if (!feature) throw new Error(`There is no "${name}" to run after.`);
    feature.after?.forEach(visit);
    run(name);
  };
  for (const name of features.keys()) visit(name);
}

/**
 * The records and files that the features of `data` make up. Identifiers come from each feature's own row of chance, so
 * a record keeps its own over restarts.
 */
function generate(testMode: boolean) {
  const store = new Store();
  const db = store as unknown as Db;
  const files = new FileShelf(() => undefined);
  const features = readFeatures<Seeds>('data');
  runInOrder(features, (name) => {
    const ids = new Seeds(db, files, `talvo ${name} ids`);
    store.newId = () => ids.id();
    features.get(name)?.default?.(new Seeds(db, files, `talvo ${name}`, testMode));
  });
  return { store, files };
}

/** They are made once in a process. Each start and each reset gets a copy. */
const generated = new Map<boolean, ReturnType<typeof generate>>();

const administrators = new Set(['Admin', 'SuperAdmin']);
const customers = new Set(['User', 'Consumer', 'LG']);
const lockedOut = new Set(['Deleted', 'Blocked']);

/** The platform without its network: schema, records, rules, and who may do what. A reset makes a new one. */
export class Core {
  readonly store: Store;
  readonly db: Db;
  readonly files: FileShelf;
  readonly calls = new Map<string, WebHandler>();
  readonly controls = new Map<string, Control>();
  readonly sessions: Sessions;
  readonly sockets: Sockets;
  readonly roots: Roots;
  readonly graph: Graph;
  #rules = new Map<string, RecordRules>();
  #timers: NodeJS.Timeout[] = [];

  constructor(readonly options: CoreOptions) {
    const { testMode } = options;
    const made = generated.get(testMode) ?? generate(testMode);
    generated.set(testMode, made);
    this.store = new Store(made.store);
    this.db = this.store as unknown as Db;
    const sexOf = (UserId: string) => (this.db.find('Profile', { UserId })?.Sex === 'F' ? 'woman' : 'man');
    this.files = new FileShelf(sexOf, made.files);
    this.sessions = options.sessions;
    this.sockets = new Sockets(
      { enter: (token) => this.enter(token), again: (call) => this.#callOf(call.me.Id, call.session) },
      options.print,
    );
    const model = new Model(servedSchema(readSchema()), this.store, (type) => this.#rulesOf(type));
    const saver = new Saver(model);
    this.roots = new Roots(model, saver);
    this.graph = new Graph(model, this.roots, options.print);
    const api = this.#api(saver);
    const features = readFeatures<Api>('rules');
    runInOrder(features, (name) => features.get(name)?.default?.(api));
  }

  stop(): void {
    for (const timer of this.#timers) clearInterval(timer);
    this.sockets.close();
  }

  #endSession(session: string) {
    this.sessions.end(session);
    this.sockets.close(session);
  }

  endSessionsOf(userId: string): void {
    for (const session of this.sessions.of(userId)) this.#endSession(session);
  }

  /** Whether visitors without an account may read a list. */
  isOpen(root: string): boolean {
    return this.roots.lists.get(root)?.open === true;
  }

  visitor(): Call {
    return this.callFor({ Id: '' });
  }

  /** The caller that a token stands for. */
  enter(token: string): Call | undefined {
    const claims = this.sessions.check(token);
    return claims && this.#callOf(claims.id, claims.sid);
  }

  #callOf(userId: string, session: string): Call | undefined {
    const me = this.db.get('User', userId);
    if (!me || lockedOut.has(me.Status ?? '') || this.sessions.hasEnded(session)) return undefined;
    return this.callFor(me, session);
  }

  callFor(me: Rec<'User'>, session = ''): Call {
    const isAdministrator = administrators.has(me.Role ?? '');
    let branch: Set<string> | undefined;
    const below = () => {
      if (branch) return branch;
      branch = new Set([me.Id]);
      for (const id of branch)
        for (const user of this.store.where('User', { ReferrerId: id })) branch.add(user.Id);
      return branch;
    };
    return {
      me,
      session,
      isCustomer: !me.Role || customers.has(me.Role),
      get branch() {
        return below();
      },
      isMine: (userId) => isAdministrator || (typeof userId === 'string' && below().has(userId)),
      reaches: (role) => this.#level(role) > 0 && this.#level(me.Role) >= this.#level(role),
    };
  }

  #level(role: unknown): number {
    return this.db.find('Role', { Name: role as string })?.Level ?? 0;
  }

  #rulesOf(type: string): RecordRules {
    const rules = this.#rules.get(type) ?? noRules();
    this.#rules.set(type, rules);
    return rules;
  }

  #api(saver: Saver): Api {
    const { roots, sockets, store } = this;
    return {
      db: this.db,
      files: this.files,
      testMode: this.options.testMode,
      print: this.options.print,
      sessions: this.sessions,
      callFor: (user) => this.callFor(user),
      enter: (token) => this.enter(token),
      record: (type, options) => addRules(this.#rulesOf(type), options),
      list: (field, _type, options) => void roots.lists.set(roots.known('Query', field), options),
      query: (field, answer) => void roots.answers.set(`Query ${roots.known('Query', field)}`, answer),
      mutation: (field, answer) =>
        void roots.answers.set(`Mutation ${roots.known('Mutation', field)}`, answer),
      run: async (query, call) => ({ ...(await this.graph.run({ query }, call)).data }),
      save: (type, input, call) => store.atomic(() => saver.save(type, input, call)) as never,
      remove: (type, id, call) => store.atomic(() => saver.remove(type, id, call)) as never,
      onSocket: (name, handler) => {
        sockets.handlers.set(name, [...(sockets.handlers.get(name) ?? []), handler]);
      },
      sendTo: (userId, name, data) => sockets.sendTo(userId, name, data),
      endSession: (session) => this.#endSession(session),
      control: (name, control) => void this.controls.set(name, control),
      call: (address, handler) => void this.calls.set(address, handler),
      every: (seconds, task) => {
        if (!this.options.testMode) this.#timers.push(setInterval(task, seconds * 1000).unref());
      },
    };
  }
}
