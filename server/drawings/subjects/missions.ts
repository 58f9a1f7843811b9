/*
 * Describes the mission pictures in four groups and merges them into one table that the message
 * pictures build on. A subject names its hue and place, and its draw function receives the tones
 * and returns joined markup. The pieces share a floor at y 0 with heights running negative, so
 * `at` can put most of them on the floor, hang them from a rail or stack them. Joining order is
 * painting order: what stands in front has to come last.
 */
import { at, coral, line, paper, shadow, star, sun, times } from '../brush';
import { board, clock, lamp, outdoors, pennants, plant, room, stage, store, window } from '../places';
import { cup, podium, starPrize, target } from '../things/games';
import { booksAndCap, nameBadge } from '../things/learning';
import { finish, peaks, rain, snow, summit } from '../things/outdoors';
import { checks, coat, lightBulb, panel, scarf, shirt, station } from '../things/otherProducts';
import { calendar, rubberStamp, stampCard } from '../things/papers';
import { bubble, colleague, table } from '../things/people';
import {
  charger,
  headphones,
  heart,
  notes,
  pedestal,
  phone,
  phoneBack,
  phoneCase,
  stripes,
  stylus,
  tablet,
  umbrella,
  watch,
  waves,
} from '../things/products';
import { bag, carton, coins, percentSign, potted, scanner, shelves, shop } from '../things/shop';
import { hues, type Tones } from '../tones';
import type { Subject } from './Subject';

const products = {
  phone: {
    hue: 'violet',
    place: store,
    // The two backs lean out from behind the upright phone, which is joined last so that it covers
    // where they overlap.
    draw: (tones) =>
      shadow(0, 130) +
      at(-66, 0, phoneBack(coral), { turn: -12, scale: 0.9 }) +
      at(70, 0, phoneBack(tones.deep), { turn: 12, scale: 0.9 }) +
      phone(tones),
  },
  tablet: {
    hue: 'blue',
    place: store,
    draw: (tones) => shadow(0, 150) + tablet(tones) + at(176, 4, stylus, { turn: 14 }),
  },
  accessories: {
    hue: 'orange',
    place: store,
    // The cases hang from the bar at y -200. Their loops end at -182, and the shift of -14 brings
    // that to -196, the lower edge of a bar 8 thick. Scarves and light bulbs have the same loop
    // end, so the numbers return further down.
    draw: (tones) =>
      line('M-160-200H160', tones.dark, 8) +
      at(-100, -14, phoneCase(tones.deep, waves(sun))) +
      at(0, -14, phoneCase(hues.teal.mid, heart(4, -56, 24, paper))) +
      at(100, -14, phoneCase(sun, stripes(coral))),
  },
  insurance: {
    hue: 'blue',
    place: outdoors(),
    // The phone's top is at 0.6 * -210 = -126, higher than the umbrella's hem at -92, so the
    // umbrella must come last to cover it. The handle passes x 43 at the hem, clear of the phone's
    // right edge at about 14.
    draw: (tones) =>
      rain(tones.mid) + shadow(-10, 60) + at(-18, 0, phone(tones), { scale: 0.6 }) + umbrella(coral, paper),
  },
  headphones: {
    hue: 'rose',
    place: store,
    draw: (tones) =>
      shadow(0, 130) +
      pedestal(tones, 130) +
      at(0, -20, headphones(tones), { scale: 0.95 }) +
      at(-190, -90, notes(tones.deep)) +
      at(170, -140, notes(tones.deep), { scale: 0.8 }),
  },
  watch: {
    hue: 'teal',
    place: store,
    // The smaller watch behind overrides its strap with coral; the one in front falls back to the
    // deep tone.
    draw: (tones) => shadow(0, 110) + at(-78, 0, watch(hues.orange, coral), { scale: 0.8 }) + at(40, 0, watch(tones)),
  },
  charger: { hue: 'amber', place: store, draw: (tones) => shadow(0, 130) + charger(tones) },
} satisfies Record<string, Subject>;

/**
 * The ring of a clothes hook is centred at y -235. Garments are placed at -6, which moves the ring
 * to -241 and so around this rail at -240.
 */
const rail = ({ dark }: Tones) => line('M-200-240H200', dark, 8);

/** Replace phone, tablet and accessories for tenants that don't sell phones: see `productText`. */
const otherProducts = {
  coat: {
    hue: 'violet',
    place: store,
    // A coat reaches 110 to either side but the spacing is 118, so the sleeves overlap; the middle
    // coat is last and lies on top.
    draw: (tones) =>
      rail(tones) + at(-118, -6, coat(hues.rose)) + at(118, -6, coat(hues.teal)) + at(0, -6, coat(tones)),
  },
  shirt: {
    hue: 'blue',
    place: store,
    draw: (tones) => rail(tones) + at(-84, -6, shirt(hues.amber)) + at(84, -6, shirt(tones)),
  },
  scarves: {
    hue: 'orange',
    place: store,
    draw: (tones) =>
      line('M-160-200H160', tones.dark, 8) +
      at(-100, -14, scarf(tones.deep, checks(sun))) +
      at(0, -14, scarf(hues.teal.mid, heart(0, -96, 18, paper))) +
      at(100, -14, scarf(sun, checks(coral))),
  },
  station: { hue: 'violet', place: outdoors(), draw: (tones) => shadow(0, 90) + station(tones) },
  panel: { hue: 'blue', place: outdoors(), draw: (tones) => shadow(0, 120) + panel(tones) },
  bulbs: {
    hue: 'orange',
    place: store,
    draw: (tones) =>
      line('M-160-200H160', tones.dark, 8) +
      at(-100, -14, lightBulb(tones.light, false)) +
      at(0, -14, lightBulb(sun)) +
      at(100, -14, lightBulb(hues.teal.light, false)),
  },
} satisfies Record<string, Subject>;

