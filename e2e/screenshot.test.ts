import { execFile } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { promisify } from 'node:util';
import { expect, test } from 'vitest';
import { root } from '#/scripts/processes';
import { setupPhones } from './harness';

const openPhone = setupPhones();

test('presses a control before "npm run screenshot" takes the picture', async () => {
  const phone = await openPhone();
  await phone.start();
  const { origin } = new URL(phone.page.url());
  const folder = mkdtempSync(path.join(tmpdir(), 'brellium-'));
  try {
    const options = ['Demo', '/', path.join(folder, 'home.png'), '--press', 'Bildirimler', '--at', origin];
    const script = ['--import', 'tsx', 'scripts/screenshot.ts', ...options];
    const { stdout } = await promisify(execFile)(process.execPath, script, { cwd: root });
    expect(stdout).toMatch(/shows .*\/Notifications$/m);
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
});
