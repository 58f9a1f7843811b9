export { UserVote } from './landing/UserVote';
export { ShareCombination } from './posting/ShareCombination';
export { Specification } from './terms/Specification';
