/*
 * Answers requests for missions, their progress and their leaderboards. Handlers find the plan and
 * the party from the path and the query, then leave the work to `missionRecord` for progress or to
 * `rank` for leaderboards. Lists are narrowed down to the missions in which the party takes part.
 * Some mission ids are shifted on their way out, and `mission` reverses that when such an id comes
 * back in a path.
 */
import type { LeaderboardEntry, Mission, MissionMedia } from '#/data/records';
import { onlyManagers } from '../../access';
import { notFound } from '../../answers';
import { page } from '../../lists';
import type { Call, Routes } from '../../router';
import { membersOf, teamsManagedBy } from '../../world/people';
import { localized } from '../../world/texts';
import { missionsOf } from './missionSeeds';
import { allTasks, countedTasks, findLevel, statusOf, type MissionPlan } from './plans';
import { partiesOf, rank, ranking, takesPart } from './ranking';
import { missionGroups, missionRecord } from './records';

/** Returns the party whose progress is requested: a user or team in the path, or else the signed-in user. */
const requestedParty = ({ params, person }: Call): string => (params.user === undefined && params.team) || person.uid;

/** Each of these keys returns the same monthly missions, but with ids of its own. */
const monthKeys = [
  'GradingPerformance',
  'GradingPerformanceMission',
  'GradingPerformanceReward',
  'GradingPerformanceLeaderboard',
  'PerformanceMissions',
];
/**
 * Ids of plans have to stay below this number, or the remainder in `mission` would no longer lead
 * back to them. Mission 42 under the third key goes out as 20,000,042, and the remainder is 42
 * again.
 */
const idsPerKey = 10_000_000;

/**
 * An id that isn't a number matches no plan and ends in `notFound`, like an unknown one.
 */
function mission({ world, params }: Call): MissionPlan {
  return missionsOf(world).byId.get(Number(params.id) % idsPerKey) ?? notFound(localized('Görev', 'The mission'));
}

function missionPage(call: Call, isWanted: (plan: MissionPlan) => boolean) {
  const { world, query } = call;
  const now = world.clock.now();
  const groupId = query.text('groupId');
  // "VIEW" is a menu entry of the app, not a status.
  const statuses = query.list('status').map((status) => (status === 'VIEW' ? 'CON' : status));
  // A plan has to pass each filter that is given; an empty filter lets everything through.
  const found = missionsOf(world).all.filter(
    (plan) =>
      (!groupId || String(plan.groupId) === groupId) &&
      (!statuses.length || statuses.includes(statusOf(plan, now))) &&
      (!query.text('type') || plan.kind === query.text('type')) &&
      isWanted(plan),
  );
  // Paging comes before the records are built, so progress is worked out only for the plans on the
  // page.
  const result = page(found, query);
  const records = result.Data.map((plan) => missionRecord(world, plan, requestedParty(call), query.list('expand')));
  const withMedia = (record: Mission) => ({ ...record, Media: record.Media?.map((media) => overlay(call, media)) });
  return { ...result, Data: records.map(withMedia) };
}

/** Adds the server's address to pictures that cover a card's own one: the app doesn't complete them. */
function overlay({ base }: Call, media: MissionMedia): MissionMedia {
  // Copies the media instead of changing it: records share the media objects of their plan, and a
  // change in place would add the prefix again with each request.
  return media.MediaAttribute ? { ...media, MediaUrl: `${base}/mx${media.MediaUrl}` } : media;
}

function ownMissions(call: Call) {
  const party = requestedParty(call);
  return missionPage(call, (plan) => takesPart(call.world, plan, party));
}

function detail(call: Call): Mission {
  const record = missionRecord(call.world, mission(call), requestedParty(call), call.query.list('expand'));
  // Repeats the id that was asked for. A shifted id such as 20,000,042 would otherwise come back
  // as 42.
  return { ...record, MissionId: Number(call.params.id) };
}

function byParam(call: Call): Mission[] {
  const { world, params, query } = call;
  const party = requestedParty(call);
  const { key = '' } = params;
  const { byId, byParam } = missionsOf(world);
  // Keys outside the list have the index -1, which is raised to 0, so their ids stay unshifted
  // like those of the first key.
  const firstId = Math.max(0, monthKeys.indexOf(key)) * idsPerKey;
  const own = (byParam.get(key) ?? [])
    .flatMap((id) => byId.get(id) ?? [])
    .filter((plan) => takesPart(world, plan, party));
  // The limit applies after the check for participation, so it counts only missions of this party.
  // Without `topCount`, all of them are returned.
  return own
    .slice(0, query.count('topCount', own.length || 1))
    .map((plan) => missionRecord(world, plan, party, query.list('expand')))
    .map((record) => ({ ...record, MissionId: Number(record.MissionId) + firstId }));
}

