import type { ComponentProps } from 'react';
import { useSelector } from 'react-redux';
import type { StateOf } from '#/data/core';
import { myMechanicConst } from '#/data/mechanic';
import { myOrganizationConst } from '#/data/organization';
import { createCurrentUserMissionList } from '.';
import { createManagerButton, roomForManagerButton } from '#/shell/manager/ManagerButton';
import type { missionSlices } from './missionSteps';

type State = StateOf<{ currentInfo: typeof missionSlices }>;

/** What brings missions, for whomever they are. */
export const missionRequests = [
  myMechanicConst.LoadUserMissionsGroups,
  myMechanicConst.LoadCurrentUserMissions,
  myMechanicConst.LoadCurrentUserViewMissions,
  myMechanicConst.LoadCurrentManagerUserMissions,
  myMechanicConst.LoadUserMissions,
  myOrganizationConst.LoadTeamMembers,
];
const MissionList = createCurrentUserMissionList('currentInfo', missionRequests);
const ManagerButton = createManagerButton('currentInfo');

interface ManagedMissionsProps extends ComponentProps<typeof MissionList> {
  /** The page's title after a chosen name, and without one. */
  titles: Pick<ComponentProps<typeof ManagerButton>, 'title' | 'defaultTitle'>;
}

/** The missions that the menus have chosen, under the button with which a manager looks at others. */
export function ManagedMissions({ titles, ...list }: ManagedMissionsProps) {
  const isManagerMode = useSelector(({ currentInfo }: State) => currentInfo.isManagerMode);
  return (
    <>
      <MissionList templateType="COM" hideStatus listStyle={isManagerMode && roomForManagerButton} {...list} />
      <ManagerButton {...titles} />
    </>
  );
}
