import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestContext } from 'node:test';
import type { ElectronApplication, Page } from 'playwright-core';
import { _electron } from 'playwright-core';
import { place } from './client.ts';
import { startService } from '../service/main.ts';

export interface Desktop {
  shell: ElectronApplication;
  page: Page;
  /** Waits for the next address that the program hands to the system. */
  nextOpened(): Promise<string>;
  /** Waits for the next notification. */
  nextNotification(): Promise<{ title: string; body: string }>;
  /** Clicks the notification that was waited for last. */
  clickNotification(): Promise<void>;
}

export interface Machine {
  /** Where the service answers. */
  address: string;
  /** Where the program keeps its data. */
  folder: string;
  /** Starts the built program, with SHELL_HOST=electron in the real host. */
  startProgram(): Promise<Desktop>;
}

/** A machine with a service of its own, on which the program never ran; an error in a page fails the test. */
export async function openMachine(t: TestContext & { passed?: boolean }): Promise<Machine> {
  const service = await startService({ port: 0, log: () => undefined });
  const folder = mkdtempSync(join(tmpdir(), 'velmora-'));
  const shells: ElectronApplication[] = [];
  const errors: Error[] = [];
  /** What the program wrote, for whoever looks into a failed test. */
  const said: string[] = [];
  t.after(async () => {
    for (const shell of shells) await shell.close();
    await service.close();
    rmSync(folder, { recursive: true, maxRetries: 5 });
    if (!t.passed) console.error(said.join(''));
    if (errors[0]) throw errors[0];
  });

  async function startProgram(): Promise<Desktop> {
    const shell = await _electron.launch({
      ...(process.env['SHELL_HOST'] === 'electron' ? {} : { executablePath: 'app/stand-in/run.ts' }),
      args: ['out', `--user-data-dir=${folder}`],
      env: { ...(process.env as Record<string, string>), ...place, VELMORA_SERVICE: service.address },
    });
    shells.push(shell);
    for (const stream of [shell.process().stdout, shell.process().stderr]) {
      stream?.on('data', (text) => said.push(String(text)));
    }
    // What would reach the system waits in the shell's process instead.
    const handedOver = await shell.evaluateHandle(({ shell: system, Notification }) => {
      const lists = { opened: [] as string[], notifications: [] as Electron.Notification[] };
      system.openExternal = async (url) => void lists.opened.push(url);
      Notification.prototype.show = function (this: Electron.Notification) {
        lists.notifications.push(this);
      };
      const next = async <T>(list: T[]): Promise<T> => {
        const start = performance.now();
        while (list.length === 0) {
          if (performance.now() - start > 30_000) throw new Error('Nothing came.');
          await new Promise((resolve) => setTimeout(resolve, 20));
        }
        return list.shift() as T;
      };
      return { lists, next, last: undefined as Electron.Notification | undefined };
    });
    const page = await shell.firstWindow();
    page.setDefaultTimeout(30_000);
    page.on('pageerror', (error) => errors.push(error));
    await page.waitForURL('**/index-el.html#/app/login');
    return {
      shell,
      page,
      nextOpened: () => handedOver.evaluate(({ lists, next }) => next(lists.opened)),
      nextNotification: () =>
        handedOver.evaluate(async (held) => {
          held.last = await held.next(held.lists.notifications);
          return { title: held.last.title, body: held.last.body };
        }),
      clickNotification: () => handedOver.evaluate(({ last }) => void last?.emit('click')),
    };
  }

  return { address: service.address, folder, startProgram };
}
