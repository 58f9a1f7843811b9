import { registerRootComponent } from 'expo';
import { useEffect, useState } from 'react';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { createScreenStore } from '#/data/core';
import '#/ui-kit/texts/laterTexts';
import type { Form, LeaderboardEntry, Mission, Post, RewardDefinition, ScoreTransaction } from '#/data/records';
import { OutfitList } from '#/features/contest/outfits/CombinationList';
import { UserMissionList } from '#/features/missions/list/UserMissionList';
import { MissionLeaderboard } from '#/features/missions/ranking/MissionLeaderboard';
import { FormCard } from '#/features/quizzes/catalogue/FormCard';
import { FormList } from '#/features/quizzes/catalogue/FormList';
import { MarketList } from '#/features/rewards/market/MarketList';
import { MarketTile } from '#/features/rewards/market/MarketTile';
import { movementTable } from '#/features/transactions/list/tables';
import { TransactionTable } from '#/features/transactions/list/TransactionTable';

// The address names the list and its length: "#ranking-10000", "#missions-1000" and so on.
const [kind, count] = window.location.hash.slice(1).split('-');
const rowsOf = <Row,>(make: (place: number) => Row) =>
  Array.from({ length: Number(count) }, (_, index) => make(index + 1));

const pictures = `${window.location.origin}/Demo/mx/pictures`;
const noStep = () => undefined;

const people = rowsOf((place): LeaderboardEntry => ({
  Rank: place,
  Party: { PartyUId: `u${place}`, Name: `Person ${place}`, ImageUrl: `${pictures}/people/u${place % 20}.svg` },
  ValueInfos: [{ Value: 20_000 - place, ValueInfoType: 'SCR' }],
}));
const self = people[0]?.Party;

/** Returns the ranking after the fifth user has overtaken the fourth. */
function withChangedPlace([first, second, third, fourth, fifth, ...rest]: LeaderboardEntry[]) {
  return [first, second, third, { ...fifth, Rank: 4 }, { ...fourth, Rank: 5 }, ...rest] as LeaderboardEntry[];
}

function Ranking() {
  const [rows, setRows] = useState(people);
  useEffect(() => {
    Object.assign(window, { changePlace: () => setRows(withChangedPlace) });
  }, []);
  return <MissionLeaderboard leaderboard={rows} user={self} referencePartyUId="u1" />;
}

/** Cards of what has ended look different. */
const distantEnd = '2100-01-01T00:00:00';

function Missions() {
  const missions = rowsOf((place): Mission => ({
    MissionId: place,
    MissionUType: 'COM',
    Name: `Mission ${place}`,
    Summary: 'What somebody has to do to win.',
    Status: 'CON',
    BeginTime: '2026-12-01T00:00:00',
    EndTime: distantEnd,
    Media: [{ MediaUrl: `${pictures}/missions/${place % 20}.svg` }],
  }));
  return (
    <UserMissionList
      missions={missions}
      missionGroups={null}
      activeMissionGroupId={null}
      activeStatuses="CON"
      hideStatus
      onChangeStatus={noStep}
    />
  );
}

function Quizzes() {
  const quizzes = rowsOf((place): Form => ({
    FormId: place,
    FormUType: 'QUIZ',
    Name: `Quiz ${place}`,
    Summary: 'Test your knowledge.',
    EndTime: distantEnd,
    ImageUrl: `${pictures}/forms/${place % 20}.svg`,
  }));
  const forms = { Data: quizzes, PageNumber: 1, HasNext: false };
  return <FormList forms={forms} status="CON" renderForm={(form) => <FormCard form={form} />} />;
}

const renderGoods = (reward: RewardDefinition) => <MarketTile reward={reward} onPress={noStep} />;

function Market() {
  const goods = rowsOf((place): RewardDefinition => ({
    RewardUId: `r${place}`,
    Name: `Goods ${place}`,
    ImageUrl: `${pictures}/rewards/${place % 20}.svg`,
    RewardCosts: [{ RewardCostId: place, Score: 100 * place }],
  }));
  return <MarketList page={{ Data: goods, PageNumber: 1, HasNext: false }} renderReward={renderGoods} />;
}

function Transactions() {
  const movements = rowsOf((place): ScoreTransaction => ({
    ScoreTransactionId: place,
    Summary: `Transaction ${place}`,
    ActionType: 'I',
    Score: place,
    TransactionTime: '2026-12-01T10:00:00',
  }));
  return <TransactionTable table={movementTable(movements, 1)} rows={movements} />;
}

function Outfits() {
  const outfits = rowsOf((place): Post => ({
    PostUId: `post${place}`,
    Party: { PartyUId: `u${place}`, Name: `Author ${place}`, ImageUrl: `${pictures}/people/u${place % 20}.svg` },
    Description: 'What somebody says about it.',
    BeginTime: '2026-12-01T00:00:00',
    PostMedias: [{ MediaUrl: `${pictures}/outfits/${place}.svg` }],
    ChildrenInfo: { FavouriteCount: place, IsFavourite: 0 },
  }));
  return (
    <OutfitList
      navigation={{ setOptions: noStep }}
      posts={{ Data: outfits, PageNumber: 1, HasNext: false }}
      favPosts={null}
      user={null}
      activeFilter={null}
      onSendFav={noStep}
      onDeleteFav={noStep}
      onOrder={noStep}
    />
  );
}

const lists: Record<string, () => ReactElement> = {
  missions: Missions,
  quizzes: Quizzes,
  goods: Market,
  transactions: Transactions,
  outfits: Outfits,
};
const Shown = lists[kind ?? ''] ?? Ranking;

// Lists request more rows from the store of their screen.
const store = createScreenStore({});

registerRootComponent(() => (
  <Provider store={store}>
    <View style={{ flex: 1 }}>
      <Shown />
    </View>
  </Provider>
));
