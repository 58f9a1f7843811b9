import { execFileSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { root, runTool } from '../processes';

// Expo creates native projects inside the app's folder, so use a copy.
const copy = mkdtempSync(path.join(tmpdir(), 'brellium-native-'));
const read = (...place: string[]) => readFileSync(path.join(copy, ...place), 'utf8');

const giftShop = `Ali'nin "$PATH" dükkanı`;

beforeAll(async () => {
  for (const part of ['package.json', 'tsconfig.json', 'app.config.ts', 'assets', 'config', 'scripts']) {
    cpSync(path.join(root, part), path.join(copy, part), { recursive: true });
  }
  symlinkSync(path.join(root, 'node_modules'), path.join(copy, 'node_modules'), 'junction');
  const env = { APP_THEME: 'Solvar', EXPO_PUBLIC_GIFT_SHOP_NAME: giftShop };
  const { isGood, output } = await runTool(['node_modules/expo/bin/cli', 'prebuild', copy, '--no-install'], env);
  if (!isGood) throw new Error(output);
  // Busy machines need time.
}, 300_000);

afterAll(() => rmSync(copy, { recursive: true, force: true }));

it('builds the tenant for which the native project was created, despite other environment variables', () => {
  const tell = 'JSON.stringify([process.env.APP_THEME, process.env.EXPO_PUBLIC_GIFT_SHOP_NAME])';
  const env = { ...process.env, APP_THEME: 'Demo' };
  const onAndroid = ['--require', path.join(copy, 'android/buildValues.js'), '--print', tell];
  const onIos = `. '${copy}/ios/.xcode.env' && "$NODE_BINARY" --print '${tell}'`;
  const told = [execFileSync(process.execPath, onAndroid, { env }), execFileSync('sh', ['-c', onIos], { env })];
  expect(told.map((answer) => JSON.parse(String(answer)) as unknown)).toEqual([
    ['Solvar', giftShop],
    ['Solvar', giftShop],
  ]);
  expect(read('android/app/build.gradle')).toContain('new File(rootDir, "buildValues.js")');
});

it('forbids Android to invert colors in dark mode', () => {
  const [, theme] = /<style name="AppTheme"[^>]*>([^]*?)<\/style>/.exec(
    read('android/app/src/main/res/values/styles.xml'),
  )!;
  expect(theme).toMatch(/name="android:forceDarkAllowed"[^>]*>false</);
});

it('replaces the HTTP client on Android before React Native starts', () => {
  const sources = ['android', 'app/src/main/java/app/brellium'];
  const [, call] =
    /app\.brellium\.(\w+)\(\)[^]*loadReactNative\(/.exec(read(...sources, 'solvar/MainApplication.kt')) ?? [];
  expect(read(...sources, 'HttpClient.kt')).toContain(`fun ${call}() =`);
});

it('names the scene delegate as iOS knows it', () => {
  const [, name] = /<key>UISceneDelegateClassName<\/key>\s*<string>(.*)<\/string>/.exec(
    read('ios/BrelliumSolvar/Info.plist'),
  )!;
  expect(read('ios/BrelliumSolvar/SceneDelegate.swift')).toContain(`@objc(${name})\nclass`);
});

it("leaves out Expo's precompiled frameworks, which Apple rejects", () => {
  expect(read('ios/Podfile.properties.json')).toContain('"EXPO_USE_PRECOMPILED_MODULES": "false"');
  expect(read('ios/Podfile')).toContain("podfile_properties['EXPO_USE_PRECOMPILED_MODULES'] == 'false'");
});

it('reports a PDF that needs a password instead of crashing on Android', () => {
  const sources = 'node_modules/react-native-pdf-renderer/android/src/main/java/com/github/douglasjunior';
  expect(read(sources, 'reactNativePdfRenderer/PdfRendererViewManagerImpl.java')).toMatch(
    /catch \(.*SecurityException/,
  );
});
