import { notFound, Refusal } from './answers';
import type { Call } from './router';
import { membersOf, teamsManagedBy, type People, type Person } from './world/people';
import { localized } from './world/texts';

function refuse(): never {
  const message = localized('Bu bilgilere erişim yetkin yok.', "You don't have access to this.");
  throw new Refusal(403, '403', message);
}

/** Private data is open to the user, the managers of their team and administrators. */
export function mayAccess(people: People, asking: Person, person: Person): boolean {
  const isManaged = () => teamsManagedBy(people, asking).some((team) => membersOf(people, team.uid).includes(person));
  return asking === person || asking.roles.includes('AAD') || isManaged();
}

function checkTeam(people: People, asking: Person, uid: string): void {
  const team = people.teams.find((one) => one.uid === uid) ?? notFound(localized('Ekip', 'The team'));
  if (!teamsManagedBy(people, asking).includes(team)) refuse();
}

/**
 * Returns the user in the path, or `me` if it contains none. Refuses the request if `me` may not access that data. The
 * name of the parameter decides who may:
 *
 *   {user}       private data of a user: the user, the managers of their team and administrators
 *   {team}       data of a team: its managers
 *   {member}     either of these two
 *   {colleague}  data in rankings and profiles: everyone
 */
export function personIn({ people }: Call['world'], me: Person, params: Call['params']): Person {
  const { user, colleague, member, team } = params;
  const isTeam = member !== undefined && !people.byUId.has(member);
  const teamUId = isTeam ? member : team;
  if (teamUId !== undefined) checkTeam(people, me, teamUId);

  const uid = colleague ?? user ?? (isTeam ? undefined : member);
  if (uid === undefined) return me;
  const person = people.byUId.get(uid) ?? notFound(localized('Kullanıcı', 'The user'));
  return colleague !== undefined || mayAccess(people, me, person) ? person : refuse();
}

/** The beginnings of most paths: `own` for private data, `shown` for what profiles show to everyone. */
export const own = '{Users/Current,Users/{user}}';
export const shown = '{Users/Current,Teammates/{colleague}}';

export function onlyManagers({ world, me }: Call): void {
  if (!teamsManagedBy(world.people, me).length) refuse();
}

export function onlyAdministrators({ me }: Call): void {
  if (!me.roles.includes('AAD')) refuse();
}