function nodeLeaderboard(call: Call): LeaderboardEntry[] {
  const { world, query } = call;
  const plan = mission(call);
  const id = query.text('missionNodeId');
  // Without an id, the first level is meant. An unknown id isn't replaced by it but ends in
  // `notFound`.
  const asked = (id ? findLevel(plan, id) : plan.levels[0]) ?? notFound(localized('Seviye', 'The level'));
  // Grades have no sales of their own: rank them by the level that they are part of.
  const whole = plan.levels.find(({ partitions }) => partitions?.includes(asked));
  // The surrounding level is used only if it has tasks itself and none of the asked level's tasks
  // names an activity.
  const level = whole?.tasks.length && !asked.tasks.some(({ activityUId }) => activityUId) ? whole : asked;
  const members = membersOf(world.people, query.text('partyUId')).map((person) => person.uid);
  // Only the full ranking may go through `ranking`, which stores its rows by level id alone. Rows
  // for a single team stored there would later be served as the full ranking.
  if (!members.length) return ranking(world, plan, level);
  // Within a team, rank its members, even if the mission ranks teams.
  return rank(
    world,
    plan.players.filter((uid) => members.includes(uid)),
    countedTasks(level),
  );
}

function taskLeaderboard(call: Call): LeaderboardEntry[] {
  const plan = mission(call);
  // With just one task to rank by, a party's percentage is its share of that task's target.
  const task = allTasks(plan).find((one) => String(one.id) === call.query.text('missionTaskId'));
  return rank(call.world, partiesOf(call.world, plan), [task ?? notFound(localized('Adım', 'The task'))]);
}

/**
 * The names of path parameters matter: `requestedParty` uses `team` only if there is no `user`,
 * and otherwise takes `person`.
 */
export const routes: Routes = {
  'GET /api/{Users/Current/MissionGroups,MissionGroups}': ({ world, me, query }) =>
    missionGroups(world, query.text('missionUType'), me.uid, query.list('expand')),

  'GET /api/{Users/Current,Users/{user},Teams/{team}}/Missions': ownMissions,
  // The user's own missions and, for managers, those of their teams.
  'GET /api/Users/Current/Missions/View'(call) {
    // A team takes part as soon as one of its members does. A mission that matches several of
    // these parties is still listed once.
    const teams = teamsManagedBy(call.world.people, call.me).map((team) => team.uid);
    return missionPage(call, (plan) => [call.me.uid, ...teams].some((party) => takesPart(call.world, plan, party)));
  },
  'GET /api/Users/Current/Achievements': ownMissions,
  'GET /api/{Users/Current,Users/{user},Teams/{team}}/Missions/{id}': detail,
  'GET /api/Teams/{team}/Missions/{id}/Users/{user}': detail,
  // Null for users who don't take part.
  'GET /api/{Missions,Users/{user}/Missions,Teams/{team}/Missions}/Param/{key}': (call) => byParam(call)[0] ?? null,
  // Profiles of colleagues show their level.
  'GET /api/Users/{colleague}/Missions/Param/SegmentMission': (call) =>
    byParam({ ...call, params: { key: 'SegmentMission' } })[0] ?? null,
  'GET /api/{Missions,Users/{user}/Missions,Teams/{team}/Missions}/MultipleParams/{key}': byParam,

  'GET /api/{Users/Current/Missions,Missions}/{id}/Leaderboard'(call) {
    // Pools the counted tasks of all levels, each with equal weight: shares of 100, 40 and 0
    // percent give 46.7.
    const plan = mission(call);
    return rank(call.world, partiesOf(call.world, plan), plan.levels.flatMap(countedTasks));
  },
  'GET /api/{Users/Current/Missions,Teams/{team}/Missions}/{id}/NodeLeaderboard': nodeLeaderboard,
  'GET /api/Missions/{id}/NodeLeaderboard'(call) {
    // All users may see the ranking within a team.
    if (!call.query.text('partyUId')) onlyManagers(call);
    return nodeLeaderboard(call);
  },
  'GET /api/{Users/Current/Missions,Missions}/{id}/TaskLeaderboard': taskLeaderboard,
  'GET /api/Users/Current/Missions/{id}/OrganizationNodeLeaderboard'(call) {
    const { world, query } = call;
    const plan = mission(call);
    const level = findLevel(plan, query.text('missionNodeId')) ?? notFound(localized('Seviye', 'The level'));
    // Ranks teams even if the mission ranks users, and by all tasks of the level, not just the
    // counted ones.
    const teams = world.people.teams.map((team) => team.uid).filter((uid) => takesPart(world, plan, uid));
    return rank(world, teams, level.tasks);
  },
  'GET /api/MissionDefinitions/{id}/Behaviours'({ world, params }) {
    // Definitions have the id of their mission plus 500,000, so definition 500,042 belongs to
    // mission 42.
    const plan = missionsOf(world).byId.get(Number(params.id) - 500_000) ?? notFound(localized('Görev', 'The mission'));
    return allTasks(plan).flatMap((task) => task.behaviours ?? []);
  },
};
