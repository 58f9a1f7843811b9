import path from 'node:path';
import { configDefaults, defineConfig } from 'vitest/config';

// Files of other top folders are imported by their whole path: '#/data/core'.
const own = { '#': import.meta.dirname };

export default defineConfig({
  test: {
    projects: [
      {
        resolve: {
          // Plain functions next to screens may import React Native, which only loads in Metro.
          alias: { 'react-native': path.resolve(import.meta.dirname, 'node_modules/react-native-web'), ...own },
          extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
        },
        define: { __DEV__: 'false' },
        test: {
          name: 'unit',
          // Contains the texts that the app loads after the sign-in.
          setupFiles: ['ui-kit/texts/laterTexts.ts'],
          include: [
            '{config,platform,data,ui-kit,shell,features,server,scripts}/**/*.test.{ts,tsx,mjs}',
            'e2e/staleness/*.test.ts',
          ],
          // Expo doesn't create iOS projects on Windows.
          exclude: [
            ...configDefaults.exclude,
            ...(process.platform === 'win32' ? ['scripts/native/projects.test.ts'] : []),
          ],
          environment: 'node',
          // Busy machines need time.
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
      {
        resolve: { alias: own },
        test: {
          name: 'e2e',
          include: ['e2e/*.test.ts', 'bench/browser.test.ts'],
          environment: 'node',
          pool: 'forks',
          maxWorkers: '75%',
          testTimeout: 180_000,
          hookTimeout: 180_000,
          // A busy machine can miss a gesture. `npm test` lists each test that only passes the second time.
          retry: 1,
          // The same time as for `phone.see` and `phone.press`.
          expect: { poll: { timeout: 40_000 } },
          // Print lists of faults completely.
          chaiConfig: { truncateThreshold: 0 },
        },
      },
      {
        resolve: { alias: own },
        test: {
          name: 'phones',
          include: ['e2e/native/*.test.ts', 'bench/phones.test.ts'],
          environment: 'node',
          pool: 'forks',
          // Some tests open a hundred screens, and a busy machine needs seconds for each.
          testTimeout: 900_000,
          hookTimeout: 180_000,
          // Some tests depend on real time, such as how long a player may leave a duel. A busy machine can be too slow.
          retry: 1,
        },
      },
    ],
  },
});
