// Packs the desktop program for installation. What follows "npm run package --" is passed on to electron-builder.
import { build, readSettings } from './build.ts';
import { run } from './tools.ts';

await build('desktop');
const { updateFeed } = readSettings() ?? {};
// Before an update is installed, its signature is compared with that of the program, which therefore needs one.
const updates = updateFeed
  ? ['-c.publish.provider=generic', `-c.publish.url=${updateFeed}`, '-c.forceCodeSigning=true']
  : [];
// Only releases need the packer and its many parts, so it is no dependency of the project.
const packer = ['--yes', 'electron-builder@26.18.1', '--config', 'app/builder.json', '--publish', 'never'];
process.exit(await run('npx', [...packer, ...updates, ...process.argv.slice(2)]));
