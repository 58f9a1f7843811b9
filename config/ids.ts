/**
 * The ids of the tenants on their servers, as `tnt_id` in the users' tokens has them. Test tenants share that of their
 * firm, unless they have one here.
 */
export const ids = {
  demo: 100,
  test: 101,
  solvar: 105,
  zarel: 170,
  grantopa: 240,
  dunmar: 280,
  lumbek: 380,
  tuvWendax: 390,
  velmora: 470,
  poC: 520,
  orvik: 550,
  hollisbrand: 600,
  hollisbrandTest: 610,
  // Firms without a theme of their own: their users sign in with the app of another one.
  kuzeyMarket: 370,
  guneyTeknoloji: 480,
} as const;

export type TenantId = (typeof ids)[keyof typeof ids];
