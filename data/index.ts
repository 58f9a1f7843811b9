/** The whole data layer, for tests that check all of it. Screens import only the domains that they use. */
export * from './admin';
export * from './auth';
export * from './calendar';
export * from './common';
export * from './communication';
export * from './core';
export * from './external';
export * from './form';
export * from './mechanic';
export * from './organization';
