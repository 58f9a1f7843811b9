import { beforeAll, expect, test, vi } from 'vitest';
import type { Form, MissionNode } from '#/data/records';
import { changeLanguage } from '#/ui-kit/texts';
import { type DayMark, seriesDays, waitingText } from './dailySeries';

beforeAll(() => changeLanguage('tr'));

const wednesday = new Date('2026-12-23T12:00:00');

const aDay = (at: number, Status?: string, LastItemTime?: string): MissionNode => ({
  MissionNodeId: at,
  Stat: Status ? { Status } : null,
  Tasks: [{ MissionTaskId: at, Stat: { TransactionBeginTime: `2026-12-${20 + at}T00:00:00`, LastItemTime } }],
});
const aWeek = (change: Partial<Record<number, MissionNode>> = {}) => ({
  MissionId: 1,
  Nodes: Array.from({ length: 7 }, (_, at) => change[at] ?? aDay(at, 'WTG')),
});
const joined = (Status: string, CorrectAnswer?: number): Form => ({
  FormId: 1,
  IsJoin: true,
  Stat: { Status, CorrectAnswer },
});

test('returns the names and marks of the week', () => {
  const answered = '2026-12-20T09:00:00';
  const days = seriesDays(
    aWeek({ 0: aDay(0, 'CMP', answered), 1: aDay(1, 'FLR'), 2: aDay(2, 'FLR', answered) }),
    null,
    wednesday,
  );
  expect(days.map(({ name }) => name).slice(0, 4)).toEqual(['Paz', 'Pts', 'Sal', 'Çar']);
  expect(days.map(({ mark }) => mark).slice(0, 4)).toEqual(['done', 'open', 'failed', 'open']);
  expect(days.filter(({ isToday }) => isToday).map(({ name }) => name)).toEqual(['Çar']);
});

test('names the days in the time zone of the tenant', () => {
  vi.stubEnv('TZ', 'Europe/London');
  const nodes = aWeek().Nodes.map((day) => {
    const [task] = day.Tasks ?? [];
    const begins = `${task?.Stat?.TransactionBeginTime}+03:00`;
    return { ...day, Tasks: [{ ...task, Stat: { TransactionBeginTime: begins } }] } as MissionNode;
  });
  const days = seriesDays({ MissionId: 1, Nodes: nodes }, joined('CMP', 1), new Date('2026-12-22T22:00:00Z'));
  vi.unstubAllEnvs();
  expect(days.filter(({ mark }) => mark === 'done')).toMatchObject([{ name: 'Çar', isToday: true }]);
});

test.each<[DayMark, string, Form, MissionNode | undefined]>([
  ['done', 'a correct answer', joined('CMP', 1), undefined],
  ['failed', 'a wrong answer', joined('FIN', 0), undefined],
  ['open', 'an open question', joined('CON', 0), undefined],
  ['done', 'a day that does not count for the user', joined('CMP', 1), aDay(3)],
])('marks today as %s for %s', (mark, _what, form, day) => {
  expect(seriesDays(aWeek(day && { 3: day }), form, wednesday)[3]).toMatchObject({ mark, isFaint: !!day });
});

test('leaves out the name of a day without a valid date', () => {
  const strange = { MissionNodeId: 1, Tasks: [{ MissionTaskId: 1, Stat: { TransactionBeginTime: 'soon' } }] };
  const undated = { MissionNodeId: 2, Tasks: [{ MissionTaskId: 2 }] };
  expect(
    seriesDays(aWeek({ 1: strange, 2: undated }), null, wednesday)
      .map(({ name }) => name)
      .slice(0, 4),
  ).toEqual(['Paz', '', '', 'Çar']);
});

test('returns seven blank days without a series', () => {
  expect(seriesDays(null, null, wednesday).map(({ mark }) => mark)).toEqual(Array(7).fill('blank'));
});

test('announces the next question if it is hours away', () => {
  const at = (hour: string) => waitingText(aWeek(), new Date(`2026-12-23T${hour}`));
  expect(at('10:00:00')).toBe('Bekleyen Soru Bulunmuyor.');
  const opensLater = aWeek({
    3: { MissionNodeId: 3, Tasks: [{ MissionTaskId: 3, Stat: { TransactionBeginTime: '2026-12-23T17:30:00' } }] },
  });
  expect(waitingText(opensLater, wednesday)).toBe('5 saat kaldı');
  expect(waitingText(null, wednesday)).toBe('');
});

test("announces the question of the tenant's weekday, wherever the device is", () => {
  const week = aWeek();
  for (const [day, { Tasks }] of week.Nodes.entries()) {
    const [stat] = (Tasks ?? []).map(({ Stat }) => Stat);
    if (stat) stat.TransactionBeginTime = `2026-12-${20 + day}T${day === 4 ? '18' : '00'}:00:00+14:00`;
  }
  // Thursday, 01:30 for the tenant, and still Wednesday nearly everywhere else.
  expect(waitingText(week, new Date('2026-12-23T11:30:00Z'))).toBe('16 saat kaldı');
});
