/*
 * Turns the status groups into menu entries and stores the chosen one as the active statuses of
 * the slice. The slice separates codes with commas and the menu with blanks, so the active value
 * is converted on its way in and the selection on its way out.
 */
import { myMechanicAction } from '#/data/mechanic';
import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { t, useLanguage } from '#/ui-kit/texts';
import { countMissions, type MissionListSlice, statusGroups, withBlanks, withCommas } from './missionList';
import { followsMissions } from '../followsMissions';

interface StatusItem {
  title: string;
  /** Codes with blanks between them. */
  value: string;
  count?: number;
}

/**
 * The counts come from the statistics of the groups, so the menu needs no loaded missions.
 */
type MenuSlice = Omit<MissionListSlice, 'userMissions'>;

/** The status groups as a strip of pills; with `countMember="count"` it also says how many missions each has. */
function MissionStatusList({
  missionGroups,
  activeMissionGroupId,
  activeMissionStatuses,
  ...menu
}: ISecondaryMenuProps<StatusItem> & MenuSlice) {
  useLanguage();
  const isFollowing = followsMissions();
  const isOwn = !useViewedKind();
  // `countMissions` keeps the order of `statusGroups`, which is why an index fits both. Without
  // counts, the entries have no `count` member at all.
  const counts = activeMissionGroupId && !isFollowing ? countMissions(missionGroups, activeMissionGroupId) : null;
  const items = statusGroups.map(({ title, value }, index): StatusItem => ({
    title: t(title),
    value,
    ...(counts && { count: counts[index] }),
  }));
  return (
    <SecondaryMenu
      {...menu}
      items={isFollowing && isOwn ? [{ title: t('view_missions'), value: 'VIEW' }, ...items] : items}
      activeItemValue={activeMissionStatuses ? withBlanks(activeMissionStatuses) : null}
    />
  );
}

export const createMissionStatusList = connectSlice(
  MissionStatusList,
  ['missionGroups', 'activeMissionGroupId', 'activeMissionStatuses'],
  ({ set }) => ({
    // "CAL ADM CRT APV" is stored as "CAL,ADM,CRT,APV", and `VIEW` stays as it is.
    onItemSelected: ({ value }: StatusItem) => set(myMechanicAction.setActiveMissionStatuses, withCommas(value)),
  }),
);
