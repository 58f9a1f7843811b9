import type { NativePhone } from './NativePhone';

const nonsense = /undefined|\bNaN\b|\[object |Invalid date|\bnull\b/;

/** Opens each route that the open page can lead to, and comes back. What was wrong is told at the end, by route. */
export async function openEveryPage(phone: NativePhone): Promise<void> {
  const problems = phone.device.complaints.splice(0);
  const home = phone.routes().join(' > ');

  for (const route of phone.knownRoutes()) {
    const note = (problem: string) => void problems.push(`${route}: ${problem}`);
    phone.open(route);
    await phone.settle().catch((error: Error) => note(error.message));
    const words = phone.contentWords();
    // Only tabs have something to show whoever opens them; other pages may wait for what leads there.
    if (!words.length && phone.routes()[0] === 'Main') note('shows nothing');
    new Set(phone.device.screen.unheardButtons()).forEach(note);
    (await phone.keyboardTroubles()).forEach(note);
    words.filter((text) => nonsense.test(text)).forEach((text) => note(`says "${text}"`));

    if (!(await returns(phone, home))) {
      if (!phone.holdsBack()) note(`cannot be left: ${phone.routes().join(' > ')}`);
      phone.restart();
      await phone.isAt('Index').catch((error: Error) => note(error.message));
    }
    phone.device.complaints.splice(0).forEach(note);
  }
  if (problems.length) throw new Error(`\n${problems.join('\n')}`);
}

async function returns(phone: NativePhone, home: string): Promise<boolean> {
  const isHome = () => phone.routes().join(' > ') === home;
  // A dialog closes first. From a tab an iPhone only leads to another one.
  for (let i = 0; i < 3 && !isHome(); i++) {
    if (phone.routes()[0] === 'Main') phone.open('Index');
    else phone.back();
    await phone.settle();
  }
  return isHome();
}
