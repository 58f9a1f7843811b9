import { isSameId } from '#/data/core';
import type { Id, Mission, MissionGroup, PagedResult } from '#/data/records';
import type { TextKey } from '#/ui-kit/texts';

/** What the mission list and its menus read from a screen's slice. */
export interface MissionListSlice {
  missionGroups: MissionGroup[] | null;
  activeMissionGroupId: Id | null;
  /** Codes joined by commas, "VIEW" for the missions that somebody follows, or none. */
  activeMissionStatuses: string | null;
  userMissions: PagedResult<Mission> | null;
}

interface StatusGroup {
  title: TextKey;
  /** Over its missions in the list. Two of the headers speak Turkish in every language. */
  header: StatusHeader['name'];
  /** The codes that belong to it, as the menu holds them. */
  value: string;
  /** The codes that its count adds up. They are not quite the same. */
  counted: readonly string[];
}

export const statusGroups: readonly StatusGroup[] = [
  { title: 'continue_missions', header: 'continue_missions', value: 'CON', counted: ['CON'] },
  {
    title: 'waiting_missions',
    header: { fixed: 'Onay Bekleyenler' },
    value: 'CAL ADM CRT APV',
    counted: ['CAL', 'ADM', 'APV'],
  },
  {
    title: 'completed_missions',
    header: { fixed: 'Tamamlananlar' },
    value: 'END CNL FIN',
    counted: ['FIN', 'FLR', 'CNL'],
  },
];

/** Requests and slices join the codes with commas, menus with blanks. */
export const withCommas = (statuses: string) => statuses.replaceAll(' ', ',');
export const withBlanks = (statuses: string) => statuses.replaceAll(',', ' ');

/** "VIEW" is an entry of the menu. What it shows are running missions. */
export const statusCodes = (statuses: string) => (statuses === 'VIEW' ? 'CON' : statuses);

/** How many missions of the active group each status group has. */
export function countMissions(groups: readonly MissionGroup[] | null, activeGroupId: Id | null): number[] {
  const active = groups?.find(({ MissionGroupId }) => isSameId(MissionGroupId, activeGroupId));
  const counts = active?.ChildrenInfo?.StatusCount ?? {};
  return statusGroups.map(({ counted }) => counted.reduce((sum, code) => sum + (counts[code] ?? 0), 0));
}

export function byOrdinal(groups: readonly MissionGroup[] | null | undefined): MissionGroup[] {
  return [...(groups ?? [])].sort((a, b) => (b.Ordinal ?? 0) - (a.Ordinal ?? 0));
}

type Listed = Pick<MissionListSlice, 'userMissions' | 'activeMissionStatuses'>;

/** The missions of the active status, and the page behind which the next one comes. */
export function shownMissions({ userMissions, activeMissionStatuses }: Listed) {
  const statuses = activeMissionStatuses && statusCodes(activeMissionStatuses);
  const isShown = ({ Status }: Mission) => !statuses || (!!Status && statuses.includes(Status));
  return { missions: userMissions?.Data.filter(isShown) ?? [], pageInfo: userMissions };
}

export interface StatusHeader {
  name: TextKey | { fixed: string };
  count: number;
  status: string;
}
export type MissionRow = { mission: Mission | null; index: number } | StatusHeader;

const placeholderCount = 6;

interface RowsOf extends Pick<MissionListSlice, 'missionGroups' | 'activeMissionGroupId'> {
  missions: readonly Mission[];
  isLoading: boolean;
  hideStatus: boolean;
  activeStatuses: string | null;
}

/** What the list draws: missions or their placeholders, with the headers of all status groups around them. */
export function missionRows(from: RowsOf): MissionRow[] {
  const shown: (Mission | null)[] = from.isLoading ? Array<null>(placeholderCount).fill(null) : [...from.missions];
  const rows: MissionRow[] = shown.map((mission, index) => ({ mission, index }));
  if (from.hideStatus) return rows;
  const counts = countMissions(from.missionGroups, from.activeMissionGroupId);
  const headers = statusGroups.map(({ header, value }, index): StatusHeader => ({
    name: header,
    count: counts[index] ?? 0,
    status: value,
  }));
  const open = ['CON', 'CAL'].findIndex((code) => from.activeStatuses?.includes(code));
  const place = open < 0 ? headers.length : open + 1;
  return [...headers.slice(0, place), ...rows, ...headers.slice(place)];
}
