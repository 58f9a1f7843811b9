import { faultsOf } from './faults';
import { allowedFaults } from './allowedFaults';
import type { NativePhone } from './NativePhone';
import { routeParamsOf } from './routeParams';

const unformatted = /undefined|\bNaN\b|\[object |Invalid date|\bnull\b/;

/** Opens every route that the open screen can reach, and returns from it. Throws all problems at the end, by route. */
export async function openEveryScreen(phone: NativePhone): Promise<void> {
  const problems = phone.device.errors.splice(0);
  const home = phone.routes().join(' > ');
  const responses = new Map<string, string>();
  const open = async (route: string, params?: object) => {
    const note = (problem: string) => void problems.push(`${route}: ${problem}`);
    phone.open(route, params);
    await phone.settle().catch((error: Error) => note(error.message));
    const words = phone.contentWords();
    // Outside the tabs, screens may be empty without route parameters.
    if (!words.length && phone.routes()[0] === 'Main') note('is empty');
    const { screen } = phone.device;
    new Set([...screen.unlabeledButtons(), ...screen.silentIcons(), ...screen.lostLabels()]).forEach(note);
    (await phone.keyboardProblems()).forEach(note);
    words.filter((text) => unformatted.test(text)).forEach((text) => note(`shows "${text}"`));
    (await visibleFaults(phone)).forEach((fault) => problems.push(fault));

    phone.device.responses.forEach((answer, address) => responses.set(address, answer));
    if (!(await returnHome(phone, home))) {
      if (!phone.preventsBack()) note(`can't be left: ${phone.routes().join(' > ')}`);
      phone.restart();
      await phone.waitForRoute('Index').catch((error: Error) => note(error.message));
    }
    phone.device.errors.splice(0).forEach(note);
  };

  const routes = phone.knownRoutes();
  for (const route of routes) await open(route);
  // By now, the responses contain values for the route parameters.
  for (const route of routes) {
    const params = routeParamsOf(route, responses);
    if (params) await open(route, params);
  }
  if (problems.length) throw new Error(`\n${[...new Set(problems)].join('\n')}`);
}

/** Returns the visible faults of the open screen, with normal and with large letters. */
async function visibleFaults(phone: NativePhone): Promise<string[]> {
  const { device } = phone;
  // Several routes can lead to the same screen.
  const screen = phone.routes().at(-1) ?? '';
  const isKnown = (fault: string) =>
    allowedFaults.some((known) => known.fault.test(fault) && known.screens.includes(screen));
  const normal = faultsOf(device);
  device.reshape({ ...device.shape, fontScale: 1.3 });
  await phone.settle();
  const large = faultsOf(device).filter((fault) => !normal.includes(fault));
  device.reshape({ ...device.shape, fontScale: 1 });
  const all = [...normal, ...large.map((fault) => `${fault}, with large letters`)];
  return all.filter((fault) => !isKnown(fault)).map((fault) => `${screen}: ${fault}`);
}

async function returnHome(phone: NativePhone, home: string): Promise<boolean> {
  const isHome = () => phone.routes().join(' > ') === home;
  // The first attempt may only close a dialog. On iOS, going back from a tab leads nowhere, so open the home screen.
  for (let i = 0; i < 3 && !isHome(); i++) {
    if (phone.routes()[0] === 'Main') phone.open('Index');
    else phone.back();
    await phone.settle();
  }
  return isHome();
}
