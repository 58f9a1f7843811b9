import path from 'node:path';
import { defineConfig } from 'vitest/config';

// Files of other top folders are imported by their whole path: '#/data/core'.
const own = { '#': import.meta.dirname };

export default defineConfig({
  test: {
    projects: [
      {
        resolve: {
          // Rules beside screens may name the toolkit, whose phone half only loads in the bundler.
          alias: { 'react-native': path.resolve(import.meta.dirname, 'node_modules/react-native-web'), ...own },
          extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
        },
        define: { __DEV__: 'false' },
        test: {
          name: 'unit',
          // As for somebody who is signed in.
          setupFiles: ['ui-kit/texts/laterTexts.ts'],
          include: [
            '{config,platform,data,ui-kit,shell,features,server,scripts}/**/*.test.{ts,tsx,mjs}',
            'e2e/staleness/*.test.ts',
          ],
          environment: 'node',
          // Patient with busy machines.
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
          // A busy machine can lose a gesture. "npm test" names every test that needed its second attempt.
          retry: 1,
          // As long as a phone waits for what it is told to see or press.
          expect: { poll: { timeout: 40_000 } },
          // Lists of faults are printed whole: nobody can look again where a run is over.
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
          // Some open a hundred pages, and a busy machine needs seconds for each.
          testTimeout: 900_000,
          hookTimeout: 180_000,
        },
      },
    ],
  },
});
