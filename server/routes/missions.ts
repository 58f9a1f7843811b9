/*
 * Serves missions, their groups and their leaderboards. Handlers first settle whom the request is
 * about through subject and which plan it means through mission, then filter with takesPart and
 * build records for that party. Leaderboards instead gather the parties to compare and the tasks
 * that count, and leave the ordering to rank or ranking. A plan is the stored form, while a record
 * is the view of it for one party, so the same plan can give different records.
 */
import type { LeaderboardEntry, Mission, MissionMedia } from '#/data/records';
import { page } from '../paging';
import { notFound, Refusal, Reply, type Call, type Routes } from '../router';
import {
  allTasks,
  findLevel,
  missionGroups,
  missionRecord,
  rank,
  ranking,
  referenceParty,
  statusOf,
  takesPart,
  tasksOfLevel,
  type MissionPlan,
} from '../world/missions';
import { teamsManagedBy } from '../world/people';

/** Whom a mission is asked about: somebody by id, a team, or the signed-in person. */
function subject(call: Call): string {
  // The user is tested before the team because one route names both,
  // Teams/{team}/Missions/{id}/Users/{user}, and there the person is the one asked about.
  const { user, team } = call.params;
  const { people } = call.world;
  if (user !== undefined) return people.byUId.has(user) ? user : notFound('Kullanıcı');
  if (team !== undefined) return people.teams.some((one) => one.uid === team) ? team : notFound('Ekip');
  return call.me.uid;
}

/**
 * Plans are keyed by number, so the id from the path is converted first; text that is no number
 * becomes NaN and ends up as not found.
 */
function mission(call: Call): MissionPlan {
  return call.world.missions.byId.get(Number(call.params.id)) ?? notFound('Görev');
}

/**
 * Shared by the mission lists. The caller's isWanted decides who may see a plan, while the filters
 * for group, status and type come from the query and are skipped when blank.
 */
function missionPage(call: Call, isWanted: (plan: MissionPlan) => boolean) {
  const { world, query } = call;
  // Read once so that all plans are judged against the same moment.
  const now = world.clock.now();
  const groupId = query.text('groupId');
  // "VIEW" is a menu entry of the application and no status.
  const statuses = query.list('status').map((status) => (status === 'VIEW' ? 'CON' : status));
  const found = world.missions.all.filter(
    (plan) =>
      (!groupId || String(plan.groupId) === groupId) &&
      (!statuses.length || statuses.includes(statusOf(plan, now))) &&
      (!query.text('type') || plan.kind === query.text('type')) &&
      isWanted(plan),
  );
  // Paging comes before building records, so records are made just for the plans on the requested
  // page.
  const result = page(found, query);
  const records = result.Data.map((plan) => missionRecord(world, plan, subject(call), query.list('expand')));
  const withMedia = (record: Mission) => ({ ...record, Media: record.Media?.map((media) => overlay(call, media)) });
  return { ...result, Data: records.map(withMedia) };
}

/** What is laid over a card's picture comes from elsewhere, so with its whole address. */
function overlay({ base }: Call, media: MissionMedia): MissionMedia {
  // With a MediaAttribute, '/pictures/a.svg' becomes the base followed by '/mx/pictures/a.svg'.
  // Other media go out unchanged, and the stored object is copied, not altered.
  return media.MediaAttribute ? { ...media, MediaUrl: `${base}/mx${media.MediaUrl}` } : media;
}

function ownMissions(call: Call) {
  const party = subject(call);
  return missionPage(call, (plan) => takesPart(call.world, plan, party));
}

function detail(call: Call): Mission {
  return missionRecord(call.world, mission(call), subject(call), call.query.list('expand'));
}

/**
 * Finds missions by a named key instead of an id. The single-result route takes the first entry of
 * this list, so the order of ids under the key decides which mission it shows.
 */
function byParam(call: Call): Mission[] {
  const { world, params, query } = call;
  const party = subject(call);
  // An unknown key gives an empty list, and an id without a plan adds an empty array, which
  // flatMap drops.
  const plans = (world.missions.params[params.key ?? ''] ?? []).flatMap(
    (id) => world.missions.byId.get(id) ?? [],
  );
  const own = plans.filter((plan) => takesPart(world, plan, party));
  return own
    .slice(0, query.number('topCount') || undefined)
    .map((plan) => missionRecord(world, plan, party, query.list('expand')));
}

