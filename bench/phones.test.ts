import { it } from 'vitest';
import { setupNativePhones } from '#/e2e/native/harness';
import { startPhones } from './phones';

const startPhone = setupNativePhones('android');

it('starts a phone until it shows its first text', async () => {
  await startPhones(
    () => startPhone('Demo'),
    (begin, words) => begin().see(words),
  );
});
