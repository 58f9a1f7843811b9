import { readFileSync } from 'node:fs';
import path from 'node:path';
import { Reply } from '../../answers';
import type { OpenCall, Routes } from '../../router';

const second = 8000;

/** Four notes, each higher than the one before, as a WAV file. */
function risingTune(): Buffer {
  const notes = [262, 330, 392, 523];
  const length = second / 2;
  const samples = notes.flatMap((pitch) =>
    Array.from({ length }, (_, at) => Math.sin((2 * Math.PI * pitch * at) / second) * (1 - at / length)),
  );
  const head = Buffer.alloc(44);
  head.write('RIFF    WAVEfmt ', 'latin1');
  head.writeUInt32LE(36 + samples.length, 4);
  head.writeUInt32LE(16, 16);
  head.writeUInt16LE(1, 20);
  head.writeUInt16LE(1, 22);
  head.writeUInt32LE(second, 24);
  head.writeUInt32LE(second, 28);
  head.writeUInt16LE(1, 32);
  head.writeUInt16LE(8, 34);
  head.write('data', 36, 'latin1');
  head.writeUInt32LE(samples.length, 40);
  return Buffer.concat([head, Buffer.from(samples.map((sample) => 128 + Math.round(sample * 90)))]);
}

/** Answers range requests: iPhones play no media from servers that don't. */
function play(bytes: Buffer, type: string, { headers }: OpenCall): Reply {
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(headers.range ?? '') ?? [];
  const about = { 'Content-Type': type, 'Accept-Ranges': 'bytes' };
  if (from === undefined || Number(from) >= bytes.length) return new Reply(200, bytes, about);
  const end = Math.min(to ? Number(to) : Infinity, bytes.length - 1);
  const range = `bytes ${from}-${end}/${bytes.length}`;
  return new Reply(206, bytes.subarray(Number(from), end + 1), { ...about, 'Content-Range': range });
}

export const sounds: Routes = {
  'GET /api/{Download,Media}/tune.wav': (call) => play(risingTune(), 'audio/wav', call),
};

/** The app plays videos in a web page, which doesn't send the user's token. */
export const videos: Routes<OpenCall> = {
  'GET /api/Media/ball.mp4': (call) => play(readFileSync(path.join(__dirname, 'media', 'ball.mp4')), 'video/mp4', call),
};
