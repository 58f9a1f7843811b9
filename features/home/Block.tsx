import type { ComponentType } from 'react';
import type { BlockName } from './blocks';
import { EvaluationStrip } from './evaluations/EvaluationStrip';
import { CurrentLevel } from './missions/CurrentLevel';
import { HomeMissions } from './missions/HomeMissions';
import { LevelStrip } from './missions/LevelStrip';
import { TargetMissions } from './missions/TargetMissions';
import { JourneyCard } from './JourneyCard';
import { SalesTargets } from './sales/SalesTargets';
import { HomeTiles } from './tiles/HomeTiles';

const blocks: { readonly [N in BlockName]: ComponentType } = {
  levels: LevelStrip,
  missions: HomeMissions,
  targets: TargetMissions,
  salesTargets: SalesTargets,
  currentLevel: CurrentLevel,
  evaluations: EvaluationStrip,
  journeys: JourneyCard,
  tiles: HomeTiles,
};

export function Block({ name }: { name: BlockName }) {
  const Found = blocks[name];
  return <Found />;
}
