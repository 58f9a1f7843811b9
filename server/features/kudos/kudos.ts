import { SeededRandom } from '../../world/SeededRandom';
import { dayStart, hour } from '../../world/clock';
import { isNew, nameOf } from '../../world/people';
import { localized, inLanguage } from '../../world/texts';
import { featureState, type World } from '../../world/World';
import { sendMessage } from '../messages/messages';

export interface Kudos {
  id: number;
  title: string;
  from: string;
  to: string;
  text: string;
  time: number;
}

type Words = [turkish: string, english: string];

const title = (uid: string, name: Words, text: Words, ...notes: Words[]) => ({
  uid,
  name: localized(...name),
  text: localized(...text),
  /** Messages that users send with it. */
  notes: notes.map((note) => localized(...note)),
});

export const kudosTitles = [
  title(
    'k1',
    ['Takım Oyuncusu', 'Team Player'],
    ['Her zaman yardıma koşan arkadaşına.', "For the one who's always there to help."],
    [
      'Depo taşınırken son koliye kadar kaldın. Pizza benden!',
      "You stayed until the last box was moved. Pizza's on me!",
    ],
    [
      'Cumartesi vardiyamı aldın, ben de kızımın gösterisini izledim.',
      "You took my Saturday shift, and I got to see my daughter's school play.",
    ],
    ['Sayım gecesini senin çayınla atlattık.', 'Your tea got us through stocktaking night.'],
    [
      'Kasalar çökünce fişleri elle yazdık ya, işte o gün ekip olduk.',
      'The day the tills went down and we wrote receipts by hand, we became a team.',
    ],
    [
      'Hedefe iki satış kala yanımdaydın. İkisi de senin sayılır.',
      'Two sales short of the target, and there you were. I count both as yours.',
    ],
    ['Kimse istemeden vitrini topladın. Gördük!', 'You tidied the window without being asked. We noticed!'],
    ['Yeni gelenlere hep yanında yer açıyorsun. Ne güzel.', 'You always save the new ones a seat at lunch. Lovely.'],
    [
      'O yağmurda kargoyu bize sen yetiştirdin. Efsanesin!',
      'You brought that parcel over in the pouring rain. Legend!',
    ],
  ),
  title(
    'k2',
    ['Güler Yüz', 'Bright Smile'],
    ['Günü güzelleştirene.', "For brightening everyone's day."],
    ['Pazartesi sabahı bile gülümsüyorsun. Sırrın ne?', "You smile even on Monday mornings. What's your secret?"],
    ['Bugün bir müşteri sırf sana günaydın demeye uğradı.', 'A customer dropped in today just to say hello to you.'],
    [
      'Kuyruktaki herkesi güldürdün, kimse saate bakmadı.',
      'You had the whole queue laughing. Nobody looked at the time.',
    ],
    ['Kötü günümde getirdiğin kahveyi unutmadım.', "I haven't forgotten the coffee you brought me on my bad day."],
    ['İyi ki varsın.', "So glad you're on the team."],
    ['Telefonda bile gülümsediğin duyuluyor.', 'People can hear you smile, even on the phone.'],
    [
      'Ağlayan çocuğa kılıfı seçtirdin, annesi iki tane aldı.',
      'You let the crying boy choose the case. His mum bought two.',
    ],
    ['Sen gelince mağazanın ışıkları açılıyor sanki.', 'The shop lights up when you walk in.'],
  ),
  title(
    'k3',
    ['Çözüm Ustası', 'Problem Solver'],
    ['Zor müşteriyi mutlu edene.', 'For making a difficult customer happy.'],
    [
      'Kırk dakikadır aradığım ayarı kırk saniyede buldun.',
      "I'd looked for that setting for forty minutes. You took forty seconds.",
    ],
    [
      'İadeye gelen müşteri iki kulaklıkla çıktı. Nasıl yaptın?',
      'He came for a refund and left with two headsets. How did you do that?',
    ],
    ['Yazıcıyı yine sen ikna ettin.', 'Once again, the printer would only listen to you.'],
    [
      'Emine Hanım torununun fotoğraflarına kavuştu, hâlâ seni anlatıyor.',
      "You saved the photos of Mrs Emine's grandson. She's still telling everyone.",
    ],
    ['B planın hazırdı. C planın da!', 'You had a plan B. And a plan C!'],
    [
      'Kayıp kargoyu tek telefonla buldun. Dedektif misin?',
      'One call, and the lost parcel turned up. Are you a detective?',
    ],
    ['En zor müşterimiz artık yalnızca seni soruyor.', 'Our toughest customer now asks for nobody but you.'],
    ['Ben “stokta yok” dedim, sen üç mağaza aradın.', 'I said “out of stock”. You called three shops.'],
  ),
  title(
    'k4',
    ['Yol Gösteren', 'Guide'],
    ['Bildiğini paylaşana.', 'For sharing what you know.'],
    [
      'İlk haftamda bana sen anlattın, şimdi ben yenilere anlatıyorum.',
      'You showed me the ropes in my first week. Now I show others.',
    ],
    ['Sigorta satmaktan korkardım. Bugün dört tane sattım!', 'I used to dread selling insurance. Today I sold four!'],
    ['Notlarını ekiple paylaştım, umarım kızmazsın.', "I've shared your notes with the team. Hope you don't mind!"],
    ['Sertifikayı aldım! Senin sorduğun sorular çıktı.', 'I passed the certificate! Your practice questions came up.'],
    ['“Önce dinle” demiştin. İşe yarıyor.', '“Listen first,” you said. It works.'],
    [
      'Aynı şeyi üçüncü kez sordum, yine gülerek anlattın.',
      'I asked the same thing three times, and you still explained it with a smile.',
    ],
    [
      "Orion 12'yi öyle güzel anlattın ki az kalsın ben alıyordum.",
      'After your Orion 12 demo I nearly bought one myself.',
    ],
    ['Prim tablosunu sonunda anladım. Sayende!', 'I finally understand the bonus table. Thanks to you!'],
  ),
];

