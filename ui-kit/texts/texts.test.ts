import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { themeConst } from '../theme/themeConst';
import { changeLanguage, DbsErrorMessage, QuizErrorMessage, RxdErrorMessage, t, textOf } from '.';
import { onLanguageChange } from './i18n';
import type { TextTable } from './TextTable';
import { laterTables } from './laterTexts';
import { startTables } from './texts';

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  changeLanguage('tr');
});

describe('t', () => {
  it('ignores the region of a language, but keeps it in `LangCode`', () => {
    changeLanguage('en-GB');
    expect([t('dialog_refresh'), themeConst.LangCode]).toEqual(['Refresh', 'en-GB']);
    changeLanguage('tr-TR');
    expect([t('dialog_refresh'), themeConst.LangCode]).toEqual(['Yenile', 'tr-TR']);
  });

  it('notifies listeners when the texts have changed', () => {
    const seen: string[] = [];
    const stop = onLanguageChange(() => seen.push(t('dialog_refresh')));
    changeLanguage('en');
    stop();
    changeLanguage('tr');
    expect(seen).toEqual(['Refresh']);
  });

  it('starts with the language of the tenant', async () => {
    vi.resetModules();
    const theme = await import('../theme/themeConst');
    theme.themeConst.LangCode = 'en';
    const fresh = await import('.');
    expect(fresh.t('dialog_refresh')).toBe('Refresh');
  });

  it.each(['corrent', 'a.b', 'a:b', 'no {{value}} and no $t(sure)'])('returns the unknown key %s unchanged', (key) => {
    expect(textOf(key)).toBe(key);
  });

  it('never falls back to the other language', () => {
    changeLanguage('en');
    expect(textOf('login_content_title_vantrel')).toBe('login_content_title_vantrel');
    changeLanguage('de');
    expect(t('dialog_refresh')).toBe('dialog_refresh');
  });

  it('keeps empty texts and outer spaces, which surround values', () => {
    const worth = () => t('worth_1') + '5 TL' + t('worth_2');
    expect(worth()).toBe('5 TL değerindedir');
    changeLanguage('en');
    expect(worth()).toBe('It is worth 5 TL');
  });
});

describe('error messages', () => {
  it.each([
    [QuizErrorMessage, 9108, 'Hedef kullanıcı ile aranızda aktif bir düello daveti var!'],
    [QuizErrorMessage, '9118', 'Cevaplanması gereken soru!'],
    [QuizErrorMessage, 9050, ''],
    [QuizErrorMessage, undefined, ''],
    [DbsErrorMessage, 5000, 'Mesaj boş bırakılamaz!'],
    [DbsErrorMessage, 4000, 'Beklenmedik bir durum oluştu, lütfen tekrar deneyin.'],
    [RxdErrorMessage, '4001', 'Yeterli bakiye bulunmuyor.'],
    [RxdErrorMessage, 4005, 'Beklenmedik bir durum oluştu, lütfen tekrar deneyin.'],
  ])('returns the message for a code: %o, %s', (messageOf, code, message) => {
    expect(messageOf(code)).toBe(message);
  });
});

it('lists every text table, with each key only once', async () => {
  const files = readdirSync(import.meta.dirname).filter((file) => /^[a-z]\w*\.ts$/.test(file));
  const areas = await Promise.all(files.map((file) => import(/* @vite-ignore */ `${import.meta.dirname}/${file}`)));
  const keys = areas
    .flatMap((area) => Object.entries(area as Record<string, TextTable>))
    .flatMap(([name, table]) => (name.endsWith('Texts') ? Object.keys(table) : []));
  expect(keys.sort()).toEqual([...startTables, ...laterTables].flatMap((table) => Object.keys(table)).sort());
});

it('loads the texts of the sign-in at the start', () => {
  const folder = path.resolve(import.meta.dirname, '../../features/sign-in');
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) => /\.tsx?$/.test(file));
  const words = files.flatMap((file) => readFileSync(path.join(folder, file), 'utf8').match(/(?<=')\w+(?=')/g) ?? []);
  const later = new Set(laterTables.flatMap((table) => Object.keys(table)));
  expect(words.filter((word) => later.has(word))).toEqual([]);
});
