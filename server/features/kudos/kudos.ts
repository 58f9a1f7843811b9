import { Chance } from '../../world/chance';
import { day, dayStart } from '../../world/clock';
import { nameOf } from '../../world/people';
import { both, inLanguage } from '../../world/texts';
import { part, type World } from '../../world/World';
import { tell } from '../messages/messages';

export interface Kudos {
  id: number;
  title: string;
  from: string;
  to: string;
  text: string;
  time: number;
}

const title = (uid: string, name: string, text: string) => ({ uid, name, text });

export const kudosTitles = [
  title(
    'k1',
    both('Takım Oyuncusu', 'Team Player'),
    both('Her zaman yardıma koşan arkadaşına.', 'For whoever always helps.'),
  ),
  title('k2', both('Güler Yüz', 'Bright Smile'), both('Günü güzelleştirene.', "For brightening everyone's day.")),
  title(
    'k3',
    both('Çözüm Ustası', 'Problem Solver'),
    both('Zor müşteriyi mutlu edene.', 'For making a difficult customer happy.'),
  ),
  title('k4', both('Yol Gösteren', 'Guide'), both('Bildiğini paylaşana.', 'For whoever shares what they know.')),
];

export const kudosNotes = [
  both('Dün çok yardımcı oldun!', 'You were a great help yesterday!'),
  both('Teşekkürler!', 'Thank you!'),
  both('Sayende hedefi tutturduk.', 'We made the target thanks to you.'),
  both('İyi ki varsın.', 'I am glad you are here.'),
];

export const kudosPerDay = 3;

export const kudosOf = part(({ people, openedAt: now }): Kudos[] => {
  const chance = new Chance('kudos');
  const senders = people.all.filter((person) => person.hasApp && person.userName !== 'can');
  return Array.from({ length: 120 }, (_, i) => {
    const from = chance.pick(senders);
    const to = i % 8 === 0 ? people.all[0] : chance.pick(senders.filter((person) => person !== from));
    return {
      id: i + 1,
      title: chance.pick(kudosTitles).uid,
      from: from === to ? 'u7' : from.uid,
      to: to?.uid ?? 'u1',
      text: chance.pick(kudosNotes),
      time: now - chance.next() * 60 * day - day,
    };
  });
});

const isSameDay = (a: number, b: number) => dayStart(a) === dayStart(b);

/** How many somebody can still send today. */
export function kudosLeft(world: World, from: string): number {
  const today = kudosOf(world).filter((one) => one.from === from && isSameDay(one.time, world.clock.now()));
  return Math.max(0, kudosPerDay - today.length);
}

/** Null when it was sent, or why not. */
export function sendKudos(world: World, from: string, to: string, title: string, text: string): string | null {
  if (from === to || !world.people.byUId.has(to) || !kudosTitles.some((one) => one.uid === title))
    return 'Invalid Kudos';
  if (kudosLeft(world, from) === 0) return 'Daily Kudos Limit';
  giveKudos(world, { from, to, title, text });
  return null;
}

export function giveKudos(world: World, given: Pick<Kudos, 'from' | 'to' | 'title' | 'text'>): void {
  kudosOf(world).push({ id: kudosOf(world).length + 1, time: world.clock.now(), ...given });
  const sender = world.people.byUId.get(given.from);
  const name = sender ? nameOf(sender) : '';
  tell(world, {
    kind: 'notification',
    uid: given.to,
    name: both('Takdir edildin', "You've received kudos"),
    text: both(`${name}: ${inLanguage(given.text, 'tr')}`, `${name}: ${inLanguage(given.text, 'en')}`),
    reference: 'kudos',
  });
}
