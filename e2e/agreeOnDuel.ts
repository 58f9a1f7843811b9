interface Phone {
  see(words: string): Promise<void>;
  waitUntilGone(words: string): Promise<void>;
  press(words: string): Promise<void>;
  type(field: string, text: string): Promise<void>;
  open(route: string): Promise<void> | void;
  waitForRoute(route: string): Promise<void>;
  settle(): Promise<void>;
}

export async function challengeKemal(ayse: Phone): Promise<void> {
  await ayse.open('StartDuel');
  await ayse.press('DEVAM ET');
  await ayse.see('Arkadaşına Davet Gönder');
  await ayse.settle();
  await ayse.press('Arkadaşına Davet Gönder');
  await ayse.see('Ahmet Polat');
  await ayse.type('Arama', 'kemal');
  await ayse.waitUntilGone('Ahmet Polat');
  await ayse.press('İstek Gönder');
  await ayse.see('Düello isteği başarıyla gönderildi.');
  await ayse.press('TAMAM');
  await ayse.see('Düello talebin iletildi!');
}

/** Used by browser tests and phone tests. */
export async function agreeOnDuel(ayse: Phone, kemal: Phone): Promise<void> {
  await challengeKemal(ayse);
  await kemal.open('StartDuel');
  await kemal.press('Bekleyen düello isteğin var.');
  await kemal.press('Kabul Et');
  await kemal.waitForRoute('Quiz');
}
