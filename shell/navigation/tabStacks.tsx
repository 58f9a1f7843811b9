import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { useLanguage } from '#/ui-kit/texts';
import { currentRoot } from '../routes/currentRoot';
import type { RouteTitle } from '../routes/routes';
import { fixed, textOfTitle } from '../routes/routes';
import { featureScreen } from '../routes/featureScreen';
import { BusinessGoalWrapper } from './BusinessGoalWrapper';
import { headerOptions } from './headerOptions';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();

/** Wraps the only screen of a tab in a stack, which gives it a header. */
function tabStack(name: string, Screen: ComponentType, title: RouteTitle) {
  const options = () => ({ ...headerOptions('tab'), title: textOfTitle(title) });

  function TabStack() {
    // Updates the title when the language changes.
    useLanguage();
    return (
      <Stack.Navigator>
        <Stack.Screen name={name} component={Screen} options={options} />
      </Stack.Navigator>
    );
  }
  TabStack.displayName = name;
  return { component: TabStack, title };
}

/** The content of all tabs. Each root uses some of them. */
export const tabStacks = {
  missions: tabStack('MissionsStack', featureScreen('Missions'), 'bottom_tabs_missions'),
  businessGoals: tabStack('BusinessGoalsStack', BusinessGoalWrapper, 'bottom_tabs_achievements'),
  market: tabStack('MarketStack', featureScreen('ExternalMarket'), fixed('Market')),
  userVote: tabStack(
    'UserVoteStack',
    featureScreen('UserVote'),
    currentRoot === 'E' ? fixed('Kombinler') : 'user_vote_title',
  ),
  profile: tabStack(
    'ProfileStack',
    currentRoot === 'T' ? featureScreen('TabbedProfile') : featureScreen('Profile'),
    'menu_my_profile',
  ),
  forms: tabStack('FormsStack', featureScreen('Forms'), fixed('Soru Listesi')),
  feeds: tabStack('FeedsStack', featureScreen('Feeds'), 'news_feed'),
  kudos: tabStack('KudosStack', featureScreen('Kudos'), fixed('Kudos')),
  gradingPerformance: tabStack('GradingPerformance', featureScreen('GradingPerformance'), fixed('Grading Performansı')),
  transaction: tabStack('TransactionStack', featureScreen('TransactionDetail'), 'menu_my_transactions'),
  duel: tabStack('DuelStack', featureScreen('StartDuel'), fixed('Düello')),
};

/** The home screen has its own toolbar instead of a header. */
export const homeTab = {
  component: featureScreen('Home'),
  title: 'menu_home',
  testID: 'navigation_main_index',
} as const;
