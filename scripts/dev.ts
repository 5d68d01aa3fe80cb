import { spawn } from 'node:child_process';
import { startService } from '../service/main.ts';
import { watchShell } from './shell.ts';
import { bin, freePort, portIsFree, root } from './tools.ts';

const program = process.argv[2] ?? 'web';
if (!['web', 'desktop', 'admin'].includes(program)) {
  console.error(`\nnpm run dev knows web, desktop and admin, not "${program}".\n`);
  process.exit(1);
}
if (!(await portIsFree(3000))) {
  console.error('\nPort 3000 is taken by another program, perhaps by another npm run dev.\n');
  process.exit(1);
}
if (program === 'desktop') {
  await watchShell();
  console.log('\nOpen the program with: npm run desktop -- --serve');
}
const port = await freePort();
const address = 'http://localhost:3000';
// Each door has requests and sign-ins of its own.
const service = await startService(program === 'admin' ? { port, portal: { port: 0, address } } : { port, address });
const answering = new URL(service.portalAddress ?? service.address);
const server = spawn(bin('ng'), ['serve', program], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, SERVICE_PORT: answering.port },
  shell: process.platform === 'win32',
});
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => server.kill(signal));
server.on('exit', (code) => process.exit(code ?? 1));
