import { at, box } from './brush';
import { textOutline } from './textOutline';
import { svg } from './paint';
import { plain } from './places';
import { messageSubjects } from './subjects/messages';
import type { Subject } from './subjects/Subject';
import { hues } from './tones';

interface Frame {
  width: number;
  height: number;
  /** Position and size of the subject. */
  x: number;
  y: number;
  scale: number;
}

function frameSubject({ hue, place, draw }: Subject, { width, height, x, y, scale }: Frame, more = ''): string {
  const tones = hues[hue];
  return svg(width, height, at(x, y, place(tones) + draw(tones), { scale }) + more);
}

const find = (subjects: Record<string, Subject>, name: string): Subject =>
  (Object.hasOwn(subjects, name) ? subjects[name] : undefined) ?? messageSubjects.target;

/** Returns a function that draws pictures for cards and headers. These may show only the middle, cropped to 3:1. */
export const wideFrom = (subjects: Record<string, Subject>, place?: Partial<Frame>) => (name: string) =>
  frameSubject(find(subjects, name), { width: 800, height: 450, x: 400, y: 314, scale: 1, ...place });

export const drawPage = (name: string) =>
  frameSubject(find(messageSubjects, name), { width: 800, height: 480, x: 400, y: 392, scale: 1.4 });

export const drawSquare = (name: string) =>
  frameSubject(find(messageSubjects, name), { width: 600, height: 600, x: 300, y: 450, scale: 1.65 });

/** Draws a picture that fills a phone's screen, with room for text at the top and bottom. */
export function drawUpright(name: string): string {
  const subject = find(messageSubjects, name);
  const stop = (offset: number, opacity: number) =>
    `<stop offset="${offset}" stop-color="${hues[subject.hue].dark}" stop-opacity="${opacity}"/>`;
  const shade =
    `<linearGradient id="shade" x2="0" y2="1">${stop(0, 0.85)}${stop(1, 0)}</linearGradient>` +
    box(0, 0, 720, 420, 'url(#shade)');
  return frameSubject(subject, { width: 720, height: 1560, x: 360, y: 1000, scale: 2 }, shade);
}

/** Draws a banner from a subject and lines of text: "team_Stronger_together". The app may crop its top and bottom. */
export function drawMotto(motto: string): string {
  const [name = '', ...words] = motto.split('_');
  const { hue, draw } = find(messageSubjects, name);
  const lines = words.map((line, i) => textOutline(line, 400, 196 + i * 62, 50)).join('');
  const more = `<g fill="${hues[hue].dark}">${lines}</g>`;
  return frameSubject({ hue, place: plain, draw }, { width: 900, height: 420, x: 204, y: 304, scale: 0.78 }, more);
}
