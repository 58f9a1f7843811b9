import dayjs from 'dayjs';
import type { Form } from '#/data/records';
import { IFormUType } from '#/data/form/typeCodes';
import { serverNow } from '#/platform/serverClock';

const expiresAfterMs = 10 * 60 * 1000;

export const isDuel = ({ FormUType }: Pick<Form, 'FormUType'>): boolean => FormUType === IFormUType.Duello;

/** A duel can still be played for ten minutes after its end. */
export function isExpiredDuel(form: Pick<Form, 'FormUType' | 'EndTime'>, now = serverNow()): boolean {
  if (!isDuel(form) || !form.EndTime) return false;
  const end = dayjs(form.EndTime);
  return end.isValid() && now - end.valueOf() >= expiresAfterMs;
}
