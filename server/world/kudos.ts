import type { World } from '.';
import { Chance } from './chance';
import { day } from './clock';
import type { People } from './people';

export interface Kudos {
  id: number;
  title: string;
  from: string;
  to: string;
  text: string;
  time: number;
}

export const kudosTitles = [
  { uid: 'k1', name: 'Takım Oyuncusu', text: 'Her zaman yardıma koşan arkadaşına.' },
  { uid: 'k2', name: 'Güler Yüz', text: 'Günü güzelleştirene.' },
  { uid: 'k3', name: 'Çözüm Ustası', text: 'Zor müşteriyi mutlu edene.' },
  { uid: 'k4', name: 'Yol Gösteren', text: 'Bildiğini paylaşana.' },
];

export const kudosPerDay = 3;

export function createKudos(people: People, now: number): Kudos[] {
  const chance = new Chance('kudos');
  const senders = people.all.filter((person) => person.hasApp && person.userName !== 'can');
  const notes = ['Dün çok yardımcı oldun!', 'Teşekkürler!', 'Sayende hedefi tuttuk.', 'İyi ki varsın.'];
  return Array.from({ length: 120 }, (_, i) => {
    const from = chance.pick(senders);
    const to = i % 8 === 0 ? people.all[0] : chance.pick(senders.filter((person) => person !== from));
    return {
      id: i + 1,
      title: chance.pick(kudosTitles).uid,
      from: from === to ? 'u7' : from.uid,
      to: to?.uid ?? 'u1',
      text: chance.pick(notes),
      time: now - chance.next() * 60 * day - day,
    };
  });
}

/** Null when it was sent, or why not. */
export function sendKudos(
  world: World,
  from: string,
  to: string,
  title: string,
  text: string,
): string | null {
  const now = world.clock.now();
  if (from === to || !world.people.byUId.has(to) || !kudosTitles.some((one) => one.uid === title))
    return 'Invalid Kudos';
  const today = new Date(now).toDateString();
  const sent = world.kudos.filter((one) => one.from === from && new Date(one.time).toDateString() === today);
  if (sent.length >= kudosPerDay) return 'Daily Kudos Limit';
  world.kudos.push({ id: world.kudos.length + 1, title, from, to, text, time: now });
  return null;
}
