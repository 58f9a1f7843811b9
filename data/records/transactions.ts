import type { CodeValue, DateTimeText, Id, ScoreInfo, ScoreLine, ScoreType, ValueInfo } from './common';
import type { Mission } from './missions';

export interface ActivityOfferScore {
  ActivityOfferScoreId?: Id;
  Score?: number;
  ScoreType?: ScoreType | null;
}

/** What can be sold or done, and declared. */
export interface Activity {
  ActivityUId: string;
  Code?: string;
  Name?: string;
  Icon?: string;
  Ordinal?: number;
  Children?: Activity[] | null;
  ParentActivityUId?: string | null;
  ParentActivity?: Activity | null;
  ParentActivityName?: string;
  ParentActivityOrdinal?: number;
  SpecialtyCode?: string;
  UnitId?: Id | null;
  /** Neither of the two can be opened further. */
  IsBasis?: boolean;
  IsSystem?: boolean;
  ActivityOfferScores?: ActivityOfferScore[];
}

export interface ActivityGroup {
  Code: string;
  Name?: string;
  Activities?: Activity[];
}

export interface ActivityAggregate {
  ActivityUId?: string;
  Activity?: Activity;
  TotalQuantity?: number;
  EarnedTotalQuantity?: number;
  TotalScore?: number;
  TotalEarnedReward?: number;
  ScoreTypes?: ValueInfo[];
  UnitId?: Id | null;
}

export interface ActivityTransaction {
  TransactionId: Id;
  Code?: string;
  ActivityUId?: string;
  ActivityDetail?: Activity;
  /** "DEC" declared, "CMP" approved, "CNL" cancelled. */
  CurrentStatus?: string;
  Quantity?: number | null;
  DeclareQuantity?: number | null;
  DeclareActorCode?: Id | null;
  TransactionTime?: DateTimeText;
  UnitId?: Id | null;
  TotalUnitValue?: number | null;
  DeclareTotalUnitValue?: number | null;
  IsInstantlyScore?: boolean;
  ActivityTransactionScores?: ScoreLine[];
  ActivityTransactionFieldValues?: CodeValue[];
  Explanation?: string | null;
}

/** What somebody declares to have sold or done. With the code of an earlier declaration it changes that one. */
export interface ActivityDeclaration {
  Code?: string;
  ActivityCode: string;
  ActorType?: string;
  /** The customer's number or code. */
  ActorCode?: Id;
  UnitId?: Id | null;
  TransactionTime?: DateTimeText;
  TransactionTimeCalendar?: DateTimeText;
  Quantity?: number | string;
  Explanation?: string;
  TransactionFieldValues?: { Code: string; Value: string }[];
  /** Code of the manager who gets it for approval. */
  Manager?: string;
}

/** A declaration that is passed on to a manager. */
export interface ActivityPartyTransaction extends ActivityDeclaration {
  Status: string;
  PartyUType: string;
  PartyCode: string;
}

export interface ScoreTransaction {
  ScoreTransactionId: Id;
  ReferenceType?: string;
  Explanation?: string;
  Summary?: string;
  /** "I" added, "O" taken. */
  ActionType?: string;
  Score?: number;
  ScoreType?: ScoreType | null;
  TransactionTime?: DateTimeText;
  WinTime?: DateTimeText;
}

/** The server's spelling of "manual". */
export interface ManuelTransaction {
  TransactionId: Id;
  Summary?: string;
  ActionType?: string;
  ManuelTransactionScores?: ScoreLine[];
  TransactionTime?: DateTimeText;
}

export interface RewardTransaction {
  RewardTransactionId: Id;
  SourceActivityName?: string;
  SourceMissionName?: string;
  SourcePartyName?: string;
  SourceRewardUType?: string | null;
  SourceActivityUId?: string;
  TransactionTime?: DateTimeText;
  RewardTransactionScores?: ScoreLine[];
  /** On aggregated rows. */
  SourceName?: string;
  TotalQuantity?: number;
  Scores?: ScoreLine[];
}

export interface OrderTransaction {
  TransactionId: Id;
  Summary?: string;
  Amount?: number;
  WinTime?: DateTimeText;
  TransactionTime?: DateTimeText;
  ResultCode?: string;
}

export interface MissionPrizeScore {
  Mission?: Pick<Mission, 'MissionId' | 'Name' | 'BeginTime' | 'EndTime'>;
  TotalScore?: ValueInfo[];
}

/** The payment card of the signed-in user. */
export interface FundrixCard {
  MsisdnNumber?: string;
  CardNumber?: string;
  BarcodeNumber?: string;
  ExpireNumber?: string;
  /** Only sent. */
  PersonFullName?: string;
  Status?: string;
}

export interface Customer {
  Code: Id;
  Name?: string;
  ContactName?: string;
  /** Phone number or e-mail address. */
  ContactInfo?: string;
  Summary?: string;
}

/** Totals of a period. */
export interface MissionAggregate {
  MissionUType?: string;
  ContinueMissionCount?: number;
  CompletedMissionCount?: number;
  TotalScore?: ValueInfo[];
}

export interface RewardAggregate {
  RewardUType?: string;
  TotalEarnedReward?: number;
  TotalScore?: ScoreInfo[];
}

export interface OrderTransactionAggregate {
  TotalCount?: number;
  ScoreInfos?: ValueInfo[];
}

export interface ManuelTransactionAggregate extends OrderTransactionAggregate {
  /** "BRELLIUM": given in this application. */
  ChannelCode?: string;
  ActionType?: string;
}
