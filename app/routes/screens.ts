/*
 * Maps screen names to the components that the navigators render. Finished screens are listed by
 * hand, mostly behind lazyScreen, and names from the pending list all share one placeholder
 * component. Two names can lead to the same screen, as LoginVantrel and LoginUsername do.
 */
import type { ComponentType } from 'react';
import { Splash } from '../screens/sign-in/Splash';
import { lazyScreen, type MaybeLazy } from './lazyScreen';
import { PendingScreen } from './PendingScreen';
import { pendingScreens } from './pending';

/** Every screen, loaded when its route is first opened. Every start opens the first one. */
const written = {
  Splash: Splash as ComponentType,
  LoginUsername: lazyScreen(() => import('../screens/sign-in/LoginUsername'), 'LoginUsername'),
  LoginPhone: lazyScreen(() => import('../screens/sign-in/LoginPhone'), 'LoginPhone'),
  LoginMail: lazyScreen(() => import('../screens/sign-in/LoginMail'), 'LoginMail'),
  LoginNationalId: lazyScreen(() => import('../screens/sign-in/LoginNationalId'), 'LoginNationalId'),
  LoginSSO: lazyScreen(() => import('../screens/sign-in/LoginSSO'), 'LoginSSO'),
  ResetPassword: lazyScreen(() => import('../screens/sign-in/ResetPassword'), 'ResetPassword'),
  ForgotPassword: lazyScreen(() => import('../screens/sign-in/ForgotPassword'), 'ForgotPassword'),
  ChangePassword: lazyScreen(() => import('../screens/sign-in/ChangePassword'), 'ChangePassword'),
  AppSelect: lazyScreen(() => import('../screens/sign-in/AppSelect'), 'AppSelect'),
  Tenant: lazyScreen(() => import('../screens/sign-in/Tenant'), 'Tenant'),
  Walkthrough: lazyScreen(() => import('../screens/sign-in/Walkthrough'), 'Walkthrough'),
  LumbekWalkthrough: lazyScreen(() => import('../screens/sign-in/LumbekWalkthrough'), 'LumbekWalkthrough'),
  LoginVantrel: lazyScreen(() => import('../screens/sign-in/LoginUsername'), 'LoginUsername'),
  Missions: lazyScreen(() => import('../screens/missions/Missions'), 'Missions'),
  LeaderboardMissions: lazyScreen(() => import('../screens/missions/LeaderboardMissions'), 'LeaderboardMissions'),
  MissionDetail: lazyScreen(() => import('../screens/mission-detail/MissionDetail'), 'MissionDetail'),
  LeaderboardMissionDetail: lazyScreen(
    () => import('../screens/mission-detail/LeaderboardMissionDetail'),
    'LeaderboardMissionDetail',
  ),
  PrizeList: lazyScreen(() => import('../screens/mission-detail/PrizeList'), 'PrizeList'),
  BusinessGoals: lazyScreen(() => import('../screens/business-goals/BusinessGoals'), 'BusinessGoals'),
  Home: lazyScreen(() => import('../screens/home/Home'), 'Home'),
};

/**
 * Follows both lists, so a misspelt name fails when types are checked and not when the route is
 * opened.
 */
export type ScreenName = keyof typeof written | (typeof pendingScreens)[number];

/**
 * If the list held 'Wheel', this would give { Wheel: PendingScreen }.
 */
const pending = Object.fromEntries(pendingScreens.map((name) => [name, PendingScreen]));

/**
 * The written screens are spread last, so a name that is in both lists gets its real screen and
 * not the placeholder. The cast is needed because Object.fromEntries forgets which names it was
 * given, so the type checker can't tell whether one is absent.
 */
export const screens = { ...pending, ...written } as Record<ScreenName, MaybeLazy>;
