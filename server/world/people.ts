import type { Party, User, UserFieldValue, UserRole } from '#/data/records';
import { badRequest, notFound } from '../answers';
import { hashPassword } from '../identity/passwords';
import { SeededRandom } from './SeededRandom';
import { firstNames, lastNames, teamNames, titles } from './names';
import { localized, inLanguage } from './texts';

export interface Person {
  uid: string;
  userName: string;
  passwordHash: string;
  mustChangePassword: boolean;
  /** ten digits */
  phone: string;
  email: string;
  nationalId: string;
  firstName: string;
  lastName: string;
  gender: 'E' | 'K';
  title: string;
  teamUId: string;
  roles: string[];
  /** False if the user has no access to the app. */
  hasApp: boolean;
  image: string | null;
  fields: UserFieldValue[];
}

export interface Team {
  uid: string;
  name: string;
  managerUId: string;
}

export interface People {
  all: Person[];
  teams: Team[];
  byUId: Map<string, Person>;
}

/** A user to sign in as. `npm start` prints the note, which says what is special about them. */
export interface KnownPerson extends Partial<Person> {
  userName: string;
  firstName: string;
  lastName: string;
  gender: 'E' | 'K';
  note: string;
  password?: string;
}

export const defaultPassword = 'Parola1';

/** These users exist in every tenant. A feature can add more with `people` in its `feature.ts`. */
export const firstPeople: KnownPerson[] = [
  { userName: 'ayse', firstName: 'Ayşe', lastName: 'Yılmaz', gender: 'K', note: `works in the team ${teamNames[0]}` },
  {
    userName: 'kemal',
    firstName: 'Kemal',
    lastName: 'Sönmez',
    gender: 'E',
    title: localized('Bölge Müdürü', 'Regional Manager'),
    roles: ['MNG'],
    note: `manages the teams ${teamNames[0]} and ${teamNames[1]}`,
  },
  {
    userName: 'selin',
    firstName: 'Selin',
    lastName: 'Eren',
    gender: 'K',
    title: localized('Genel Müdür', 'General Manager'),
    roles: ['MNG', 'AAD'],
    note: 'administrator, manages all teams',
  },
  {
    userName: 'mehmet',
    firstName: 'Mehmet',
    lastName: 'Uçar',
    gender: 'E',
    password: 'Eski1',
    mustChangePassword: true,
    note: 'has to choose a new password',
  },
  {
    userName: 'can',
    firstName: 'Can',
    lastName: 'Tunç',
    gender: 'E',
    note: 'new, has no missions, badges or points',
  },
  {
    userName: 'zeynep',
    firstName: 'Zeynep',
    lastName: 'Işık',
    gender: 'K',
    hasApp: false,
    note: 'has no access to the app',
  },
];

/** A new user has no sales, results, points or kudos. */
export const isNew = ({ userName }: Pick<Person, 'userName'>): boolean => userName === 'can';

/** Cached, because hashing is slow and nearly all users have the same password. */
const seededHash = memoized(hashPassword);

/** Users of features come last, so that they don't change the ids of the others. */
export function createPeople(added: KnownPerson[] = []): People {
  const random = new SeededRandom('people');
  const teams = teamNames.map((name, i): Team => ({
    uid: `t${i + 1}`,
    name,
    managerUId: i < 2 ? 'u2' : 'u3',
  }));
  const all: Person[] = [];
  const taken = new Set([...firstPeople, ...added].map((person) => person.userName));

  const add = (person: Partial<Person> & Pick<Person, 'userName' | 'firstName' | 'lastName' | 'gender'>) => {
    const number = all.length + 1;
    all.push({
      uid: `u${number}`,
      passwordHash: seededHash(defaultPassword),
      mustChangePassword: false,
      phone: `5550000${String(number).padStart(3, '0')}`,
      email: `${person.userName}@brellium.test`,
      nationalId: nationalId(number),
      title: titles[number % titles.length] as string,
      teamUId: `t${((number - 1) % teams.length) + 1}`,
      roles: [],
      hasApp: true,
      image: `/pictures/people/u${number}.svg`,
      fields: [],
      ...person,
    });
  };

  const addKnown = ({ note: _note, password = defaultPassword, ...person }: KnownPerson) =>
    add({ teamUId: 't1', ...person, passwordHash: seededHash(password) });

  firstPeople.forEach(addKnown);
  while (all.length < 62) {
    const gender = random.pick(['K', 'E'] as const);
    const firstName = random.pick(firstNames[gender]);
    const lastName = random.pick(lastNames);
    const userName = `${plain(firstName)}.${plain(lastName)}`;
    // At most two of them share a first name.
    const isCommon = all.filter((one) => one.firstName === firstName).length > 1;
    if (isCommon || taken.has(userName)) continue;
    taken.add(userName);
    // Without a photo, the app shows the initials.
    const image = all.length % 6 === 5 ? { image: null } : {};
    add({ userName, firstName, lastName, gender, ...image });
  }
  added.forEach(addKnown);
  return { all, teams, byUId: new Map(all.map((person) => [person.uid, person])) };
}

