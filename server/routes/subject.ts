import { notFound, type Call } from '../router';
import type { Person } from '../world/people';

/** The person of "Users/{user}" and "Teammates/{user}"; "Users/Current" is whoever is signed in. */
export function personOf(call: Call): Person {
  const uid = call.params.user;
  return uid === undefined ? call.me : (call.world.people.byUId.get(uid) ?? notFound('Kullanıcı'));
}

/** Whether a time lies in the period that the query names. */
export function isWithin({ query }: Call): (time: number) => boolean {
  const limit = (name: string, otherwise: number) => {
    const time = new Date(query.text(name)).getTime();
    return Number.isNaN(time) ? otherwise : time;
  };
  const begin = limit('beginTime', -Infinity);
  const end = limit('endTime', Infinity);
  return (time) => time >= begin && time < end;
}

export function newestFirst<T extends { time: number }>(rows: T[]): T[] {
  return [...rows].sort((a, b) => b.time - a.time);
}
