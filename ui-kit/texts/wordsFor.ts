import type { TextKey } from './texts';

const aboutOthers: Partial<Record<TextKey, TextKey>> = {
  mission_param_rank: 'mission_param_rank_teammate',
  transaction_may_earn: 'transaction_may_earn_teammate',
  transaction_earned: 'transaction_earned_teammate',
  completed_upper: 'completed_upper_teammate',
  mission_node_title: 'mission_node_title_teammate',
  my_badges: 'badges',
  my_goods: 'goods',
};

/** In Turkish, some texts differ for the user's own values and those of others. */
export const wordsFor = (key: TextKey, isOthers: boolean): TextKey => (isOthers && aboutOthers[key]) || key;
