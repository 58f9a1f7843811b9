import type { Observable } from 'rxjs';
import { defer, from } from 'rxjs';
import type { PingResult } from '#/data/common';
import { ajax } from '#/data/core';
import { timeConnection } from '#/platform/connectionProbe';

const attempts = 4;
const timeoutMs = 5000;

type Attempt = NonNullable<PingResult['results']>[number];

async function attempt(seq: number, address: string): Promise<Attempt> {
  try {
    return { seq, time: await timeConnection(address, timeoutMs) };
  } catch (error) {
    return { seq, err: error instanceof Error ? error.message : error };
  }
}

/** Connects several times, one after the other: parallel connections would slow each other down. */
export async function measure(address: string, connect = attempt): Promise<PingResult> {
  const results: Attempt[] = [];
  for (let seq = 0; seq < attempts; seq++) results.push(await connect(seq, address));
  const { hostname, port } = new URL(address);
  // A single failed attempt makes the average `NaN`, which counts as a bad connection.
  const avg = results.reduce((sum, { time = NaN }) => sum + time, 0) / attempts;
  return { address: hostname, port: Number(port) || 443, attempts, avg, results };
}

const apiAddress = () => ajax.config?.ApiUrl ?? '';

/** Measures the connection to the tenant's server. */
export const tcp = {
  ping: (): Observable<PingResult> => defer(() => from(measure(apiAddress()))),
  /** Emits whether the server can be reached. */
  probe: (): Observable<boolean> => defer(() => from(attempt(0, apiAddress()).then(({ err }) => err === undefined))),
};
