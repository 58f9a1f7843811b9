/*
 * Answers questions about users, teams and managers, and lets the current user change the profile
 * picture or sign out. Most handlers find people or teams in `world.people`, convert them into the
 * records that the app expects and page the result. Private fields are added in `user` alone, so
 * handlers that return full user records go through it.
 */
import type { User } from '#/data/records';
import { mayAccess, onlyAdministrators } from '../../access';
import { notFound } from '../../answers';
import { matchesSearch, page } from '../../lists';
import { uploadPath, uploads } from '../../pictures';
import type { Call, Routes } from '../../router';
import {
  membersOf,
  nameOf,
  partyOf,
  personParty,
  privateRecord,
  rolesOf,
  teamParty,
  teamsManagedBy,
  userRecord,
  type Person,
} from '../../world/people';
import { localized } from '../../world/texts';
import { appOfCall, tenantOfCall } from '../common/tenantOfCall';
import { avatars } from './files';

/**
 * Spreads the private fields last, so they win over public ones of the same name. They are
 * included only if `mayAccess` allows it for the caller; `expand` is passed on to choose among
 * them.
 */
function user(call: Call, person: Person): User {
  const { people } = call.world;
  return {
    ...userRecord(people, person, tenantOfCall(call)),
    ...(mayAccess(people, call.me, person) ? privateRecord(person, call.query.list('expand')) : {}),
  };
}

/**
 * Leaves out the caller and people without the app, then applies the search text. Names are sorted
 * by Turkish rules, which place ç after c. The filter makes a new array, so the sort doesn't
 * disturb the order of `people.all`.
 */
export function colleagues(call: Call): Person[] {
  const typed = call.query.text('query');
  return call.world.people.all
    .filter((person) => person.uid !== call.me.uid && person.hasApp && matchesSearch(nameOf(person), typed))
    .sort((a, b) => nameOf(a).localeCompare(nameOf(b), 'tr'));
}

export const routes: Routes = {
  'GET /api/Users/Current': (call) => user(call, call.me),
  'GET /api/{Users,Teammates}/{party}'(call) {
    const { party = '' } = call.params;
    // The id may belong to a person or to another kind of party, so an unknown person is no error
    // yet and `partyOf` decides.
    const person = call.world.people.byUId.get(party);
    return person ? user(call, person) : partyOf(call.world, party);
  },
  'GET /api/Parties/{party}': ({ world, params }) => partyOf(world, params.party ?? ''),
  'GET /api/Users/Current/Roles': (call) => rolesOf(call.me, appOfCall(call).SoftwareCode ?? ''),
  'GET /api/OrganizationRelation/Manager/{type}/{party}'(call) {
    const { people } = call.world;
    const { party = '' } = call.params;
    // Accepts a user or a team: a user's id is replaced by that of their team, and anything else
    // is taken as a team id.
    const teamUId = people.byUId.get(party)?.teamUId ?? party;
    const team = people.teams.find((one) => one.uid === teamUId) ?? notFound(localized('Ekip', 'The team'));
    return personParty(people, people.byUId.get(team.managerUId) ?? notFound(localized('Yönetici', 'The manager')));
  },
  'GET /api/Users/Current/Managers': ({ world: { people }, me }) => {
    // Without a team the comparison finds no manager, and the answer is an empty list. The route
    // above reports a missing team as not found instead.
    const team = people.teams.find((one) => one.uid === me.teamUId);
    const managers = people.all.filter((person) => person.uid === team?.managerUId);
    return managers.map((person) => ({ Code: person.userName, Name: nameOf(person) }));
  },
  'GET /api/Teams': (call) => teamsManagedBy(call.world.people, call.me).map(teamParty),
  'GET /api/Teams/{team}/Members': ({ world: { people }, params }) =>
    membersOf(people, params.team ?? '').map((person) => personParty(people, person)),
  'GET /api/Users/Current/Teammates': (call) =>
    page(
      colleagues(call).map((person) => user(call, person)),
      call.query,
    ),
  'GET /api/Apps/Current/Users'(call) {
    // Has to come before any data is collected, because the list covers all colleagues with the
    // app.
    onlyAdministrators(call);
    return page(
      colleagues(call).map((person) => personParty(call.world.people, person)),
      call.query,
    );
  },
  'GET /api/Users/Current/Groups'({ world, query }) {
    const found = world.people.teams.filter((team) => matchesSearch(team.name, query.text('query')));
    return page(found.map(teamParty), query);
  },
  'PATCH /api/Users/Current/Image/{id}'({ me, params }) {
    const { id = '' } = params;
    // The path can't carry a real null, so the word `null` removes the picture. Otherwise uploads
    // are tried first and then the ready-made avatars.
    if (id === 'null') me.image = null;
    else if (uploads.has(id)) me.image = uploadPath(id);
    else {
      // An id that matches neither ends in `notFound`, and the current picture is kept.
      me.image =
        avatars.find((avatar) => avatar.ShortId === id)?.DownloadUrl ?? notFound(localized('Resim', 'The picture'));
    }
    return {};
  },
  'PATCH /api/Signout/User': ({ world, claims }) => {
    // Ends only the session named in the caller's claims, not the user's others.
    world.sessions.end(claims?.sid ?? '');
    return {};
  },
};
