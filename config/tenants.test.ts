/*
 * Checks the tenant table: which fallbacks an empty or unknown key gets, which tenants share
 * addresses, and whether colors have a form to which an opacity can be appended.
 */
import { describe, expect, test } from 'vitest';
import { chooseTenant, TenantConfiguration as tenants } from './tenants';

describe('tenants', () => {
  test('have a default for an empty key and for an unknown one', () => {
    expect(chooseTenant('')).toEqual({ key: 'TuvWendax', block: tenants.TuvWendax });
    expect(chooseTenant('solvar')).toEqual({ key: 'solvar', block: { App: tenants.App, Colors: {} } });
    // Objects inherit `toString`, so a lookup with `in` or plain indexing would find a function
    // here instead of the fallback.
    expect(chooseTenant('toString').block.App).toBe(tenants.App);
  });

  test('share servers within a firm, except for test tenants', () => {
    expect(tenants.Grantopa).toEqual(tenants.Velmora);
    expect(tenants.ZarelPVY.App).toEqual(tenants.Zarel.App);
    expect(tenants.VelmoraTest.App).not.toEqual(tenants.Velmora.App);
    expect(tenants.VelmoraTest.DefaultUrl).toBe(tenants.Velmora.DefaultUrl);
    expect(tenants.Dev2).toEqual({ Colors: tenants.Dev2.Colors });
  });

  // The theme appends two digits for the opacity.
  test('have six digits in the colors that get an opacity', () => {
    // `AppTheme` is a string and `App` has no `Colors`, so this leaves just the blocks of tenants.
    const colors = Object.values(tenants).flatMap((block) =>
      typeof block === 'object' && 'Colors' in block ? [block.Colors!] : [],
    );
    const derivedFrom = colors.flatMap(({ PrimaryDarkColor, TertiaryColor }) => [PrimaryDarkColor, TertiaryColor]);
    expect(derivedFrom.filter((color) => color && !/^#[0-9a-f]{6}$/i.test(color))).toEqual([]);
  });
});
