import { startService } from '../service/main.ts';
import { build } from './build.ts';
import { portIsFree, wantedPort } from './tools.ts';

const port = wantedPort();
/** The staff portal's: browsers keep its sign-ins apart from the client's by it. */
const portalPort = port + 1;

for (const each of [port, portalPort]) {
  if (await portIsFree(each)) continue;
  console.error(`\nPort ${each} is taken by another program. Stop it, or choose other ports: PORT=4300 npm start\n`);
  process.exit(1);
}
await build('web');
await build('admin');
await startService({ port, pages: 'out/web', portal: { port: portalPort, pages: 'out/admin' } });
