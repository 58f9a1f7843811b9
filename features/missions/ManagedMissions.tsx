import type { ComponentProps } from 'react';
import { createCurrentUserMissionList } from './list/UserMissionList';
import { ManagerButton, roomForManagerButton } from '#/shell/manager/ManagerButton';
import { useViewedParty } from '#/shell/manager/viewedPartyFilters';
import type { MissionListState as State } from './missionEpics';

const MissionList = createCurrentUserMissionList<State>('currentInfo');

interface ManagedMissionsProps extends ComponentProps<typeof MissionList> {
  /** The page's title after a chosen name, and without one. */
  titles: Pick<ComponentProps<typeof ManagerButton>, 'title' | 'defaultTitle'>;
}

/** The missions that the menus have chosen, under the button with which a manager looks at others. */
export function ManagedMissions({ titles, ...list }: ManagedMissionsProps) {
  const { isManagerMode } = useViewedParty();
  return (
    <>
      <MissionList templateType="COM" hideStatus listStyle={isManagerMode && roomForManagerButton} {...list} />
      <ManagerButton {...titles} />
    </>
  );
}
