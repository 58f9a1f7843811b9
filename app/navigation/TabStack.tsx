/*
 * Wraps single screens in a native stack each, so that a tab gets the shared header in its 'tab'
 * look. tabStacksOf makes the whole set for one shell, and each entry pairs the stack component
 * with its title, which a tab menu can use as the tab's label.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { useLanguage } from '../../ui-kit/texts';
import type { Root } from '../routes/roots';
import type { RouteTitle } from '../routes/routes';
import { fixed, textOfTitle } from '../routes/routes';
import { screens } from '../routes/screens';
import { BusinessGoalWrapper } from './BusinessGoalWrapper';
import { headerOptions } from './StackHeader';

/** The stack around a tab's one screen, which gives it a header. */
function tabStack(root: Root, name: string, Screen: ComponentType, title: RouteTitle) {
  // Every call makes its own navigator and component, so this must not run while drawing.
  const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
  // A function, so that the title is looked up again whenever the navigator asks for the options
  // and not just once at the start.
  const options = () => ({ ...headerOptions(root, 'tab'), title: textOfTitle(title) });

  function TabStack() {
    // The title follows the language.
    useLanguage();
    return (
      <Stack.Navigator>
        <Stack.Screen name={name} component={Screen} options={options} />
      </Stack.Navigator>
    );
  }
  // Without it every one of these components would appear as "TabStack" in developer tools and
  // warnings.
  TabStack.displayName = name;
  return { Stack: TabStack, title };
}

/**
 * Shells differ here in two places beyond their headers: 'E' has a fixed title for userVote, and
 * 'T' has its own profile screen.
 */
export function tabStacksOf(root: Root) {
  return {
    missions: tabStack(root, 'MissionsStack', screens.Missions, 'bottom_tabs_missions'),
    businessGoals: tabStack(root, 'BusinessGoalsStack', BusinessGoalWrapper, 'bottom_tabs_achievements'),
    market: tabStack(root, 'MarketStack', screens.ExternalMarket, fixed('Market')),
    userVote: tabStack(root, 'UserVoteStack', screens.UserVote, root === 'E' ? fixed('Kombinler') : 'user_vote_title'),
    profile: tabStack(root, 'ProfileStack', root === 'T' ? screens.TabbedProfile : screens.Profile, fixed('Profilim')),
    forms: tabStack(root, 'FormsStack', screens.Forms, fixed('Soru Listesi')),
    feeds: tabStack(root, 'FeedsStack', screens.Feeds, 'news_feed'),
    kudos: tabStack(root, 'KudosStack', screens.Kudos, fixed('Kudos')),
    gradingPerformance: tabStack(root, 'GradingPerformance', screens.GradingPerformance, fixed('Grading Performansı')),
    transaction: tabStack(root, 'TransactionStack', screens.TransactionDetail, 'menu_my_transactions'),
    duel: tabStack(root, 'DuelStack', screens.StartDuel, fixed('Düello')),
  };
}
