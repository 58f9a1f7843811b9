import { Chance } from '../../world/chance';
import { both } from '../../world/texts';
import { part, type World } from '../../world/World';
import { tell } from '../messages/messages';
import { giveKudos, kudosNotes, kudosTitles } from './kudos';

const posts = [
  both('<p>Bugün vitrini yeniledik, <b>bekleriz</b>!</p>', '<p>We have a new window display. <b>Come and see</b>!</p>'),
  both('<p>Öğle arasında masa tenisi turnuvası var.</p>', '<p>Table tennis tournament at lunch.</p>'),
  both('<p>Yeni ekip arkadaşımıza hoş geldin diyelim.</p>', '<p>Let us welcome our new colleague.</p>'),
  both('<p>Bu sabah ilk müşterimiz kahvesini bizimle içti.</p>', '<p>Our first customer had coffee with us.</p>'),
];

const lifeOf = part(() => ({ chance: new Chance('everyday'), moments: 0 }));

/** What happens while nobody in particular does anything: somebody posts, somebody thanks a colleague. */
export function passMoment(world: World): void {
  const { chance } = lifeOf(world);
  const { all } = world.people;
  const author = chance.pick(all.slice(6));
  if (lifeOf(world).moments++ % 2 === 0) tell(world, { kind: 'news', name: '', text: chance.pick(posts), authorUId: author.uid });
  else {
    // Those whom somebody may be signed in as hear of it more often.
    const to = chance.pick(all.slice(0, 6)).uid;
    giveKudos(world, { from: author.uid, to, title: chance.pick(kudosTitles).uid, text: chance.pick(kudosNotes) });
  }
}

const momentMs = 90_000;

/** Goes with the machine's time: days that a test skips are quiet ones. */
export function liveOn(world: World): void {
  if (!process.env.BRELLIUM_EVERYDAY) return;
  const passed = Math.floor((Date.now() - world.openedAt) / momentMs);
  while (lifeOf(world).moments < Math.min(passed, 200)) passMoment(world);
}
