import { startService } from '../service/main.ts';
import { build } from './build.ts';
import { portIsFree, wantedPort } from './tools.ts';

const port = wantedPort();

if (!(await portIsFree(port))) {
  console.error(`\nPort ${port} is taken by another program. Stop it, or choose another port: PORT=4300 npm start\n`);
  process.exit(1);
}
await build('web');
await startService({ port, pages: 'out/web' });
