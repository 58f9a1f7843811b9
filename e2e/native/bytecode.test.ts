import { execFile } from 'node:child_process';
import path from 'node:path';
import { promisify } from 'node:util';
import { it } from 'vitest';
import { root } from '#/scripts/processes';
import { bundleOf } from './bundles';

const folders: Partial<Record<NodeJS.Platform, string>> = {
  linux: 'linux64-bin',
  darwin: 'osx-bin',
  win32: 'win64-bin',
};

it.each(['android', 'ios'] as const)('compiles the %s bundle with Hermes', async (platform) => {
  const compiler = path.join(root, 'node_modules/hermes-compiler/hermesc', folders[process.platform] ?? '', 'hermesc');
  const script = bundleOf(platform);
  // The output doesn't go to /dev/null, because the compiler would replace that with a file.
  await promisify(execFile)(compiler, ['-w', '-O0', '-emit-binary', '-out', `${script}.hbc`, script]);
});
