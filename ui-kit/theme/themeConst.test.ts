import { describe, expect, test, vi } from 'vitest';
import { hexIsLight } from './hexIsLight';
import { contrastOf, darkenedOn, readableOn } from './readableOn';
import { ThemeConst } from './themeConst';

describe('the theme', () => {
  test('takes the tenant of the build and derives what that tenant leaves out', () => {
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

  test('an unknown key stays in force over the default look', () => {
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

  test('another tenant is laid over the last one, until the theme restarts', () => {
    const theme = new ThemeConst();
    const redraw = vi.fn();
    theme.watch(redraw);
    theme.setLangCode('en');
    theme.reloadConfig('Dunmar');
    // This tenant has no language of its own, so the chosen one stays.
    expect(theme).toMatchObject({ AppTheme: 'Dunmar', LangCode: 'en', Fonts: { Default: 'Gotham' } });
    theme.reloadConfig('Demo');
    expect(theme).toMatchObject({ LangCode: 'tr', Fonts: { Default: 'Gotham' } });
    theme.restart();
    expect(theme).toMatchObject({ AppTheme: 'TuvWendax', Fonts: { Default: 'Poppins-Regular' } });
    expect(theme.Colors).toEqual(new ThemeConst().Colors);
    expect(redraw).toHaveBeenCalledTimes(3);
  });
});

test.each([
  ['#FFFFFF', true],
  ['#B4B4B4', false], // exactly 180
  ['#B5B5B5', true],
  ['E1E2E39A', true],
  ['#FFF', false],
  ['rgba(255, 255, 255, 1)', false],
])('%s is light: %s', (color, isLight) => expect(hexIsLight(color)).toBe(isLight));

test('text takes the first wanted colour that can be read on its background', () => {
  expect(readableOn('#301D74', '#192038', '#F5F5F5')).toBe('#F5F5F5');
  expect(readableOn('#F5F5F5', '#FFFFFF')).not.toBe('#FFFFFF');
});

test('a firm’s own colour is drawn darker only where its words could not be read', () => {
  expect(darkenedOn('#EFEFEF', '#1A4FB5', '#0F1C38')).toBe('#1a4fb5');
  const grey = darkenedOn('#EFEFEF', '#1920389A', '#192038');
  expect(contrastOf('#EFEFEF', grey)).toBeGreaterThanOrEqual(4.5);
  expect(contrastOf('#EFEFEF', grey)).toBeLessThan(5);
});
