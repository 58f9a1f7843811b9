/*
 * Answers who people are and how they belong together: users, teams, managers, members and roles,
 * all read from world.people. Search lists share colleagues for choosing and ordering, then differ
 * in whether they return full user records or the shorter party form. Two handlers change state:
 * one sets the caller's picture and the other ends a session.
 */
import type { User } from '#/data/records';
import { holds, page } from '../paging';
import { uploads } from '../pictures';
import { notFound, type Call, type Routes } from '../router';
import { partyOf } from '../world/missions';
import {
  membersOf,
  nameOf,
  personParty,
  rolesOf,
  teamParty,
  teamsManagedBy,
  userRecord,
  type Person,
} from '../world/people';
import { appOfCall, tenantOfCall } from './common';
import { avatars } from './files';

/**
 * The full record needs the tenant's id and language, which come from the call and not from the
 * person.
 */
function user(call: Call, person: Person): User {
  const tenant = tenantOfCall(call);
  return userRecord(call.world.people, person, tenant.id, tenant.lang, call.query.list('expand'));
}

/**
 * Leaves out the caller and people without the application. filter returns a new array, so sorting
 * it does not reorder world.people.all. The 'tr' locale puts Turkish letters in their alphabetical
 * place, such as ç directly after c.
 */
function colleagues(call: Call): Person[] {
  const typed = call.query.text('query');
  return call.world.people.all
    .filter((person) => person.uid !== call.me.uid && person.hasApp && holds(nameOf(person), typed))
    .sort((a, b) => nameOf(a).localeCompare(nameOf(b), 'tr'));
}

export const organization: Routes = {
  'GET /api/Users/Current': (call) => user(call, call.me),
  'GET /api/{Users/{user},Teammates/{user}}'(call) {
    // People on record come first. Otherwise an id of x and one to four digits, such as x42, gets
    // the short party form, while x12345 is not found.
    const person = call.world.people.byUId.get(call.params.user ?? '');
    if (person) return user(call, person);
    // Runners of the big race work elsewhere; all that is known of them is their name.
    return /^x\d{1,4}$/.test(call.params.user ?? '')
      ? partyOf(call.world, call.params.user ?? '')
      : notFound('Kullanıcı');
  },
  'GET /api/Parties/{id}': (call) => {
    const { people } = call.world;
    // The id may belong to a person or a team, and it is checked here before partyOf is asked.
    const known =
      people.byUId.has(call.params.id ?? '') || people.teams.some((team) => team.uid === call.params.id);
    return known ? partyOf(call.world, call.params.id ?? '') : notFound('Kayıt');
  },
  'GET /api/Users/Current/Roles': (call) => rolesOf(call.me, appOfCall(call).SoftwareCode),
  'GET /api/OrganizationRelation/Manager/{type}/{id}'(call) {
    const { people } = call.world;
    // The id may name a person, whose team is then used, or a team directly. When no person
    // matches, the id itself is tried as a team id.
    const teamUId = people.byUId.get(call.params.id ?? '')?.teamUId ?? call.params.id;
    const team = people.teams.find((candidate) => candidate.uid === teamUId) ?? notFound('Ekip');
    return user(call, people.byUId.get(team.managerUId) ?? notFound('Yönetici'));
  },
  'GET /api/Users/Current/Managers': (call) => {
    const { people } = call.world;
    // Somebody without a known team yields undefined here, which matches nobody below, so the
    // answer is an empty list and not an error.
    const managerUId = people.teams.find((team) => team.uid === call.me.teamUId)?.managerUId;
    return people.all
      .filter((person) => person.uid === managerUId)
      .map((person) => personParty(people, person));
  },
  'GET /api/Teams': (call) => teamsManagedBy(call.world.people, call.me).map(teamParty),
  'GET /api/Teams/{team}/Members'(call) {
    const { people } = call.world;
    // Tells an unknown team from a team without members, which would give an empty list.
    if (!people.teams.some((team) => team.uid === call.params.team)) notFound('Ekip');
    return membersOf(people, call.params.team ?? '').map((person) => personParty(people, person));
  },
  'GET /api/Users/Current/Teammates': (call) =>
    page(
      colleagues(call).map((person) => user(call, person)),
      call.query,
    ),
  'GET /api/Duel/Teammates': (call) =>
    page(
      colleagues(call).map((person) => personParty(call.world.people, person)),
      call.query,
    ),
  'GET /api/Apps/Current/Users': (call) =>
    page(
      colleagues(call).map((person) => user(call, person)),
      call.query,
    ),
  'GET /api/Users/Current/Groups'(call) {
    const typed = call.query.text('query');
    return page(call.world.people.teams.filter((team) => holds(team.name, typed)).map(teamParty), call.query);
  },
  'PATCH /api/Users/Current/Image/{id}'({ me, params }) {
    const { id = '' } = params;
    // The path carries the text 'null' when the picture is to be removed.
    if (id === 'null') me.image = null;
    else if (uploads.has(id)) me.image = `/uploads/${id}`;
    else me.image = avatars.find((avatar) => avatar.ShortId === id)?.DownloadUrl ?? notFound('Resim');
    return {};
  },
  'PATCH /api/Signout/User': ({ world, claims }) => {
    world.sessions.endFamily(claims?.sid ?? '');
    return {};
  },
};
