import type { DateTimeText, Id, ScoreType, ValueInfo } from './common';
import type { LeaderboardEntry } from './leaderboard';
import type { Mission } from './missions';
import type { Party } from './organization';
import type { RewardDefinition } from './rewards';

export interface FormGroup {
  FormGroupId: Id;
  Name?: string;
  Ordinal?: number;
}

export interface FormPrize {
  FormPrizeId: Id;
  PrizeType?: string;
  PrizeMechanism?: string;
  MinLevel?: number | null;
  MaxLevel?: number | null;
  PrizeValue?: number;
  Interval?: number;
  ScoreType?: ScoreType | null;
  Reward?: RewardDefinition | null;
}

export interface FormPrizePartyStat {
  FormPrizeId: Id;
  TotalValue?: number;
}

export interface FormQuestionPrizePartyStat {
  PrizeValue?: number;
}

export interface FormLifeline {
  FormLifelineId: Id;
  LifelineType?: string;
  Name?: string;
  Score?: number;
  UseCount?: number;
}

export interface LifelineDetail {
  FormLifelineId: Id;
  LifelineType?: string;
  AvailableCount?: number;
}

export interface FormLifelineUsage {
  TotalUsedLifelineScore?: number;
  TotalUsedLifelineCount?: number;
  LifelineDetails?: LifelineDetail[];
}

export interface LifelineUseRequest {
  FormId: Id;
  FormOptionIds?: Id[];
  /** The server expects this spelling, with a capital L in the middle. */
  FormLifeLineId: Id;
  QuestionId: Id;
}

export interface FormPowerUp {
  PowerUpType?: string;
}

export interface FormOptionPartyStat {
  QuestionOptionId?: Id;
  Answer?: string | null;
}

export interface FormQuestionPartyStat {
  QuestionId: Id;
  FormOptionPartyStats?: FormOptionPartyStat[];
}

/** The progress of a party in a run of a form. */
export interface FormPartyStat {
  FormId?: Id;
  PartyUId?: string;
  Party?: Party;
  Status?: string;
  Instance?: number;
  StartTime?: DateTimeText;
  CorrectAnswer?: number;
  AnswerCount?: number;
  /** seconds */
  Duration?: number;
  FormQuestionPartyStats?: FormQuestionPartyStat[];
}

/** Chooses the questions of a run. */
export interface FormQuestionRule {
  FormQuestionId?: Id;
  QuestionGroup?: { Name?: string };
  QuestionCount?: number;
  /** seconds for each question */
  Duration?: number;
  FormQuestionPrizes?: Pick<FormPrize, 'PrizeType' | 'PrizeValue'>[];
}

export interface Form {
  FormId: Id;
  /** "QUIZ", "SRVY", "DLYQ", "DUEL", "REAL", "EDUC", "WBAM" … */
  FormUType?: string;
  FormGroupId?: Id;
  FormDefinitionId?: Id;
  ReferenceDefinitionId?: Id;
  Name?: string;
  Summary?: string;
  ImageUrl?: string;
  BeginTime?: DateTimeText;
  EndTime?: DateTimeText;
  Status?: string;
  IsJoin?: boolean;
  /** seconds, sometimes as text; 0: no limit */
  CompletionDuration?: number | string;
  QuestionCount?: number;
  MaxInstanceCount?: number;
  MinParty?: number;
  /** "SQAO": one question at a time. */
  FormMechanism?: string;
  /** The rule for passing: "WWS" a target to reach, "WLS" a limit not to reach. */
  FormTheory?: string;
  /** What the rule counts: "CNT" answers, "SCR" points, "DUR" seconds. */
  TheoryType?: string;
  /** 0 or absent: no rule */
  TheoryValue?: number;
  Specification?: string | null;
  StatisticPartyUType?: string;
  SourceUType?: string | null;
  HasPrize?: boolean;
  HasQuestionPrize?: boolean;
  FormQuestionPrizePartyStats?: FormQuestionPrizePartyStat[];
  HasPowerUp?: boolean;
  FormPowerUps?: FormPowerUp[];
  HasLifeline?: boolean;
  FormLifelines?: FormLifeline[];
  LifelineScore?: number;
  Stat?: FormPartyStat | null;
  FormParties?: Party[];
  FormQuestions?: FormQuestionRule[];
  FormPrizes?: FormPrize[];
  FormPrizePartyStats?: FormPrizePartyStat[];
}

