import { build } from './build.ts';
import { startService, portIsFree } from '../service/main.ts';

const port = Number(process.env['PORT'] ?? 4200);

if (!(await portIsFree(port))) {
  console.error(`\nPort ${port} is taken by another program. Stop it, or choose another port: PORT=4300 npm start\n`);
  process.exit(1);
}
await build('web');
await startService({ port, pages: 'out/web' });
