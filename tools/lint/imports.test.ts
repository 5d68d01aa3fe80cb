import assert from 'node:assert/strict';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { findCycle, layerError } from './imports.ts';

test('an import may only lead to the same layer or below', () => {
  const cases: [from: string, to: string, allowed: boolean][] = [
    ['client/core/api/api-service.ts', 'client/session/app-bus-service.ts', false],
    ['client/core/api/api-service.ts', 'client/kit/dialogs/dialog-service.ts', false],
    ['client/kit/dialogs/dialog-service.ts', 'client/core/api/api-service.ts', true],
    ['client/session/auth-guard.ts', 'client/queue/index.ts', false],
    ['client/composer/composer.ts', 'client/thread/thread.ts', false],
    ['client/business/contacts/contact.ts', 'client/kit/dialogs/dialog-service.ts', false],
    ['client/kit/media/attachment.ts', 'client/business/media/media-item.ts', true],
    ['client/queue/queue-page.ts', 'client/composer/composer.ts', true],
    ['client/queue/queue-page.ts', 'client/contacts/index.ts', true],
    ['client/queue/queue-page.ts', 'client/contacts/contact.ts', false],
    ['client/queue/queue-page.ts', 'client/queue/index.ts', false],
    ['client/queue/queue-page.ts', 'client/routes.ts', false],
    ['client/routes.ts', 'client/queue/queue-page.ts', true],
    ['client/routes.ts', 'client/testing/test-session.ts', false],
    ['client/core/api/api-service.spec.ts', 'client/testing/test-session.ts', true],
    ['admin/main.ts', 'client/core/api/api-service.ts', true],
    ['client/core/api/api-service.ts', 'admin/main.ts', false],
    ['client/core/api/api-service.ts', 'service/main.ts', false],
    ['service/main.ts', 'client/business/media/media-item.ts', false],
  ];
  for (const [from, to, allowed] of cases) {
    assert.equal(layerError(from, to, false) === undefined, allowed, `${from} → ${to}`);
  }
  assert.equal(layerError('service/main.ts', 'client/business/media/media-item.ts', true), undefined);
});

test('a cycle over several files is found, one of types alone is none', () => {
  const root = mkdtempSync(join(tmpdir(), 'cycle-'));
  const file = (name: string, text: string) => {
    writeFileSync(join(root, name), text);
    return join(root, name);
  };
  const a = file('a.ts', `import { b } from './b';`);
  const b = file('b.ts', `import {\n  c,\n} from './c';`);
  file('c.ts', `export * from './a';`);
  const d = file('d.ts', `import { e } from './e';`);
  const e = file('e.ts', `import type { d } from './d';`);
  assert.equal(findCycle(root, a, b)?.length, 4);
  assert.equal(findCycle(root, d, e), undefined);
  rmSync(root, { recursive: true });
});
