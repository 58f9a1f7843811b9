import type { DateTimeText, Id, PagedResult, Post, Topic } from '#/data/records';

export interface ContestParams {
  topic: Topic;
  /** The contest no longer accepts outfits. */
  isFinished?: boolean;
  /** The user has submitted an outfit. */
  hasJoined?: boolean;
}

export interface SpecificationParams {
  item: Topic;
  isFinished?: boolean;
  hasJoined?: boolean;
}

export interface ShareCombinationParams {
  topic?: Topic;
  /** The user's own outfit, to edit it. */
  post?: Post;
}

export interface OutfitParams {
  item: Post;
  showVote?: boolean;
  /** The number of votes that each user has in the contest. */
  threshold?: number;
  showDetail?: boolean;
  /** Called when the user votes. The screen then closes. */
  onSendFav?: (postUId: string) => void;
  onDeleteFav?: (postUId: string) => void;
}

export interface MyVotesParams {
  topic?: Topic;
  topicId: Id;
  favPosts?: PagedResult<Post> | null;
  /** Votes can no longer be withdrawn. */
  hideDelete?: boolean;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Combination: ContestParams | undefined;
      CombinationDetail: { item: Topic } | undefined;
      CombinationDetailList: OutfitParams | undefined;
      CombinationSearch: { topicId: Id; topic?: Topic } | undefined;
      FashionIcons: { topicId: Id; endTime?: DateTimeText | null } | undefined;
      MyVotes: MyVotesParams | undefined;
      ShareCombination: ShareCombinationParams | undefined;
      Specification: SpecificationParams | undefined;
      UserVote: undefined;
    }
  }
}
