/*
 * Runs the screenshot script as a separate process against a development bundler and a server that
 * uses it, and judges the run by its printed output.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { runTool } from '#/scripts/processes';
import { prebuildScreens, startBundler, startServer, warmUp } from '#/scripts/services';

// All other tests open finished pages, so only this one notices a broken development build. A busy machine needs minutes
// to build it.
test('takes a picture of the development build after pressing a control', async () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'brellium-'));
  // Each cleanup is registered as soon as its resource exists, so a failure in a later step leaves
  // nothing behind.
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }));
  const bundler = await startBundler();
  onTestFinished(() => bundler.stop());
  const { problem, screens } = await warmUp(bundler.url);
  expect(problem).toBeUndefined();
  // Builds only the screens in these folders ahead, before the script has to wait for them.
  await prebuildScreens(screens.filter((address) => /\/(shell|ui-kit|home|feed)\//.test(address)));
  const server = await startServer({ metro: bundler.url });
  onTestFinished(() => server.stop());

  const options = ['Demo', '/', path.join(folder, 'home.png'), '--press', 'Bildirimler', '--at', server.url];
  const { output } = await runTool(['--import', 'tsx', 'scripts/screenshot.ts', ...options]);
  // The m flag lets $ match at the end of any line, as more output may follow.
  expect(output).toMatch(/shows .*\/Notifications$/m);
  expect(output).not.toContain('Console error');
}, 600_000);
