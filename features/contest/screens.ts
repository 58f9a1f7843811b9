import { UserVote } from './landing/UserVote';
import { Specification } from './terms/Specification';
import { ShareCombination } from './posting/ShareCombination';
import { Combinations } from './outfits/Combinations';
import { CombinationDetailList } from './outfits/CombinationDetailList';
import { MyVotes } from './votes/MyVotes';
import { CombinationDetail } from './detail/CombinationDetail';
import { CombinationSearch } from './search/CombinationSearch';
import { FashionIconsDetail } from './search/FashionIconsDetail';

export const screens = {
  UserVote: () => UserVote,
  Specification: () => Specification,
  ShareCombination: () => ShareCombination,
  Combinations: () => Combinations,
  CombinationDetailList: () => CombinationDetailList,
  MyVotes: () => MyVotes,
  CombinationDetail: () => CombinationDetail,
  CombinationSearch: () => CombinationSearch,
  FashionIconsDetail: () => FashionIconsDetail,
};
