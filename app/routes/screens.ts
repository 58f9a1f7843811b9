import type { ComponentType } from 'react';
import { lazyScreen } from './lazyScreen';
import { PendingScreen } from './PendingScreen';
import { pendingScreens } from './pending';

/** Every screen, loaded when its route is first opened. */
const written = {
  Splash: lazyScreen(() => import('../screens/sign-in/Splash'), 'Splash'),
  LoginUsername: lazyScreen(() => import('../screens/sign-in/LoginUsername'), 'LoginUsername'),
  LoginPhone: lazyScreen(() => import('../screens/sign-in/LoginPhone'), 'LoginPhone'),
  LoginMail: lazyScreen(() => import('../screens/sign-in/LoginMail'), 'LoginMail'),
  LoginVantrel: lazyScreen(() => import('../screens/sign-in/LoginUsername'), 'LoginUsername'),
  Home: lazyScreen(() => import('../screens/home/Home'), 'Home'),
};

export type ScreenName = keyof typeof written | (typeof pendingScreens)[number];

const pending = Object.fromEntries(pendingScreens.map((name) => [name, PendingScreen]));

export const screens = { ...pending, ...written } as Record<ScreenName, ComponentType>;
