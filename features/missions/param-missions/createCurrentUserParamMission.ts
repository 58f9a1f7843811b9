import { myMechanicAction } from '#/data/mechanic';
import type {
  Evaluation,
  Id,
  LeaderboardEntry,
  Mission,
  ParamDefinition,
  PerformanceEvaluation,
  User,
} from '#/data/records';
import type { ManagerChoice } from '#/shell/manager/managerChoice';
import { connectSlice } from '#/ui-kit/connectSlice';
import { ParamMission } from './ParamMission';

interface ParamMissionSlice {
  paramMission?: Mission | null;
  paramMissions?: Mission[] | null;
  paramLeaderboard?: LeaderboardEntry[] | null;
  evaluations?: PerformanceEvaluation[] | null;
  params?: ParamDefinition[] | null;
  viewedParty: ManagerChoice;
  user: User | null;
}

/** A swipe to another level makes it the active one. The screen's epics then load its leaderboard. */
export const createCurrentUserParamMission = connectSlice(
  ParamMission,
  ({ paramMission, paramMissions, paramLeaderboard, evaluations, params, viewedParty, user }: ParamMissionSlice) => ({
    paramMission,
    paramMissions,
    leaderboard: paramLeaderboard,
    // Tenants that show evaluations here get single ones from their server, not groups.
    evaluations: evaluations as Evaluation[] | null | undefined,
    params,
    user,
    referencePartyUId: (paramMission?.Stat ?? viewedParty.member ?? viewedParty.team)?.PartyUId ?? '',
  }),
  ({ set }) => ({
    onNodeChanged(missionId: Id, nodeId: Id) {
      set(myMechanicAction.setActiveMissionId, missionId);
      set(myMechanicAction.setActiveMissionNodeId, nodeId);
    },
  }),
);
