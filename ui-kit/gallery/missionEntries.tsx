import { useState } from 'react';
import type { Id, LeaderboardEntry, Mission, MissionNode } from '../../data/records';
import { Button } from '../base';
import { openLevels } from '../goals/openLevels';
import { MissionFormDetailHeader } from '../missions/MissionFormDetailHeader';
import { ParamMission } from '../param-missions';
import type { GalleryEntry } from './GalleryEntry';

function aLevel(id: number, Name: string, reached: number, more: Partial<MissionNode> = {}): MissionNode {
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
  const [BeginTime, EndTime] = [-10, 12].map((days) => new Date(Date.now() + days * 86_400_000).toISOString());
  return { MissionId: id, Name, Ordinal, Nodes, BeginTime, EndTime, LastItemTime: BeginTime };
}

const missions = [
  aMission(1, 'Aylık Ciro', 2, [aLevel(11, 'Ciro Hedefi', 1950), aLevel(12, 'Ciro Yarışı', 1950, { NodeUType: 'LTS' })]),
  aMission(2, 'Aylık Sigorta', 1, [aLevel(21, 'Sigorta Hedefi', 300)]),
];
const levels = [aLevel(31, 'Çırak', 1500), aLevel(32, 'Kalfa', 600), aLevel(33, 'Usta', 0)];
const leaderboard = ['Deniz Kaya', 'Ayşe Yılmaz', 'Emre Koç'].map(
  (Name, index): LeaderboardEntry => ({
    Rank: index + 1,
    Party: { PartyUId: `u${index}`, Name },
    ValueInfos: [{ Id: 1, Value: 2000 - index * 50, ValueInfoType: 'UNT', Abbreviation: 'TL' }],
  }),
);

export const missionEntries: GalleryEntry[] = [
  {
    title: 'Missions of a home page',
    draw: () => <ParamMission showArrow paramMissions={missions} leaderboard={leaderboard} referencePartyUId="u1" />,
  },
  { title: 'Before they are there', draw: () => <ParamMission isLoading /> },
  { title: 'Without any', draw: () => <ParamMission /> },
  {
    title: 'Levels of a goal',
    draw: () => (
      <>
        <Button title="Cards" onPress={() => openLevels({ levels, levelIndex: 1, popupType: 'Default' })} />
        <Button title="Sheet" onPress={() => openLevels({ levels, levelIndex: 1, popupType: 'Slider' })} />
      </>
    ),
  },
  {
    title: 'Tasks of a form',
    draw: function FormTasks() {
      const [task, setTask] = useState<Id>(1);
      const tasks = ['Video', 'Kısa Test', 'Anket'].map((Name, index) => ({ MissionTaskId: index + 1, Name }));
      const mission = { MissionId: 1, Nodes: [{ MissionNodeId: 1, Tasks: tasks }] };
      return <MissionFormDetailHeader missionDetail={mission} activeMissionTaskId={task} onItemSelected={setTask} />;
    },
  },
];
