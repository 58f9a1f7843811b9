import { expect, test } from 'vitest';
import type { DuelInvitation } from '#/data/records';
import { bannerTexts } from './bannerTexts';

const rival = { PartyUId: 'u2', Name: 'Kemal' };

test.each<[string, string, string, string]>([
  ['u1', 'PND', 'Düello talebin iletildi!', 'Rakibin Kemal isteğini kabul edince düello başlayacak.'],
  ['u1', 'WTG', 'Düello isteğin kabul edildi!', 'Rakibin Kemal Düello için sabırsızlanıyor...'],
  ['u1', 'CON', 'Rakibin bekliyor!', 'Devam etmek için tıkla...'],
  ['u2', 'PND', 'Bekleyen düello isteğin var.', 'Rakibin Kemal tarafından gönderilmiş bir düello isteğin var.'],
  ['u2', 'CON', 'Rakibin bekliyor!', 'Devam etmek için tıkla...'],
])('describes a request from %s with the status %s as "%s"', (PartyUId, Status, title, text) => {
  const request: DuelInvitation = { FormId: 1, PartyUId, Party: rival, Status };
  expect(bannerTexts(request)).toEqual({ title, text });
});
