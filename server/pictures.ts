import { readFileSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { drawMotto, drawPage, drawSquare, drawUpright, wideFrom } from './drawings/frames';
import { drawOutfit, drawReward, drawWord } from './drawings/goods';
import { drawChapter, drawStation } from './drawings/journey';
import { drawCamp, drawBackground } from './drawings/landscapes';
import { drawFace, drawTeam } from './drawings/people';
import { quizSubjects, surveySubjects } from './drawings/subjects/forms';
import { missionSubjects } from './drawings/subjects/missions';
import { refused } from './answers';
import { tenantById } from './tenants';
import type { People } from './world/people';
import { localized } from './world/texts';

/** Uploaded pictures by short id. */
export const uploads = new Map<string, { file: string; type: string; bytes: Uint8Array }>();

/** Returns the path of an uploaded picture. It can't be guessed from the short id. */
export const uploadPath = (shortId: string): string =>
  `/uploads/${encodeURIComponent(uploads.get(shortId)?.file ?? shortId)}`;

/** Refuses a picture that isn't an upload. Its address could make other users' apps send a request with their token. */
export const unknownUpload = () =>
  refused('5000', localized('Resim bulunamadı. Yeniden yükle.', 'The picture was not found. Upload it again.'));

/** Draw the pictures of the made-up data, by folder. The same name always gives the same picture. */
const drawings: Record<string, (name: string, people: People) => string> = {
  people: drawFace,
  teams: drawTeam,
  missions: wideFrom(missionSubjects),
  quizzes: wideFrom(quizSubjects),
  // The cards have a label in the upper left corner.
  surveys: wideFrom(surveySubjects, { x: 520 }),
  // A text covers the lower half.
  campaigns: wideFrom(surveySubjects, { x: 610, y: 160, scale: 0.5 }),
  news: drawSquare,
  mottos: drawMotto,
  stories: drawUpright,
  // The preview of a video, for requests that contain a size.
  videos: () => drawUpright('team'),
  welcome: drawPage,
  chapters: drawChapter,
  stations: drawStation,
  rewards: drawReward,
  brands: (name) => drawWord(name, 320, 120),
  tenants: (name) => drawWord(tenantById(Number(name)).name, 320, 160),
  apps: (name) => drawWord(tenantById(Math.floor(Number(name) / 10)).name, 320, 160),
  leagues: drawReward,
  outfits: drawOutfit,
  grounds: drawBackground,
  camps: drawCamp,
};

/** Sent for every video. */
const film = readFileSync(new URL('film.mp4', import.meta.url));

export function sendPicture(path: string, response: ServerResponse, people: People, hasSize = false): void {
  const [, kind = '', folder = '', file = ''] = path.split('/').map(decodeName);
  const cached = {
    'Cache-Control': 'public, max-age=3600',
    'X-Content-Type-Options': 'nosniff',
    'Access-Control-Allow-Origin': '*',
  };
  const upload = kind === 'uploads' ? [...uploads.values()].find((one) => one.file === folder) : undefined;
  if (upload) {
    response.writeHead(200, { ...cached, 'Content-Type': upload.type }).end(upload.bytes);
    return;
  }
  const isVideo = kind === 'pictures' && folder === 'videos' && file.endsWith('.mp4');
  if (isVideo && !hasSize) {
    response.writeHead(200, { ...cached, 'Content-Type': 'video/mp4', 'Content-Length': film.length }).end(film);
    return;
  }
  const draw = kind === 'pictures' && Object.hasOwn(drawings, folder) ? drawings[folder] : undefined;
  if (!draw || !(isVideo || file.endsWith('.svg'))) {
    response.writeHead(404, { 'Content-Type': 'text/plain' }).end('No such picture.\n');
    return;
  }
  response
    .writeHead(200, { ...cached, 'Content-Type': 'image/svg+xml; charset=utf-8' })
    .end(draw(file.slice(0, -4), people));
}

function decodeName(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    return part;
  }
}
