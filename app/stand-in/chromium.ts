import type { ChildProcess } from 'node:child_process';
import { spawn } from 'node:child_process';
import { EventEmitter } from 'node:events';
import inspector from 'node:inspector';
import type { Readable, Writable } from 'node:stream';

interface Answer {
  // Each caller knows what its command answers.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  resolve(value: any): void;
  reject(error: Error): void;
}

/** One Chromium process, spoken to over its debugging pipe; it ends when this process ends. */
export class Chromium extends EventEmitter {
  readonly process: ChildProcess;
  private readonly answers = new Map<number, Answer>();
  private readonly sessions = new Map<string, EventEmitter>();
  private readonly attached = new Map<string, PromiseWithResolvers<string>>();
  private lastId = 0;

  constructor(args: string[]) {
    super();
    const program = process.env['CHROME_BIN'] ?? 'chromium';
    // A test driver attaches to both processes, and waits for the line that the real host prints too.
    const port = inspector.url() ? ['--remote-debugging-port=0'] : [];
    this.process = spawn(program, ['--remote-debugging-pipe', ...port, ...args], {
      stdio: ['ignore', 'ignore', 'pipe', 'pipe', 'pipe'],
    });
    let rest = '';
    (this.process.stdio[4] as Readable).setEncoding('utf8').on('data', (text: string) => {
      const messages = (rest + text).split('\0');
      rest = messages.pop() ?? '';
      for (const message of messages) this.receive(JSON.parse(message));
    });
    this.process.stderr?.setEncoding('utf8').on('data', (text: string) => {
      const line = /DevTools listening on \S+/.exec(text);
      if (line) process.stderr.write(`${line[0]}\n`);
    });
    this.process.on('exit', () => this.emit('exit'));
  }

  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  send(method: string, params: object = {}, sessionId?: string): Promise<any> {
    const id = ++this.lastId;
    return new Promise((resolve, reject) => {
      this.answers.set(id, { resolve, reject });
      (this.process.stdio[3] as Writable).write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
    });
  }

  /** The debugging session of a page, as soon as Chromium has attached it. */
  sessionOf(targetId: string): Promise<string> {
    return this.attachment(targetId).promise;
  }

  events(sessionId: string): EventEmitter {
    const events = this.sessions.get(sessionId) ?? new EventEmitter();
    this.sessions.set(sessionId, events);
    return events;
  }

  private attachment(targetId: string): PromiseWithResolvers<string> {
    const attachment = this.attached.get(targetId) ?? Promise.withResolvers<string>();
    this.attached.set(targetId, attachment);
    return attachment;
  }

  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  private receive({ id, method, params, sessionId, result, error }: any): void {
    if (id) {
      const answer = this.answers.get(id);
      this.answers.delete(id);
      if (error) answer?.reject(new Error(error.message));
      else answer?.resolve(result);
      return;
    }
    if (method === 'Target.attachedToTarget') {
      this.attachment(params.targetInfo.targetId).resolve(params.sessionId);
    }
    (sessionId ? this.events(sessionId) : this).emit(method, params);
  }
}

/** The process whose windows the program opens, once it runs. */
export const browser: { chromium?: Chromium } = {};

/** For what is only asked once windows can exist. */
export function running(): Chromium {
  if (!browser.chromium) throw new Error('The program is not ready yet.');
  return browser.chromium;
}
