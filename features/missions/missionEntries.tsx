/*
 * Builds sample missions, levels and a leaderboard and shows them in gallery entries for the
 * mission list, the param missions and the header of a form. Levels are nested into missions, and
 * the list samples reuse the same mission builder without levels. The samples are created once
 * when the module loads, so their periods are relative to the server time at that moment. Two
 * entries keep the user's choice in local state, because their components take it as a prop and
 * report changes through a callback.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { Id, LeaderboardEntry, Mission, MissionNode } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { MissionFormDetailHeader } from './detail/MissionFormDetailHeader';
import { UserMissionList } from './list/UserMissionList';
import { ParamMission } from './param-missions';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';

/**
 * `more` is spread last and replaces whole fields: a `Stat` passed there would discard the
 * computed status and percentage together.
 */
export function aLevel(id: number, Name: string, reached: number, more: Partial<MissionNode> = {}): MissionNode {
  // The percentage is not capped: 1950 of 1500 gives 130 and the status `CMP`, 300 gives 20 and
  // `CON`. The 1500 must match `ThresholdValue` below.
  const Percentage = (reached / 1500) * 100;
  return {
    MissionNodeId: id,
    Name,
    Description: 'Ay sonuna kadar tamamla.',
    NodeUType: 'LTD',
    Stat: { Status: Percentage >= 100 ? 'CMP' : 'CON', Percentage },
    Tasks: [
      {
        MissionTaskId: id,
        CalcType: 'SUM',
        ThresholdValue: 1500,
        CalcInfo: { CalcInfoType: 'UNT', Abbreviation: 'TL' },
        Stat: { TotalValue: reached },
      },
    ],
    Prizes: [
      {
        MissionPrizeId: id,
        PrizeType: 'SCR',
        PrizeValue: 150,
        ScoreType: { ScoreTypeId: 1, Name: 'Puan', Icon: 'star' },
      },
    ],
    ...more,
  };
}

function aMission(id: number, Name: string, Ordinal: number, Nodes: MissionNode[]): Mission {
  // 86,400,000 ms are one day, so the mission began ten days ago and ends in twelve.
  const [BeginTime, EndTime] = [-10, 12].map((days) => new Date(serverNow() + days * 86_400_000).toISOString());
  return { MissionId: id, Name, Ordinal, Nodes, BeginTime, EndTime, LastItemTime: BeginTime };
}

/**
 * `Ordinal` runs against the array order here, so the two orders can be told apart on screen.
 */
const missions = [
  aMission(1, 'Aylık Ciro', 2, [
    aLevel(11, 'Ciro Hedefi', 1950),
    aLevel(12, 'Ciro Yarışı', 1950, { NodeUType: 'LTS' }),
  ]),
  aMission(2, 'Aylık Sigorta', 1, [aLevel(21, 'Sigorta Hedefi', 300)]),
];
/**
 * The values are 2000, 1950 and 1900. The second party, `u1`, has the 1950 that levels 11 and 12
 * have reached, and is the reference party below.
 */
const leaderboard = ['Deniz Kaya', 'Ayşe Yılmaz', 'Emre Koç'].map((Name, index): LeaderboardEntry => ({
  Rank: index + 1,
  Party: { PartyUId: `u${index}`, Name },
  ValueInfos: [{ Id: 1, Value: 2000 - index * 50, ValueInfoType: 'UNT', Abbreviation: 'TL' }],
}));

const pictures = ['team', 'phone', 'shop', 'training', 'race', 'insurance'];
/**
 * The id also picks the picture: 1 gives `phone`, and 6 wraps around to `team`.
 */
const inList = (id: number, Status: string, more: Partial<Mission> = {}): Mission => ({
  ...aMission(id, `Görev ${id}`, id, []),
  Summary: 'Hedefini tamamla, ödülünü kazan.',
  Media: [{ MediaUrl: `/pictures/missions/${pictures[id % pictures.length] ?? ''}.svg` }],
  Status,
  ...more,
});
const listed = [
  inList(1, 'CON', { Children: [inList(4, 'CON'), inList(5, 'CAL'), inList(6, 'FIN')] }),
  inList(2, 'CAL'),
  inList(3, 'FIN'),
];
/**
 * These counts are fixed and independent of `listed`, which holds fewer missions.
 */
const groups = [{ MissionGroupId: 1, Name: 'Satış', ChildrenInfo: { StatusCount: { CON: 3, CAL: 1, FIN: 8 } } }];

export const missionEntries: GalleryEntry[] = [
  {
    title: 'Missions with status headers',
    render: function Missions() {
      // Any chosen status shows the same three missions, and null empties the list. Nothing is
      // filtered by status here.
      const [statuses, setStatuses] = useState<string | null>('CON');
      return (
        <View style={{ height: 520 }}>
          <UserMissionList
            missions={statuses ? listed : []}
            missionGroups={groups}
            activeMissionGroupId={1}
            activeStatuses={statuses}
            onChangeStatus={(_type, _group, chosen) => setStatuses(chosen)}
          />
        </View>
      );
    },
  },
  {
    title: 'ParamMission',
    render: () => <ParamMission showArrow paramMissions={missions} leaderboard={leaderboard} referencePartyUId="u1" />,
  },
  { title: 'ParamMission while loading', render: () => <ParamMission isLoading /> },
  { title: 'ParamMission without missions', render: () => <ParamMission /> },
  {
    title: 'Tasks of a form',
    render: function FormTasks() {
      // The initial 1 matches the first task, since the ids below are the index plus one.
      const [task, setTask] = useState<Id>(1);
      const tasks = ['Video', 'Kısa Test', 'Anket'].map((Name, index) => ({ MissionTaskId: index + 1, Name }));
      const mission = { MissionId: 1, Nodes: [{ MissionNodeId: 1, Tasks: tasks }] };
      return <MissionFormDetailHeader missionDetail={mission} activeMissionTaskId={task} onItemSelected={setTask} />;
    },
  },
];
