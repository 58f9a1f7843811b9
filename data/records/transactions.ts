import type { CodeValue, DateTimeText, Id, ScoreInfo, ScoreLine, ScoreType, ValueInfo } from './common';
import type { Mission } from './missions';

export interface ActivityOfferScore {
  ActivityOfferScoreId?: Id;
  Score?: number;
  ScoreType?: ScoreType | null;
}

/** Something that users can declare as sold or done. */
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
  /** With one of these two flags, an activity can't be opened for details. */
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
  /** "DEC" declared, "CMP" approved, "CNL" canceled. */
  CurrentStatus?: string;
  /** The approved quantity, null until then. Negative if the transaction is canceled. */
  Quantity?: number | null;
  /** The quantity that the user has declared. Negative if the transaction is canceled. */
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

/** Declares a sale or another activity. With the `Code` of an earlier declaration, it changes that one. */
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
  /** The code of the manager who has to approve it. */
  Manager?: string;
}

/** A declaration that is forwarded to a manager. */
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

/** The server spells "manual" this way. */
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
  /** Only in requests. */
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
  /** "BRELLIUM": given in this app. */
  ChannelCode?: string;
  ActionType?: string;
}
