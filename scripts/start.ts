import { startService } from '../service/main.ts';
import { build } from './build.ts';
import { portIsFree } from './tools.ts';

const port = Number(process.env['PORT'] || 4200);

if (!Number.isInteger(port) || port < 1 || port > 65535) {
  console.error(`\nPORT must be a number from 1 to 65535, not "${process.env['PORT']}".\n`);
  process.exit(1);
}
if (!(await portIsFree(port))) {
  console.error(`\nPort ${port} is taken by another program. Stop it, or choose another port: PORT=4300 npm start\n`);
  process.exit(1);
}
await build('web');
await startService({ port, pages: 'out/web' });