/** Returns a message that the user hasn't received yet, if there is one left. */
export function newNote(
  all: readonly Kudos[],
  random: SeededRandom,
  { title, to }: Pick<Kudos, 'title' | 'to'>,
): string {
  const notes = kudosTitles.find(({ uid }) => uid === title)?.notes ?? [];
  const known = new Set(all.filter((one) => one.to === to).map(({ text }) => text));
  const fresh = notes.filter((note) => !known.has(note));
  return random.pick(fresh.length ? fresh : notes);
}

export const kudosPerDay = 3;

export const kudosOf = featureState(({ people, openedAt: now }): Kudos[] => {
  const random = new SeededRandom('kudos');
  const senders = people.all.filter((person) => person.hasApp && !isNew(person));
  const all: Kudos[] = [];
  for (let id = 1; id <= 120; id++) {
    const from = random.pick(senders);
    const to = id % 8 === 1 ? people.all[0] : random.pick(senders.filter((person) => person !== from));
    const given = { title: random.pick(kudosTitles).uid, to: to?.uid ?? 'u1' };
    all.push({
      ...given,
      id,
      from: from === to ? 'u7' : from.uid,
      text: newNote(all, random, given),
      // During working hours.
      time: dayStart(now, -random.between(1, 60)) + (9 + random.next() * 9) * hour,
    });
  }
  return all;
});

const isSameDay = (a: number, b: number) => dayStart(a) === dayStart(b);

/** Returns how many kudos the user can still send today. */
export function kudosLeft(world: World, from: string): number {
  const today = kudosOf(world).filter((one) => one.from === from && isSameDay(one.time, world.clock.now()));
  return Math.max(0, kudosPerDay - today.length);
}

/** Returns null on success, or else the reason of the refusal. */
export function sendKudos(world: World, from: string, to: string, title: string, text: string): string | null {
  if (from === to || !world.people.byUId.has(to) || !kudosTitles.some((one) => one.uid === title)) {
    return 'Invalid Kudos';
  }
  if (kudosLeft(world, from) === 0) return 'Daily Kudos Limit';
  giveKudos(world, { from, to, title, text });
  return null;
}

export function giveKudos(world: World, given: Omit<Kudos, 'id' | 'time'> & Partial<Kudos>): void {
  const { time = world.clock.now() } = given;
  kudosOf(world).push({ ...given, id: kudosOf(world).length + 1, time });
  const sender = world.people.byUId.get(given.from);
  const name = sender ? nameOf(sender) : '';
  sendMessage(world, {
    kind: 'notification',
    uid: given.to,
    name: localized('Takdir edildin', "You've received kudos"),
    text: localized(`${name}: ${inLanguage(given.text, 'tr')}`, `${name}: ${inLanguage(given.text, 'en')}`),
    reference: 'kudos',
    time,
  });
}
