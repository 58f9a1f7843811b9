import { SeededRandom } from '../../world/SeededRandom';
import { localized } from '../../world/texts';
import { featureState, type World } from '../../world/World';
import { sendMessage } from '../messages/messages';
import { approveSale, declareSale } from '../transactions/declaring';
import { giveKudos, kudosOf, kudosTitles, newNote } from './kudos';

const posts = (
  [
    ['Vitrini yeniledik, <b>bekleriz</b>!', 'We have a new window display. <b>Come and see</b>!'],
    ['Mutfakta baklava var. Düzeltme: vardı.', "There's baklava in the kitchen. Correction: there was."],
    ['Öğle arasında masa tenisi var. Raketini kap gel.', 'Table tennis at lunch. Bring your bat and your excuses.'],
    [
      '83 yaşındaki müşterimiz ilk görüntülü aramasını yaptı. Hepimiz el salladık.',
      'An 83-year-old customer has just made her first video call. We all waved.',
    ],
    ['Kayıp: mavi termos. Son görüldüğü yer: 2 numaralı kasa.', 'Missing: one blue flask. Last seen near till 2.'],
    [
      'Depodaki kediye isim arıyoruz. Şimdilik önde giden: <b>Barkod</b>.',
      'The stockroom cat needs a name. Current favourite: <b>Barcode</b>.',
    ],
    ['Asansör çalışıyor. Merdiven kulübü dağılmasın!', "The lift works again. Stair club, don't give up now!"],
    ['Cuma akşamı halı saha var, kaleci aranıyor.', 'Five-a-side on Friday evening: goalkeeper wanted.'],
    [
      'Günün rekoru: tek müşteriye yedi kılıf. Evet, yedi telefonu varmış.',
      'Record of the day: seven cases to one customer. Yes, he has seven phones.',
    ],
    ['Ofis bitkisi yeni yaprak verdi. Adı hâlâ Hüsnü.', 'The office plant has a new leaf. His name is still Hüsnü.'],
    [
      'Yarın açılıştan önce on dakika Lyra kulaklıkları konuşuyoruz. Çay bizden.',
      'Ten minutes on Lyra headphones tomorrow, before we open. Tea is on us.',
    ],
    ['Kantinde mercimek çorbası günü. Erken gelen limonu kapar.', 'Lentil soup today. First come, first lemon.'],
    ['Bisikletle gelenlere yeni park yeri açıldı.', 'The new bike racks are open. Helmets welcome.'],
    ['Bu sabah ilk müşterimiz kahvesini bizimle içti.', 'Our first customer this morning stayed for coffee.'],
    ['Bugün hiç iade yok. Nazar değmesin!', 'Not a single return today. Touch wood!'],
  ] as const
).map(([turkish, english]) => localized(`<p>${turkish}</p>`, `<p>${english}</p>`));

const sold = ['a1', 'a3', 'a2', 'a4'] as const;

const eventsOf = featureState(() => ({ random: new SeededRandom('everyday'), count: 0 }));

/** Lets a random user post something, thank a colleague or sell something, in turn. */
export function addEvent(world: World, time = world.clock.now()): void {
  const events = eventsOf(world);
  const { random } = events;
  const round = Math.floor(events.count / 3);
  const { all } = world.people;
  const author = random.pick(all.slice(6));
  switch (events.count++ % 3) {
    case 0:
      sendMessage(world, {
        kind: 'news',
        name: '',
        text: posts[round % posts.length] ?? '',
        authorUId: author.uid,
        time,
      });
      break;
    case 1: {
      // Developers sign in as one of the first users, so give kudos to these.
      const given = { title: random.pick(kudosTitles).uid, to: random.pick(all.slice(0, 5)).uid };
      giveKudos(world, { ...given, from: author.uid, text: newNote(kudosOf(world), random, given), time });
      break;
    }
    default: {
      const activityUId = sold[round % sold.length] ?? 'a1';
      approveSale(
        world,
        declareSale(world, author, { activityUId, quantity: random.between(1, 3), time, actorCode: null }),
      );
    }
  }
}

const eventIntervalMs = 90_000;
/** After a long time without requests, only this many events are added. */
const maxMissedEvents = 20;

/** Adds the events since the last request. They follow the real time, so nothing happens on days that a test skips. */
export function addMissedEvents(world: World): void {
  if (!process.env.BRELLIUM_EVERYDAY) return;
  const events = eventsOf(world);
  const passed = Math.floor((Date.now() - world.openedAt) / eventIntervalMs);
  events.count = Math.max(events.count, passed - maxMissedEvents);
  while (events.count < passed) addEvent(world, world.clock.now() - (passed - events.count - 1) * eventIntervalMs);
}
