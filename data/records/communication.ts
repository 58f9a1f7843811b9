import type { DateTimeText, Id } from './common';
import type { Party, User } from './organization';

/** Every message to people: news, notification, tip, motto, announcement, question, document. */
export interface Commessage {
  CommessageId: Id;
  Name?: string;
  /** HTML for news, tips, answers and announcements. */
  Description?: string;
  MediaUrl?: string | null;
  /** "IMG", "VID", "PDF" */
  MediaType?: string;
  ActionLink?: string | null;
  BeginTime?: DateTimeText;
  EndTime?: DateTimeText | null;
  ReporterUser?: User | null;
  ReporterUserUId?: string;
  ReporterType?: string;
  ReferenceKey?: string | null;
  /** Not to be mixed up with `Hashtag` of a tag entry. */
  HashTag?: string;
  Status?: string;
  ShortId?: string;
}

export interface HashtagEntry {
  Hashtag: string;
}

export interface Category {
  CategoryId: Id;
  Name?: string;
  ParentCategoryId?: Id | null;
  Ordinal?: number;
}

export interface PostMedia {
  Ordinal?: number;
  MediaType?: string;
  MediaUrl?: string;
  ShortId?: string;
  /** The picture's path on the device that sent it. */
  Uri?: string;
}

/** A feedback ticket ("TKT") or a contest ("CHL"). */
export interface Topic {
  TopicId: Id;
  TopicUType?: string;
  Name?: string;
  Description?: string;
  Specification?: string | null;
  Status?: string;
  BeginTime?: DateTimeText;
  EndTime?: DateTimeText | null;
  CompletionTime?: DateTimeText | null;
  CategoryId?: Id;
  Category?: Category;
  TopicMedias?: PostMedia[];
  /** "ALL": votes count while posts still come in. */
  RateTimeType?: string;
  CanVote?: boolean;
  CanShare?: boolean;
  CanChangeVote?: boolean;
  MaxFavouriteCount?: number;
  PostCount?: number;
  ChildrenInfo?: { MyPostIds?: Id[] };
  FirstPost?: Post;
  Post?: Post;
}

export interface Post {
  PostUId?: string;
  PostId?: Id;
  TopicId?: Id;
  Topic?: Topic;
  Name?: string;
  Description?: string;
  BeginTime?: DateTimeText;
  Status?: string;
  ReporterType?: string;
  Party?: Party;
  PostMedias?: PostMedia[];
  ChildrenInfo?: { FavouriteCount?: number; LikeCount?: number; IsFavourite?: number };
}