/** Returns a function that remembers its results. */
function memoized(work: (text: string) => string): (text: string) => string {
  const known = new Map<string, string>();
  return (text) => {
    const answer = known.get(text) ?? work(text);
    known.set(text, answer);
    return answer;
  };
}

/** "Şule Çetin" to "sule cetin" */
function plain(name: string): string {
  const letters: Record<string, string> = { ı: 'i', ş: 's', ç: 'c', ğ: 'g', ö: 'o', ü: 'u' };
  return name.toLocaleLowerCase('tr').replace(/[ışçğöü]/g, (letter) => letters[letter] ?? letter);
}

/** Returns a Turkish national id with valid check digits. */
function nationalId(number: number): string {
  const digits = String(100000000 + (number - 1) * 1111)
    .split('')
    .map(Number);
  const sum = (from: number) => digits.filter((_, i) => i % 2 === from && i < 9).reduce((all, digit) => all + digit, 0);
  const tenth = (((sum(0) * 7 - sum(1)) % 10) + 10) % 10;
  const eleventh = (digits.reduce((all, digit) => all + digit, 0) + tenth) % 10;
  return `${digits.join('')}${tenth}${eleventh}`;
}

export function personNamed(people: People, userName: string): Person {
  return people.all.find((person) => person.userName === userName) ?? badRequest(userName, 'an existing user name');
}

export function teamsManagedBy(people: People, person: Person): Team[] {
  if (!person.roles.includes('MNG')) return [];
  return person.roles.includes('AAD') ? people.teams : people.teams.filter((team) => team.managerUId === person.uid);
}

export function membersOf(people: People, teamUId: string): Person[] {
  return people.all.filter((person) => person.teamUId === teamUId && !person.roles.includes('MNG'));
}

export function nameOf(person: Person): string {
  return `${person.firstName} ${person.lastName}`;
}

export function teamParty(team: Team): Party {
  return {
    PartyUId: team.uid,
    PartyUType: 'GRP',
    Code: team.uid.toUpperCase(),
    Name: team.name,
    DisplayName: team.name,
    // The picture shows the first letters of the name.
    ImageUrl: `/pictures/teams/${team.name}.svg`,
  };
}

/** Returns what rows and cards show of a user. */
export function personParty(people: People, person: Person): Party {
  const team = people.teams.find((candidate) => candidate.uid === person.teamUId);
  return {
    PartyUId: person.uid,
    PartyUType: 'USR',
    Code: person.userName,
    Name: nameOf(person),
    DisplayName: nameOf(person),
    ImageUrl: person.image,
    Group: team ? teamParty(team) : null,
    Taxonomies: [
      {
        PartyUId: `title-${codeOfTitle(person.title)}`,
        PartyUType: 'TIT',
        Code: codeOfTitle(person.title),
        Name: person.title,
      },
    ],
  };
}

const codeOfTitle = memoized((title) => plain(inLanguage(title, 'tr')).replace(/ /g, '-'));

/** Odd numbers are women, as in `drawFace`. */
function generatedName(number: number): string {
  const first = firstNames[number % 2 ? 'K' : 'E'];
  return `${first[(number >> 1) % first.length]} ${lastNames[(number * 7 + Math.floor(number / 50)) % lastNames.length]}`;
}

/** Returns a user, a team, or one of the thousands in the largest ranking, who have ids like "x17". */
export function partyOf({ people }: { people: People }, uid: string): Party {
  const person = people.byUId.get(uid);
  if (person) return personParty(people, person);
  const team = people.teams.find((candidate) => candidate.uid === uid);
  if (team) return teamParty(team);
  const [, number] = /^x(\d{1,4})$/.exec(uid) ?? notFound(localized('Kayıt', 'The record'));
  const name = generatedName(Number(number));
  return {
    PartyUId: uid,
    PartyUType: 'USR',
    Code: uid,
    Name: name,
    DisplayName: name,
    ImageUrl: `/pictures/people/${uid}.svg`,
  };
}

/** Returns the public data of a user. */
export function userRecord(people: People, person: Person, tenant: { id: number; lang: string }): User {
  return {
    ...personParty(people, person),
    FirstName: person.firstName,
    LastName: person.lastName,
    Gender: person.gender,
    TenantId: tenant.id,
    DefaultLangCode: tenant.lang,
  };
}

/**
 * Returns the private data of a user. It contains field values only on request, because the app asks for missing
 * consents whenever it receives them.
 */
export function privateRecord(person: Person, expand: string[]): Partial<User> {
  return {
    Email: person.email,
    Gsm: person.phone,
    ...(expand.includes('FieldValues') ? { FieldValues: person.fields } : {}),
  };
}

export function rolesOf(person: Person, softwareCode: string): UserRole[] {
  return person.roles.map((RoleCode) => ({ RoleCode, SoftwareCode: softwareCode }));
}
