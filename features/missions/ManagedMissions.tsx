import type { ComponentProps } from 'react';
import { createCurrentUserMissionList } from './list/UserMissionList';
import { ManagerButton, roomForManagerButton } from '#/shell/manager/ManagerButton';
import { useViewedParty } from '#/shell/manager/viewedPartyFilters';
import type { MissionListState as State } from './missionEpics';

const MissionList = createCurrentUserMissionList<State>('currentInfo');

interface ManagedMissionsProps extends ComponentProps<typeof MissionList> {
  /** The screen's title after the name of a viewed party, and without one. */
  titles: Pick<ComponentProps<typeof ManagerButton>, 'title' | 'defaultTitle'>;
}

/** The mission list with the button that lets managers view the missions of others. */
export function ManagedMissions({ titles, ...list }: ManagedMissionsProps) {
  const { isManagerMode } = useViewedParty();
  return (
    <>
      <MissionList templateType="COM" hideStatus listStyle={isManagerMode && roomForManagerButton} {...list} />
      <ManagerButton {...titles} />
    </>
  );
}