function nodeLeaderboard(call: Call): LeaderboardEntry[] {
  const plan = mission(call);
  const id = call.query.text('missionNodeId');
  // Without a missionNodeId the first level is meant; an id that matches no level is answered as
  // not found.
  const level = id ? findLevel(plan, id) : plan.levels[0];
  if (!level) return notFound('Seviye');
  const within = call.query.text('partyUId');
  // A partyUId that is blank or belongs to no team falls through to the mission's usual ranking.
  const isTeam = call.world.people.teams.some((team) => team.uid === within);
  if (!isTeam) return ranking(call.world, plan, level);
  // Inside one team its people stand against each other, also when the teams do outside.
  const members = plan.players.filter((uid) => call.world.people.byUId.get(uid)?.teamUId === within);
  return rank(call.world, members, tasksOfLevel(level));
}

export const missions: Routes = {
  'GET /api/Users/Current/MissionGroups': ({ world, me, query }) =>
    missionGroups(world, query.text('missionUType'), me.uid, query.list('expand')),
  'GET /api/MissionGroups': ({ world, me, query }) =>
    missionGroups(world, query.text('missionUType'), me.uid, []),

  'GET /api/{Users/Current,Users/{user},Teams/{team}}/Missions': ownMissions,
  // What somebody may look at: their own missions, and for managers those of their teams.
  'GET /api/Users/Current/Missions/View'(call) {
    // The caller and the managed teams are tested together with some, so a mission that several of
    // them share is listed once.
    const teams = teamsManagedBy(call.world.people, call.me).map((team) => team.uid);
    return missionPage(call, (plan) =>
      [call.me.uid, ...teams].some((party) => takesPart(call.world, plan, party)),
    );
  },
  'GET /api/Users/Current/Achievements': ownMissions,
  'GET /api/{Users/Current,Users/{user},Teams/{team}}/Missions/{id}': detail,
  'GET /api/Teams/{team}/Missions/{id}/Users/{user}': detail,
  'GET /api/{Missions,Users/{user}/Missions,Teams/{team}/Missions}/Param/{key}': (call) =>
    // Not everybody takes part in it, which is no mistake.
    new Reply(200, byParam(call)[0] ?? null),
  'GET /api/{Missions,Users/{user}/Missions,Teams/{team}/Missions}/MultipleParams/{key}': byParam,

  'GET /api/{Users/Current/Missions,Missions}/{id}/Leaderboard': (call) =>
    rank(call.world, partiesOf(call), allTasks(mission(call))),
  'GET /api/{Users/Current/Missions,Missions,Teams/{team}/Missions}/{id}/NodeLeaderboard': nodeLeaderboard,
  'GET /api/Users/Current/Missions/{id}/TaskLeaderboard'(call) {
    const plan = mission(call);
    // Searched across all tasks of the plan, because the request names no level. The ranking then
    // rests on this one task.
    const task =
      allTasks(plan).find((one) => String(one.id) === call.query.text('missionTaskId')) ?? notFound('Adım');
    return rank(call.world, partiesOf(call), [task]);
  },
  'GET /api/Users/Current/Missions/{id}/OrganizationNodeLeaderboard'(call) {
    const plan = mission(call);
    const level = findLevel(plan, call.query.text('missionNodeId')) ?? notFound('Seviye');
    // Teams are compared here whatever the plan itself ranks, as long as they take part in it.
    const teams = call.world.people.teams
      .map((team) => team.uid)
      .filter((uid) => takesPart(call.world, plan, uid));
    return rank(call.world, teams, level.tasks);
  },
  'GET /api/MissionDefinitions/{id}/Behaviours'(call) {
    // Definition ids lie 500,000 above mission ids, so 500012 leads to mission 12.
    const plan = call.world.missions.byId.get(Number(call.params.id) - 500_000);
    if (!plan) throw new Refusal(404, '404', 'Görev bulunamadı.');
    return allTasks(plan).flatMap((task) => task.behaviours ?? []);
  },
};

/**
 * Who stands on the leaderboard: the players themselves when the plan ranks 'USR', otherwise the
 * party each player counts for. The Set folds players of one party together, so three people of
 * the same team make one row.
 */
function partiesOf(call: Call): string[] {
  const plan = mission(call);
  return plan.ranks === 'USR'
    ? plan.players
    : [...new Set(plan.players.map((uid) => referenceParty(call.world, plan, uid)))];
}
