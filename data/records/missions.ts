import type { DateTimeText, Id, ScoreType, ValueInfo } from './common';
import type { RewardDefinition } from './rewards';

export interface MissionMedia {
  MediaUrl?: string;
  MediaType?: string;
  /** null: a picture of the gallery; "BRAND", "REWARD": laid over the card's picture. */
  MediaAttribute?: string | null;
}

/** How the reference party stands; which fields are filled depends on what it belongs to. */
export interface MissionStat {
  PartyUId?: string;
  Status?: string;
  Percentage?: number;
  EarnedPercentage?: number;
  /** What a task adds to its level's percentage. */
  PercentageWeight?: number;
  TotalValue?: number;
  EarnedTotalValue?: number;
  /** In multiplied units, as sales targets count. */
  TotalMultiplierValue?: number;
  /** Where the month is likely to end. */
  PredictionPercentage?: number;
  PredictionValue?: number;
  PredictionMultiplierValue?: number;
  RepeatCount?: number;
  /** When a day's task opens. */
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
  /** Contains "FRQ" or "FRM" when it leads to a form. */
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
  /** The target in multiplied units, and what one product counts for. */
  ThresholdMultiplierValue?: number;
  TaskMultiplier?: number;
  /** The level counts as passed only from this value on. */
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

/** A level of a mission, and also a partition of a level. */
export interface MissionNode {
  MissionNodeId: Id;
  Name?: string;
  Description?: string;
  NodeUType?: string;
  Priority?: number;
  /** The target in multiplied units. */
  TotalThresholdMultiplierValue?: number;
  HasPart?: boolean;
  Partitions?: MissionNode[] | null;
  /** Absent: the level has prizes of its own. Null or empty: it has none. */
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
  /** Only where the request expanded "Nodes". */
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