/** Activities in shops. */
const work = {
  shelves: { hue: 'green', place: room(plant(-330), lamp(282)), draw: shelves },
  shop: {
    hue: 'teal',
    place: outdoors(),
    draw: (tones) => shadow(0, 150) + shop(tones) + at(-180, 4, potted()) + at(180, 4, potted()),
  },
  stock: {
    hue: 'amber',
    place: room(clock(-285)),
    // The third carton is raised by 104, the second argument of the left carton, so that it rests
    // on it; change both together. The coral beam comes after the cartons to stay visible on them,
    // and before the scanner, which covers its start.
    draw: (tones) =>
      shadow(0, 160) +
      at(-70, 0, carton(130, 104)) +
      at(70, 0, carton(120, 88)) +
      at(-40, -104, carton(104, 84)) +
      line('M98-118L-14-44', coral, 4) +
      at(150, -112, scanner(tones), { turn: -14 }),
  },
  satisfaction: {
    hue: 'orange',
    place: room(lamp(-285), plant(340)),
    // The table has to follow the colleague, because it hides the cut-off lower edge. The stars
    // are centred in the bubble of 212 by 92: their x values are 46, 106 and 166, and y -46 is
    // half the height.
    draw: (tones) =>
      at(-112, 0, colleague('ela', tones.deep), { scale: 1.12 }) +
      table(tones) +
      at(
        -30,
        -84,
        bubble(
          212,
          92,
          times(3, (i) => star(46 + i * 60, -46, 24, sun)),
        ),
      ),
  },
  turnover: {
    hue: 'green',
    place: room(window(285), plant(-340)),
    // Gives stacks of 2, 5, 8 and 11 at x -120, -40, 40 and 120, growing to the right.
    draw: () => shadow(0, 150) + times(4, (i) => at(-120 + i * 80, 0, coins(2 + i * 3))),
  },
  campaign: {
    hue: 'rose',
    place: store,
    draw: (tones) =>
      snow +
      shadow(0, 160) +
      at(-96, 0, bag(tones.deep, star(0, -52, 26, sun)), { scale: 0.88 }) +
      at(98, 0, bag(sun, heart(0, -52, 30, coral)), { scale: 0.82 }) +
      at(0, 4, bag(coral, percentSign()), { scale: 1.2 }),
  },
} satisfies Record<string, Subject>;

/** Competitions, training and habits. */
const general = {
  target: { hue: 'indigo', place: room(plant(-340), window(285)), draw: (tones) => shadow(0, 100) + target(tones) },
  habit: { hue: 'blue', place: room(lamp(-285), plant(335)), draw: (tones) => shadow(0, 130) + calendar(tones, 9) },
  series: {
    hue: 'teal',
    place: room(plant(-335), clock(280)),
    draw: (tones) =>
      shadow(0, 130) + at(-20, -6, stampCard(tones), { turn: -5 }) + at(132, -40, rubberStamp(tones), { turn: 14 }),
  },
  race: { hue: 'orange', place: outdoors(), draw: finish },
  podium: {
    hue: 'indigo',
    place: stage,
    // The order is first, second, third. The prizes stay at 0, 0 because `podium` moves them onto
    // their steps; the scale has to fit a step 108 wide, as with the tablet at 280 * 0.36 = 101.
    draw: (tones) =>
      podium(tones, [
        at(0, 0, phone(hues.violet), { scale: 0.66 }),
        at(0, 0, tablet(hues.blue), { scale: 0.36 }),
        at(0, 0, watch(hues.teal), { scale: 0.5 }),
      ]),
  },
  star: { hue: 'violet', place: stage, draw: starPrize },
  cup: { hue: 'blue', place: stage, draw: (tones) => cup(tones) },
  levels: { hue: 'teal', place: outdoors(peaks), draw: summit },
  team: {
    hue: 'indigo',
    place: room(pennants),
    // The middle colleague overlaps the two at the sides, the table then hides the lower edges of
    // the three, and the cup goes on last to stand on the table.
    draw: (tones) =>
      at(-112, 0, colleague('ayse', coral)) +
      at(112, 0, colleague('deniz', tones.deep)) +
      at(0, -10, colleague('can', hues.teal.mid)) +
      table(tones) +
      at(0, -10, cup(tones), { scale: 0.44 }),
  },
  training: {
    hue: 'green',
    place: room(board(-292, line('M-60-70h60M-60-96h90M-60-122h40', paper, 6)), lamp(282)),
    draw: (tones) => shadow(0, 130) + booksAndCap(tones),
  },
  firstDay: {
    hue: 'amber',
    place: room(window(-285), plant(335)),
    draw: (tones) => at(0, -26, nameBadge(tones)) + at(146, 10, potted()),
  },
} satisfies Record<string, Subject>;

/**
 * The keys of the four groups must differ: a repeated key raises no error here, and the later
 * group's picture would silently win.
 */
export const missionSubjects = { ...products, ...otherProducts, ...work, ...general };

export type MissionPicture = keyof typeof missionSubjects;
