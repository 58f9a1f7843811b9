/*
 * Builds the table of message pictures by spreading in the mission pictures and then adding the
 * entries below, so an entry here with a mission's key would replace that mission. An entry pairs
 * a hue and a place with a draw function, which joins pieces of SVG markup; a later piece is
 * painted over an earlier one, hence the shadow comes first.
 */
import { shadow } from '../brush';
import { outdoors, pennants, plant, room, stage, window } from '../places';
import { cup, leafSign } from '../things/games';
import { bulb } from '../things/learning';
import { compass, signpost } from '../things/outdoors';
import { donation, smiles } from '../things/people';
import { quizSubjects, surveySubjects } from './forms';
import { missionSubjects } from './missions';
import type { Subject } from './Subject';

/** Pictures of news, stories, mottos and welcome screens. */
export const messageSubjects = {
  ...missionSubjects,
  survey: surveySubjects.work,
  quiz: quizSubjects.tea,
  idea: { hue: 'indigo', place: room(plant(-335), window(285)), draw: (tones) => shadow(0, 60) + bulb(tones) },
  greenAward: { hue: 'green', place: stage, draw: (tones) => cup(tones, leafSign) },
  signpost: { hue: 'green', place: outdoors(), draw: (tones) => shadow(0, 50) + signpost(tones) },
  compass: { hue: 'orange', place: room(plant(-335), window(285)), draw: (tones) => shadow(0, 90) + compass(tones) },
  donation: { hue: 'rose', place: room(window(285), plant(-335)), draw: (tones) => shadow(0, 60) + donation(tones) },
  smiles: { hue: 'violet', place: room(pennants), draw: (tones) => shadow(0, 160) + smiles(tones) },
} satisfies Record<string, Subject>;

/**
 * `satisfies` checks the entries but leaves their keys as literals, so this is a union of names
 * and not plain `string`.
 */
export type MessagePicture = keyof typeof messageSubjects;
