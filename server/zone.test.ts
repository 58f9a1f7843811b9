/*
 * Checks over HTTP that the back end adopts a reported time zone for the times it sends, and
 * refuses names that aren't zones.
 */
import { afterAll, expect, test } from 'vitest';
import type { Form } from '#/data/records';
import { runBackEnd } from './testClient';

const { origin, get, control, signIn } = runBackEnd();

const ownZone = process.env.TZ;
afterAll(() => {
  // Assigning undefined to an environment variable would store the text "undefined", so it is
  // deleted.
  if (ownZone === undefined) delete process.env.TZ;
  else process.env.TZ = ownZone;
});

const say = async (name: string) => (await fetch(`${origin()}/_zone?name=${encodeURIComponent(name)}`)).status;

test('returns times in the time zone that the page reports', async () => {
  const token = await signIn();
  await control('join?user=ayse&form=3001');
  const startIn = async (zone: string) => {
    expect(await say(zone)).toBe(204);
    return (await get<Form>('/api/Users/Current/Forms/3001', token)).Stat?.StartTime ?? '';
  };
  // The zone belongs to the whole process, so the two requests must run one after the other, not
  // in parallel.
  const [inTokyo, inLima] = [await startIn('Asia/Tokyo'), await startIn('America/Lima')];
  // Neither zone has daylight saving time, so fixed offsets do: 21:00 in Tokyo is 07:00 in Lima.
  expect(Date.parse(`${inTokyo}+09:00`)).toBe(Date.parse(`${inLima}-05:00`));
  // Two times that are wrong by the same amount would pass the comparison above, so one is also
  // held against the real clock.
  expect(Math.abs(Date.parse(`${inLima}-05:00`) - Date.now())).toBeLessThan(60_000);
});

// "Nowhere/Land" has the form of a zone and fails only when `Intl` looks it up; the paths already
// fail the pattern in `useZone`.
test.each(['', 'Nowhere/Land', ':/etc/passwd', '../../etc/passwd'])('refuses "%s" as a time zone', async (name) => {
  expect(await say(name)).toBe(400);
});
