import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { hasActionStatuses } from '#/data/core';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { createMissionLeaderboard } from '#/features/rankings/createLeaderboard';
import { createMissionImage } from './UserMissionImages';
import { createMissionNodeSelectList } from './MissionNodeList';
import { createMissionPartitions } from '../levels/UserMissionPartitions';
import { createMissionPrizes } from '../prizes/UserMissionPrizes';
import { Folding, HeaderPlaceholder, MissionTitle } from './MissionHeader';
import { MissionTabRow } from './MissionButtons';
import { useManagerChoice } from '#/shell/manager/managerChoice';
import { dateText } from '#/ui-kit/texts';
import type { BottomSheetHandle } from '#/ui-kit/widgets/BottomSheet';
import { useRetry } from '#/ui-kit/loadStatus';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { type CompetitionState, competitionStore } from './competitionStore';
import { detailRequests } from './detailRequests';
import { MissionScreen, type WantedMission } from './MissionScreen';
import { MissionSheet } from './MissionSheet';

const slice = 'currentInfo';
const Picture = createMissionImage<CompetitionState>(slice);
const LevelPicker = createMissionNodeSelectList<CompetitionState>(slice);
const Ranking = createMissionLeaderboard<CompetitionState>(slice);
const Partitions = createMissionPartitions<CompetitionState>(slice);
const Prizes = createMissionPrizes<CompetitionState>(slice);

/** A competition with its leaderboard and its prizes. */
export class LeaderboardMissionDetail extends MissionScreen<'LeaderboardMissionDetail'> {
  override readonly store = competitionStore;

  protected override wantedMission(): WantedMission | null {
    const mission = this.props.route.params?.missionInfo;
    return mission?.MissionId ? { id: mission.MissionId, title: mission.Name || 'Sahanın Yıldızları' } : null;
  }

  override renderContent() {
    return <CompetitionContent key={this.wantedMission()?.id} />;
  }
}

function CompetitionContent() {
  const { member, team } = useManagerChoice();
  const [tab, setTab] = useState<'leaderboard' | 'prizes'>('leaderboard');
  const [isFullDescription, setFullDescription] = useState(false);
  const sheet = useRef<BottomSheetHandle>(null);
  const retry = useRetry<CompetitionState>(slice, detailRequests);

  const renderTab = () => {
    if (retry) return <LoadFailure onRetry={retry} />;
    if (tab === 'prizes') return <Prizes isOthers={!!(member ?? team)} header={<Partitions />} />;
    return (
      <Ranking
        showProfile
        showMyPosition
        onScrollPosition={() => sheet.current?.expand()}
        renderValues={renderNothing}
      />
    );
  };

  return (
    <MissionSheet
      ref={sheet}
      isRanking={tab === 'leaderboard'}
      onMove={() => setFullDescription(false)}
      pictures={<Picture showLeaderboardImage />}
      info={
        <CompetitionHeader
          isFullDescription={isFullDescription}
          onFullDescription={() => setFullDescription(!isFullDescription)}
        />
      }
      header={
        <>
          <MissionTabRow
            names={['leaderboard', 'prizes']}
            active={tab}
            onPress={(name) => setTab(name === 'prizes' ? name : 'leaderboard')}
          />
          {tab === 'prizes' && <LevelPicker />}
        </>
      }
    >
      {renderTab()}
    </MissionSheet>
  );
}

const renderNothing = () => null;

function CompetitionHeader(folding: { isFullDescription: boolean; onFullDescription: () => void }) {
  const { missionDetail: mission, actionStatuses } = useSelector((state: CompetitionState) => state.currentInfo);
  if (!mission) return <HeaderPlaceholder isLoading={hasActionStatuses(actionStatuses, detailRequests)} />;
  const dates = [mission.BeginTime, mission.EndTime].map((time) => dateText(time, 'DD.MM.YYYY'));
  return (
    <Folding {...folding}>
      <MissionTitle mission={mission} period={dates.filter(Boolean).join('-')} weight="700" />
      <HtmlView html={mission.Description} size="TextSize" gap={4} />
    </Folding>
  );
}
