import type { MissionNode, MissionTask } from '#/data/records';

/** Returns a text that changes when a ranking may have changed, too. The server's predictions change all the time. */
export const progressKey = (record: MissionNode | MissionTask): string =>
  JSON.stringify(record, (name, value: unknown) => (name.startsWith('Prediction') ? undefined : value));
