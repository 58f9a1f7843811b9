import { at, shadow } from '../brush';
import { clock, lamp, outdoors, plant, room, stage, window } from '../places';
import { bowl, teaGlass } from '../things/food';
import { buzzer } from '../things/games';
import { booksAndCap, bulb, magnifier, questionMark } from '../things/learning';
import { balloons, chimneys, snow, snowman } from '../things/outdoors';
import { certificate, clipboard, pencil, questionCards } from '../things/papers';
import { headphones, phone, watch } from '../things/products';
import { carton, potted } from '../things/shop';
import type { Tones } from '../tones';
import type { Subject } from './Subject';

type Draw = Subject['draw'];

/** Draws question cards, with the quiz's subject on their right. */
const withQuestionCards =
  (thing: Draw, scale = 0.86): Draw =>
  (tones) =>
    shadow(-78, 78) +
    shadow(100, 70) +
    at(-78, 0, questionCards(tones), { scale: 1.08 }) +
    at(100, 0, thing(tones), { scale });

export const quizSubjects = {
  phone: { hue: 'violet', place: room(lamp(285)), draw: withQuestionCards((tones) => phone(tones)) },
  sound: { hue: 'rose', place: room(clock(285)), draw: withQuestionCards(headphones) },
  tea: { hue: 'orange', place: room(window(290)), draw: withQuestionCards(teaGlass, 1) },
  books: { hue: 'green', place: room(lamp(290)), draw: withQuestionCards(booksAndCap, 0.64) },
  idea: { hue: 'indigo', place: room(plant(-340)), draw: withQuestionCards(bulb) },
  watch: { hue: 'teal', place: room(window(290)), draw: withQuestionCards((tones) => watch(tones)) },
  parcel: { hue: 'amber', place: room(clock(285), plant(-340)), draw: withQuestionCards(() => carton(140, 116), 1) },
  certificate: { hue: 'green', place: room(plant(-340)), draw: withQuestionCards(certificate, 0.74) },
  winter: { hue: 'blue', place: outdoors(), draw: (tones) => snow + withQuestionCards(snowman)(tones) },
  tour: {
    hue: 'amber',
    place: outdoors(chimneys),
    draw: (tones) => balloons(tones, at(0, -122, questionMark(tones.dark, 16))),
  },
  senses: {
    hue: 'teal',
    place: room(lamp(-285)),
    draw: (tones) => shadow(0, 80) + magnifier(questionMark(tones.deep, 17), tones),
  },
  live: { hue: 'rose', place: stage, draw: buzzer },
} satisfies Record<string, Subject>;

/** Draws a checklist, with the survey's subject on its right. */
const withChecklist =
  (thing: (tones: Tones) => string, scale = 0.9): Draw =>
  (tones) =>
    shadow(-70, 84) + shadow(104, 70) + at(-70, 0, clipboard(tones)) + at(106, 4, thing(tones), { scale });

export const surveySubjects = {
  work: {
    hue: 'blue',
    place: room(window(-300), plant(304)),
    draw: (tones) => shadow(0, 90) + clipboard(tones) + at(120, 0, pencil(), { turn: 12 }),
  },
  meal: { hue: 'orange', place: room(lamp(-290)), draw: withChecklist(bowl) },
  move: {
    hue: 'green',
    place: room(window(-300)),
    draw: withChecklist(() => at(0, -96, potted()) + carton(130, 100), 0.95),
  },
  idea: { hue: 'violet', place: room(plant(-420)), draw: withChecklist(bulb, 0.8) },
} satisfies Record<string, Subject>;

export type QuizPicture = keyof typeof quizSubjects;
export type SurveyPicture = keyof typeof surveySubjects;
