// Packs the desktop program for installation. What follows "npm run package --" is passed on to electron-builder.
import { join } from 'node:path';
import { build, readSettings } from './build.ts';
import { root, run } from './tools.ts';

const { updateFeed } = readSettings() ?? {};
if (updateFeed && URL.parse(updateFeed)?.protocol !== 'https:') {
  console.error(`\nUpdates are taken from https addresses only, and "updateFeed" is "${updateFeed}".\n`);
  process.exit(1);
}
await build('desktop');
// Before an update is installed, its signature is compared with that of the program, which therefore needs one.
const updates = updateFeed
  ? ['-c.publish.provider=generic', `-c.publish.url=${updateFeed}`, '-c.forceCodeSigning=true']
  : [];
// Only releases need the packer and its many parts, so they are no dependencies of the project.
const packer = join(root, 'tools/packer');
const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm';
if ((await run(npm, ['ci', '--loglevel=error', '--prefix', packer])) !== 0) process.exit(1);
const program = join(packer, 'node_modules/electron-builder/cli.js');
const options = ['--config', 'app/builder.json', '--publish', 'never', ...updates, ...process.argv.slice(2)];
process.exit(await run(process.execPath, [program, ...options]));
