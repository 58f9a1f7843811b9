import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { currentRoot } from '#/shell/routes/currentRoot';
import { routesAt } from '#/shell/routes/routes';
import { navigate } from '#/ui-kit/navigation';
import { createEarnedScores, createRemainingScores } from '#/ui-kit/values/ScoreList';
import { createCurrentUserInfo } from '../person/UserInfo';
import { createCurrentUserLastBadges, createCurrentUserLastGoods } from '../strips/LastRewards';
import { createCurrentUserScoreTooltip } from '../strips/ScoreTooltip';
import type { ProfileState } from './profileStore';

const partsOf = (slice: 'currentInfo' | 'memberInfo') => ({
  Person: createCurrentUserInfo<ProfileState>(slice),
  RemainingScores: createRemainingScores<ProfileState>(slice),
  EarnedScores: createEarnedScores<ProfileState>(slice),
  ScoreTooltip: createCurrentUserScoreTooltip<ProfileState>(slice),
  LastBadges: createCurrentUserLastBadges<ProfileState>(slice),
  LastGoods: createCurrentUserLastGoods<ProfileState>(slice),
});

const ownParts = partsOf('currentInfo');
const memberParts = partsOf('memberInfo');

export const useIsViewingMember = (): boolean => useViewedKind() === 'member';
export const useProfileParts = () => (useIsViewingMember() ? memberParts : ownParts);

const openGoods = () => navigate('Goods', { isGood: true });
const showsOwnGoodsOnly = () =>
  routesAt(currentRoot).some(({ name, screen }) => name === 'Goods' && screen === 'ExternalGoods');

/** Returns a function that opens all goods, or undefined for a member if that screen only shows the user's own. */
export const useOpenGoods = () => (useIsViewingMember() && showsOwnGoodsOnly() ? undefined : openGoods);
