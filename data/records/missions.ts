import type { DateTimeText, Id, ScoreType, ValueInfo } from './common';
import type { RewardDefinition } from './rewards';

export interface MissionMedia {
  MediaUrl?: string;
  MediaType?: string;
  /** null: a picture of the gallery; "BRAND", "REWARD": laid over the card's picture. */
  MediaAttribute?: string | null;
}

/** The progress of a party. Missions, levels, tasks and prizes each use other fields. */
export interface MissionStat {
  PartyUId?: string;
  Status?: string;
  Percentage?: number;
  EarnedPercentage?: number;
  /** How much a task counts for the percentage of its level. */
  PercentageWeight?: number;
  TotalValue?: number;
  EarnedTotalValue?: number;
  /** Each product counts with its `TaskMultiplier`, as in sales targets. */
  TotalMultiplierValue?: number;
  /** What the server expects for the end of the month. */
  PredictionPercentage?: number;
  PredictionValue?: number;
  PredictionMultiplierValue?: number;
  RepeatCount?: number;
  /** When the task of a day opens. */
  TransactionBeginTime?: DateTimeText;
  /** Time of the last item that counted. */
  LastItemTime?: DateTimeText;
  StatEndTime?: DateTimeText;
  NodeRating?: number;
  TaskRating?: number;
  WinState?: boolean;
  EarnedWinState?: boolean;
  ValueInfos?: ValueInfo[];
}

export interface CalcInfo {
  CalcInfoType?: string;
  Abbreviation?: string;
  Icon?: string;
  Name?: string;
}

/** Links a task to a form. */
export interface MissionBehaviour {
  /** Contains "FRQ" or "FRM" if the task is a form. */
  ItemType?: string;
  ReferenceKey?: Id;
  FormId?: Id | null;
  FormDefinitionId?: Id | null;
}

export interface MissionTask {
  MissionTaskId: Id;
  Name?: string;
  TaskUType?: string;
  CalcType?: string;
  ThresholdValue?: number;
  /** The target if each product counts with its `TaskMultiplier`. */
  ThresholdMultiplierValue?: number;
  TaskMultiplier?: number;
  /** The level isn't passed before the task has reached this value. */
  ConditionThreshold?: number;
  CalcInfo?: CalcInfo | null;
  MissionBehaviours?: MissionBehaviour[];
  Stat?: MissionStat | null;
}

export interface MissionPrize {
  MissionPrizeId: Id;
  MinLevel?: number | null;
  MaxLevel?: number | null;
  MinSubLevel?: number | null;
  MaxSubLevel?: number | null;
  /** "RWD" a reward, "SCR" a score. */
  PrizeType?: string;
  PrizeMechanism?: string;
  PrizeValue?: number;
  Interval?: number;
  ScoreType?: ScoreType | null;
  Reward?: RewardDefinition | null;
  Stat?: MissionStat | null;
}

/** A level of a mission, or a partition of a level. */
export interface MissionNode {
  MissionNodeId: Id;
  Name?: string;
  Description?: string;
  NodeUType?: string;
  Priority?: number;
  /** The target if each product counts with its `TaskMultiplier`. */
  TotalThresholdMultiplierValue?: number;
  HasPart?: boolean;
  Partitions?: MissionNode[] | null;
  /** Without prizes of its own, a level may still have some in its partitions. */
  Prizes?: MissionPrize[] | null;
  Tasks?: MissionTask[] | null;
  Stat?: MissionStat | null;
}

export interface Mission {
  MissionId: Id;
  MissionDefinitionId?: Id;
  MissionGroupId?: Id;
  /** "COM" missions of the missions tab, "IND" business goals. */
  MissionUType?: string;
  Name?: string;
  Summary?: string;
  /** HTML */
  Description?: string;
  /** Terms of participation, HTML */
  Specification?: string | null;
  BeginTime?: DateTimeText;
  EndTime?: DateTimeText;
  Status?: string;
  Media?: MissionMedia[] | null;
  Children?: Mission[] | null;
  ChildrenInfo?: { PartyCount?: number } | null;
  StatisticPartyUType?: string;
  SourceUType?: string | null;
  MissionMechanism?: string;
  Stat?: MissionStat | null;
  LastItemTime?: DateTimeText | null;
  Ordinal?: number;
  /** Only if the query expands "Nodes". */
  Nodes?: MissionNode[] | null;
}

export interface MissionGroup {
  MissionGroupId: Id;
  Name?: string;
  Ordinal?: number;
  ChildrenInfo?: { StatusCount?: Record<string, number>; DefinitionCount?: number } | null;
}

/** A period that business goals are grouped by. */
export interface BusinessGoalPeriod {
  Code: string;
  Name: string;
}
