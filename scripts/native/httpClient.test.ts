import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { compileModsAsync, type ExportedConfig } from 'expo/config-plugins';
import { expect, it, onTestFinished } from 'vitest';
import appConfig from '#/app.config';
import withHttpClient from '#/config/native/withHttpClient';
import { root } from '../processes';

it('puts the client into the Android project, which takes it before React Native starts', async () => {
  expect(appConfig.plugins).toContain('./config/native/withHttpClient');
  const projectRoot = mkdtempSync(path.join(tmpdir(), 'brellium-android-'));
  onTestFinished(() => rmSync(projectRoot, { recursive: true }));
  const template = path.join(root, 'node_modules/expo/template.tgz');
  execFileSync('tar', ['-xzf', template, '--strip-components=1', '-C', projectRoot]);
  const config: ExportedConfig = withHttpClient({ ...appConfig, android: { package: 'com.helloworld' } });
  await compileModsAsync(config, { projectRoot, platforms: ['android'] });

  const read = (file: string) => readFileSync(path.join(projectRoot, 'android/app/src/main/java', file), 'utf8');
  const [, call] =
    /app\.brellium\.(\w+)\(\)[^]*loadReactNative\(/.exec(read('com/helloworld/MainApplication.kt')) ?? [];
  expect(read('app/brellium/HttpClient.kt')).toContain(`fun ${call}() =`);
});
