import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { deserialize, serialize } from 'node:v8';
import type { Sessions } from './identity/sessions';

interface KeptState {
  signingKeys?: { publicKey: string; privateKey: string };
  /** by theme key */
  sessions: Map<string, Sessions>;
}

const file = process.env.BRELLIUM_STATE;

/** Survives when `npm start` restarts the back end after a change, so that users stay signed in. */
export const keptState: KeptState =
  file && existsSync(file) ? (deserialize(readFileSync(file)) as KeptState) : { sessions: new Map() };

/** Call this after each sign-in and sign-out, not at the end: Windows ends a process without telling it. */
export function storeState(): void {
  if (file) writeFileSync(file, serialize(keptState), { mode: 0o600 });
}
