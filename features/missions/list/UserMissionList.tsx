/*
 * Shows missions and the headers of their status groups as one flat, scrolling list, and connects
 * that list to a screen's slice for the current user. `missionRows` mixes both kinds of rows, and
 * the member `status` tells them apart wherever a key, a sticky position or a component is chosen.
 * A press on a header reports the new statuses through `onChangeStatus`. The list doesn't keep
 * them itself: the group opens once they come back as `activeStatuses`.
 */
import { type ReactElement, useEffect, useMemo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Id, Mission, MissionGroup, PagedResult } from '#/data/records';
import { useScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { Icon, List, preloadImages, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import {
  type MissionListSlice,
  type MissionRow,
  missionRows,
  shownMissions,
  type StatusHeader,
  withCommas,
} from './missionList';
import { type IUserMissionInfoProps, UserMissionInfo } from './UserMissionInfo';

export interface IUserMissionListProps extends Pick<IUserMissionInfoProps, 'renderMissionImage' | 'onMissionSelected'> {
  isLoading?: boolean;
  /**
   * Null is treated like an empty list.
   */
  missions: readonly Mission[] | null;
  /** The loaded pages of the list. Scrolling to their end loads the next one. */
  pageInfo?: PagedResult<Mission> | null;
  missionGroups: MissionGroup[] | null;
  activeMissionGroupId: Id | null;
  activeStatuses: string | null;
  /** `COM` or `IND`, passed on to `onChangeStatus`. */
  templateType?: string;
  /** Leaves out the headers with the counts of the status groups. */
  hideStatus?: boolean;
  /**
   * Without it, the list gets no `onRefresh`.
   */
  enableRefresh?: boolean;
  /** Scrolls with the missions. */
  header?: ReactElement | false;
  containerStyle?: StyleProp<ViewStyle>;
  listStyle?: StyleProp<ViewStyle>;
  emptyContainerStyle?: StyleProp<ViewStyle>;
  /**
   * Applied after the default picture, so it can replace that as well.
   */
  emptyStateProps?: IEmptyStateProps;
  /**
   * The codes are separated by commas. They are null when the user closes the open group.
   */
  onChangeStatus: (templateType: string | undefined, groupId: Id | null, statuses: string | null) => void;
}

/**
 * Codes are unique among headers and ids among missions. Placeholders have neither, so their
 * position has to do.
 */
const keyOf = (row: MissionRow) => {
  if ('status' in row) return row.status;
  return row.mission ? String(row.mission.MissionId) : `placeholder_${row.index}`;
};

export function UserMissionList(props: IUserMissionListProps) {
  const { isLoading = false, missions, pageInfo, activeMissionGroupId, activeStatuses, hideStatus = false } = props;
  const { missionGroups, templateType, onMissionSelected, renderMissionImage } = props;
  const store = useScreenStore();
  const retry = useErrorRetry();
  // Placeholders appear just while there is nothing else to show. Missions that are already listed
  // stay during another load.
  const isWaiting = isLoading && !missions?.length;
  // The list contains only placeholders, so screen readers announce it as one loading indicator.
  const isPlaceholder = isWaiting && !props.header;

  // The fallback for null is created inside the callback. As a dependency, a new empty array would
  // make the rows be computed again on each render.
  const rows = useMemo(
    () =>
      missionRows({
        missions: missions ?? [],
        isLoading: isWaiting,
        hideStatus,
        missionGroups,
        activeMissionGroupId,
        activeStatuses,
      }),
    [missions, isWaiting, hideStatus, missionGroups, activeMissionGroupId, activeStatuses],
  );
  usePreloading(pageInfo);

  // Headers carry their codes with blanks, so they are converted before they leave the list. Null
  // skips the conversion and is passed on.
  const changeStatus = (statuses: string | null) =>
    props.onChangeStatus(templateType, activeMissionGroupId, statuses && withCommas(statuses));

  // A header is open only if the whole text matches, including the order of the codes. `VIEW`
  // therefore opens none of them.
  const renderRow = (row: MissionRow) =>
    'status' in row ? (
      <Header header={row} isOpen={withCommas(row.status) === activeStatuses} onChange={changeStatus} />
    ) : (
      <UserMissionInfo
        missionInfo={row.mission}
        renderMissionImage={renderMissionImage}
        onMissionSelected={onMissionSelected}
      />
    );

  // The sticky positions follow from the mixed rows: with two missions below the first header,
  // they are 0, 3 and 4. A refresh loads the known pages again, or repeats the failed request if
  // no page has arrived yet. Placeholders take no touches.
  return (
    <View
      {...(isPlaceholder && { accessible: true, role: 'progressbar', 'aria-label': t('loading') })}
      style={[styles.container, props.containerStyle]}
      pointerEvents={isPlaceholder ? 'none' : 'auto'}
    >
      <List
        items={rows}
        page={pageInfo}
        keyExtractor={keyOf}
        renderItem={({ item }) => renderRow(item)}
        stickyHeaderIndices={hideStatus ? undefined : rows.flatMap((row, index) => ('status' in row ? index : []))}
        isLoading={isLoading}
        header={props.header || null}
        // Set it even before the first page is loaded: in browsers, adding it later would remount the header.
        onRefresh={props.enableRefresh ? async () => (pageInfo ? store.refetchList(pageInfo) : retry?.()) : undefined}
        empty={
          <View style={[styles.empty, props.emptyContainerStyle]}>
            <EmptyState svg={<EmptyPicture name="missions" />} {...props.emptyStateProps} />
          </View>
        }
        contentStyle={[styles.list, props.listStyle]}
      />
    </View>
  );
}

/** Preloads the pictures of new missions, in full size and in the server's size for phones. */
function usePreloading(pageInfo: PagedResult<Mission> | null | undefined) {
  useEffect(() => {
    // Media without an address turn into empty arrays, which `flatMap` drops.
    const paths = (pageInfo?.Data ?? []).flatMap(({ Media }) =>
      (Media ?? []).flatMap(({ MediaUrl }) => MediaUrl || []),
    );
    if (paths.length === 0) return;
    preloadImages(paths);
    preloadImages(paths, 'mobile');
  }, [pageInfo]);
}

interface HeaderProps {
  header: StatusHeader;
  isOpen: boolean;
  onChange: (statuses: string | null) => void;
}

/** Opens its status group, or closes it if it is open. */
function Header({ header: { name, count, status }, isOpen, onChange }: HeaderProps) {
  const { Colors } = useTheme();
  useLanguage();
  return (
    <Touchable
      aria-expanded={isOpen}
      onPress={() => onChange(isOpen ? null : status)}
      // The header is sticky, and missions would show through it without a background.
      style={[styles.header, { backgroundColor: Colors.DefaultBackground }]}
    >
      <Text weight="700">{`${typeof name === 'string' ? t(name) : name.fixed} (${count})`}</Text>
      <Icon name={isOpen ? 'chevron-down' : 'chevron-right'} size={14} />
    </Touchable>
  );
}

/**
 * The three omitted props are derived from `userMissions` and `activeMissionStatuses` below.
 */
type Connected = Omit<IUserMissionListProps, 'missions' | 'pageInfo' | 'activeStatuses'> & MissionListSlice;

function CurrentUserMissions({ userMissions, activeMissionStatuses, ...rest }: Connected) {
  // Filtering creates a new array each time. Without the memo, the rows of the list would be
  // computed again on each render.
  const shown = useMemo(
    () => shownMissions({ userMissions, activeMissionStatuses }),
    [userMissions, activeMissionStatuses],
  );
  // `shown` supplies both `missions` and `pageInfo`, so the list can filter its rows and still
  // load further pages.
  return <UserMissionList {...rest} {...shown} activeStatuses={activeMissionStatuses} />;
}

/** Only stores the chosen status. The screen's epics then load the missions. */
export const createCurrentUserMissionList = connectSlice(
  CurrentUserMissions,
  ['missionGroups', 'activeMissionGroupId', 'activeMissionStatuses', 'userMissions'],
  ({ set }) => ({
    // The type and the group aren't needed, because the slice already holds the active group.
    // Storing null makes `shownMissions` return all loaded missions, which `missionRows` then puts
    // below the last header.
    onChangeStatus: (_type: string | undefined, _groupId: Id | null, statuses: string | null) =>
      set(myMechanicAction.setActiveMissionStatuses, statuses),
  }),
);

const styles = StyleSheet.create({
  container: { flex: 1 },
  list: { paddingTop: 8, paddingBottom: 16 },
  empty: { marginTop: 100 },
  header: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
});
