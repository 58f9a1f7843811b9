import { it } from 'vitest';
import { setupNativePhones } from '#/e2e/native/harness';
import { startPhones } from './phones';

const startPhone = setupNativePhones('android');

it('The benchmark finds the words that it waits for on a phone', async () => {
  await startPhones(
    () => startPhone('Demo'),
    (begin, words) => begin().see(words),
  );
});