export interface FormDefinition {
  FormDefinitionId: Id;
  Name?: string;
  FormQuestions?: FormQuestionRule[];
}

export interface QuestionOption {
  QuestionOptionId: Id;
  QuestionId?: Id;
  Description?: string;
}

export interface QuestionMedia {
  /** "IMG", "AUD", anything else is a video. */
  MediaType?: string;
  MediaUrl?: string;
}

export interface FormQuestion {
  QuestionId: Id;
  QuestionUType?: string;
  OptionType?: string | null;
  IsMultiple?: boolean;
  IsLastQuestion?: boolean;
  /** from 1 */
  Ordinal?: number;
  /** seconds; 0: the form's clock applies */
  Duration?: number;
  StartTime?: DateTimeText | null;
  Description?: string;
  AnswerLength?: number;
  OptionCount?: number;
  QuestionOptions?: QuestionOption[];
  QuestionMedias?: QuestionMedia[];
}

export interface FormAnswer {
  FormId: Id;
  /** "ANS" an answer, "PSS" a pass. */
  AnswerType: string;
  QuestionId: Id;
  OptionIds?: Id[];
  Answer?: string;
}

export interface FormAnswerResult {
  QuestionId?: Id;
  IsCorrect?: boolean | null;
  CorrectOptions?: Id[];
  Prizes?: FormQuestionPrizePartyStat[];
  SequenceAnswerCount?: number;
  FormPartyStatStatus?: string;
  QuestionStatus?: string;
  LifelineType?: string;
  Options?: Id[];
}

export interface QuestionUserAnswer {
  QuestionId: Id;
  ImageUrl?: string;
  OptionIds?: Id[];
}

export interface FormPrizeScore {
  Form?: Pick<Form, 'FormId' | 'Name' | 'BeginTime' | 'EndTime'>;
  TotalScore?: ValueInfo[];
}

/** How often the user took part in forms of one kind within a period. */
export interface FormAggregate {
  FormUType?: string;
  TotalCount?: number;
}

/** What a user chooses before a run. */
export interface FormJoinRequest {
  FormId: Id;
  /** Type codes, often none. */
  PowerUps?: string[];
}

export interface SurveyStatistic {
  Question?: FormQuestion;
}

/** A request for a duel. */
export interface DuelInvitation {
  FormId: Id;
  FormUType?: string;
  FormDefinitionId?: Id;
  PartyUId?: string;
  RefererPartyUId?: string;
  Party?: Party;
  FormParties?: Party[];
  /** "PND" not accepted yet, "WTG" and "CON" accepted. */
  Status?: string;
}

export interface RemainingDuelInfo {
  RemainingDuelCount?: number | null;
}

export interface DuelCompetitionStat {
  PartyUId?: string;
  WinCount?: number;
}

export interface DuelStatistics {
  DuelCount?: number;
  ChildrenInfo?: { Completed?: number; Continue?: number; Finish?: number; Failure?: number };
}

export interface FormStatSummary {
  TotalFormQuantity?: number;
  TotalCorrectAnswerQuantity?: number;
  TotalInCorrectAnswerQuantity?: number;
}

export interface CorrectionRatio {
  /** The percentage of correct answers. */
  CurrentUser?: number;
}

export interface AnswerCount {
  TotalAnswerCount?: number;
  CorrectAnswerCount?: number;
  InCorrectAnswerCount?: number;
}

export interface ConversationTemplate {
  ConversationTemplateId: Id;
  Description?: string;
}

export interface FormLeague {
  Form?: Form | null;
  Leaderboard?: LeaderboardEntry[] | null;
}

export interface League {
  FormLeagues?: FormLeague[];
}

export interface Story {
  StoryId: Id;
  Name?: string;
  Description?: string;
  MediaUrl?: string;
}

export interface Chapter {
  ChapterId: Id;
  StoryId?: Id;
  Name?: string;
  Description?: string;
  /** "WTG": not completed yet. */
  Status?: string;
  /** "IMG", or a color for the card. */
  MediaType?: string;
  MediaUrl?: string;
  CompletedTask?: number;
  TotalTask?: number;
  EarnedScores?: ValueInfo[];
  PartyMissions?: Mission[];
}
