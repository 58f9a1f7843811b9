import { isSameId, sumOf } from '#/data/core';
import type { Id, Mission, MissionGroup, PagedResult } from '#/data/records';
import type { TextKey } from '#/ui-kit/texts';

/** The values that the mission list and its menus read from a screen's slice. */
export interface MissionListSlice {
  missionGroups: MissionGroup[] | null;
  activeMissionGroupId: Id | null;
  /** Status codes separated by commas, or `VIEW` for the missions that the user follows. */
  activeMissionStatuses: string | null;
  userMissions: PagedResult<Mission> | null;
}

interface StatusGroup {
  title: TextKey;
  /** The header above its missions. Two of the headers are Turkish in both languages. */
  header: StatusHeader['name'];
  /** Its status codes, separated by spaces. */
  value: string;
  /** The status codes that its count includes. They differ slightly from `value`. */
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

/** Requests and slices separate the codes with commas, menus with spaces. */
export const withCommas = (statuses: string) => statuses.replaceAll(' ', ',');
export const withBlanks = (statuses: string) => statuses.replaceAll(',', ' ');

/** `VIEW` is no status on the server. Followed missions are running ones. */
export const statusCodes = (statuses: string) => (statuses === 'VIEW' ? 'CON' : statuses);

/** Returns the number of missions for each of the `statusGroups`. */
export function countMissions(groups: readonly MissionGroup[] | null, activeGroupId: Id | null): number[] {
  const active = groups?.find(({ MissionGroupId }) => isSameId(MissionGroupId, activeGroupId));
  const counts = active?.ChildrenInfo?.StatusCount ?? {};
  return statusGroups.map(({ counted }) => sumOf(counted.map((code) => counts[code])));
}

type Listed = Pick<MissionListSlice, 'userMissions' | 'activeMissionStatuses'>;

/** Returns the missions with an active status, and the loaded pages that they come from. */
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

/** Returns the missions or their placeholders, between the headers of all status groups. */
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
