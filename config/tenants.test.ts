import { describe, expect, test } from 'vitest';
import { chooseTenant, TenantConfiguration as tenants } from './tenants';

describe('tenants', () => {
  test('the default tenant is chosen without a key, and an unknown key gets the fallback settings', () => {
    expect(chooseTenant('')).toEqual({ key: 'TuvWendax', block: tenants.TuvWendax });
    expect(chooseTenant('solvar')).toEqual({ key: 'solvar', block: { App: tenants.App, Colors: {} } });
    expect(chooseTenant('toString').block.App).toBe(tenants.App);
  });

  test('firms that belong together reach the same servers, trial firms their own with the live portal', () => {
    expect(tenants.Grantopa).toEqual(tenants.Velmora);
    expect(tenants.ZarelPVY.App).toEqual(tenants.Zarel.App);
    expect(tenants.VelmoraTest.App).not.toEqual(tenants.Velmora.App);
    expect(tenants.VelmoraTest.DefaultUrl).toBe(tenants.Velmora.DefaultUrl);
    expect(tenants.Dev2).toEqual({ Colors: tenants.Dev2.Colors });
  });

  // The theme appends two digits for the opacity.
  test('colours that others are derived from are six-digit', () => {
    const colors = Object.values(tenants).flatMap((block) =>
      typeof block === 'object' && 'Colors' in block ? [block.Colors!] : [],
    );
    const derivedFrom = colors.flatMap(({ PrimaryDarkColor, TertiaryColor }) => [PrimaryDarkColor, TertiaryColor]);
    expect(derivedFrom.filter((color) => color && !/^#[0-9a-f]{6}$/i.test(color))).toEqual([]);
  });
});
