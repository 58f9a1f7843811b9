import { describe, expect, test, vi } from 'vitest';
import { hexIsLight } from './hexIsLight';
import { contrastOf, darkenedOn, readableOn } from './readableOn';
import { ThemeConst } from './themeConst';

describe('ThemeConst', () => {
  test('starts with the tenant of the build, and derives missing colors', () => {
    const theme = new ThemeConst();
    expect(theme).toMatchObject({ AppTheme: 'TuvWendax', LangCode: 'tr', Fonts: { Default: 'Poppins-Regular' } });
    expect(theme.Colors).toMatchObject({
      PrimaryColor: '#F18E47',
      PrimaryBorderColor: '#000000',
      ParamProgressStart: '#231F20',
      ParamProgressMiddle: null,
      ProgressStart: null,
    });
  });

  test('keeps an unknown theme key, with the default colors', () => {
    vi.stubEnv('APP_THEME', 'Vantrel');
    const theme = new ThemeConst();
    vi.unstubAllEnvs();
    expect(theme.AppTheme).toBe('Vantrel');
    expect(theme.Colors).toMatchObject({
      SecondaryTextColor: '#1920389A',
      TertiaryTextColor: '#F5F5F59A',
      PrimaryBorderColor: '#192038',
      ParamProgressEnd: null,
    });
  });

  test('applies each tenant on top of the last one, until it restarts', () => {
    const theme = new ThemeConst();
    const onChange = vi.fn();
    theme.watch(onChange);
    theme.setLangCode('en');
    theme.reloadConfig('Dunmar');
    // This tenant has no language of its own, so the chosen one stays.
    expect(theme).toMatchObject({ AppTheme: 'Dunmar', LangCode: 'en', Fonts: { Default: 'Gotham' } });
    theme.reloadConfig('Demo');
    expect(theme).toMatchObject({ LangCode: 'tr', Fonts: { Default: 'Gotham' } });
    theme.restart();
    expect(theme).toMatchObject({ AppTheme: 'TuvWendax', Fonts: { Default: 'Poppins-Regular' } });
    expect(theme.Colors).toEqual(new ThemeConst().Colors);
    expect(onChange).toHaveBeenCalledTimes(3);
  });
});

test.each([
  ['#FFFFFF', true],
  ['#B4B4B4', false], // exactly 180
  ['#B5B5B5', true],
  ['E1E2E39A', true],
  ['#FFF', false],
  ['rgba(255, 255, 255, 1)', false],
])('hexIsLight(%s) returns %s', (color, isLight) => expect(hexIsLight(color)).toBe(isLight));

test('readableOn returns the first readable color', () => {
  expect(readableOn('#301D74', '#192038', '#F5F5F5')).toBe('#F5F5F5');
  expect(readableOn('#F5F5F5', '#FFFFFF')).not.toBe('#FFFFFF');
});

test('darkenedOn only darkens colors that are not readable', () => {
  expect(darkenedOn('#EFEFEF', '#1A4FB5', '#0F1C38')).toBe('#1a4fb5');
  const gray = darkenedOn('#EFEFEF', '#1920389A', '#192038');
  expect(contrastOf('#EFEFEF', gray)).toBeGreaterThanOrEqual(4.5);
  expect(contrastOf('#EFEFEF', gray)).toBeLessThan(5);
});
