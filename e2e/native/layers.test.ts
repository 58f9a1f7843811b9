/*
 * Tests how dialogs, menus, stories, notifications and the keyboard lie over each other, and what
 * is usable again once they close. The cases run on both platforms, except for one that is limited
 * to Android. Each test starts a phone of its own as the same user, steers it by presses, links
 * and notifications, and checks words, announcements or boxes. The waits between the steps matter,
 * because the next step needs the layer that the last one has opened or closed.
 */
import { describe, expect, it } from 'vitest';
import type { Platform } from './bundles';
import { setupNativePhones } from './harness';
import { shapes } from './shapes';

describe.each<Platform>(['android', 'ios'])('on %s', (platform) => {
  // Has to be called here and not within a test, because it registers the hooks that start and
  // stop the server.
  const startPhone = setupNativePhones(platform);

  // Leaves the phone on the profile with the menu open, and waits for an entry of it, so that a
  // test can press that at once.
  async function openProfile() {
    const phone = startPhone('Demo');
    await phone.startAs('ayse');
    await phone.waitForRoute('Index');
    phone.open('Profile');
    await phone.press('Brellium Demo');
    await phone.see('Brellium Saha');
    return phone;
  }

  it('opens a dialog from a menu, and returns the focus to the menu', async () => {
    const phone = await openProfile();
    await phone.waitForAnnouncement(/Brellium Saha/);
    await phone.press('Brellium Saha');
    await phone.waitForAnnouncement(/Uygulama Değiştir/);
    // This text belongs to the page behind, which must be out of reach until the layers above it
    // are closed.
    expect(phone.device.screen.words()).not.toContain('Uygulamalarım');
    await phone.press('Hayır');
    // This is the button that openProfile has pressed to open the menu. The anchors rule out
    // longer texts that contain its name.
    await phone.waitForAnnouncement(/^Brellium Demo$/);
    await phone.see('Uygulamalarım');
  });

  it("doesn't move a screen reader to the button of a dialog that opens", async () => {
    const phone = startPhone('Demo');
    await phone.startAs('ayse');
    await phone.waitForRoute('Index');
    // Goes straight into the rows that the simulated database reads, so the app finds the entry
    // after the restart and opens the dialog.
    phone.device.options.memory.database.set('SYSTEM/SENDING', `t${Date.now()}`);
    phone.restart();
    await phone.waitForAnnouncement(/^Son işleminin sonucunu göremedin/);
    // Leaves time for a late move of the focus. Without it, the check could pass before the button
    // is read.
    await phone.settle();
    // The text may be read again, because the focus moves there.
    expect(phone.device.announcements.filter((said) => said.includes('KAPAT'))).toEqual([]);
  });

  it('closes one layer after the other', async () => {
    const phone = await openProfile();
    const { screen } = phone.device;
    // Looked up before the dialog opens, because its words can't be found after that.
    const entry = screen.find('Brellium Saha')!;
    phone.push('foreground', { title: 'Merhaba' });
    await phone.see('Merhaba');
    expect(screen.words()).not.toContain('Brellium Saha');
    // The entry still exists under the dialog, so an ancestor has to keep touches away from it.
    expect(screen.ancestorsOf(entry).map(({ props }) => props.pointerEvents)).toContain('none');
    if (platform === 'android') {
      // The second press comes while the dialog fades out.
      phone.back();
      await phone.settle();
      phone.back();
    } else {
      // These are two buttons: the one in capitals closes the dialog, the other the menu below it.
      await phone.press('KAPAT');
      await phone.press('Kapat');
    }
    await phone.waitForAnnouncement(/^Brellium Demo$/);
    await phone.waitUntilGone('Brellium Saha');
    // If a layer let a press on the back button through, the app would have left the profile.
    await phone.waitForRoute('Profile');
  });

  it.runIf(platform === 'android')('closes a menu before the level below it, also after a return', async () => {
    const phone = startPhone('Demo');
    await phone.startAs('ayse');
    await phone.waitForRoute('Index');
    phone.open('TransactionDetail');
    // Wait for the figures: once they have loaded, other cards replace the first ones.
    await phone.settle();
    await phone.press('activity_detail_0');
    await phone.see('Cihaz Satışı');
    // Matches one word and a year, such as "Mart 2024".
    const months = phone.device.screen.find(/^\S+ 20\d\d$/)!;
    phone.device.screen.press(months);
    await phone.see('Kapat');
    // Opens another screen while the menu is open. After the return, the menu must still be there
    // and take the next press on the back button.
    phone.openLink('brellium://badges');
    await phone.waitForRoute('Badges');
    phone.back();
    await phone.see('Kapat');
    phone.back();
    await phone.waitUntilGone('Kapat');
    await phone.see('Cihaz Satışı');
  });

  it('closes the keyboard when a dialog opens', async () => {
    const phone = startPhone('Demo');
    await phone.startAs('ayse');
    await phone.waitForRoute('Index');
    phone.open('Help');
    await phone.waitForRoute('Help');
    const { screen } = phone.device;
    // The check at the end would prove nothing if no field had the focus before.
    screen.sendEvent(screen.fields()[0]!, 'topFocus');
    phone.push('foreground', { title: 'Merhaba' });
    await phone.see('Merhaba');
    expect(screen.isKeyboardOpen()).toBe(false);
  });

  it('opens a menu below its field, although closing the keyboard moves the field', async () => {
    const phone = startPhone('Demo', shapes.round);
    await phone.startAs('ayse');
    await phone.waitForRoute('Index');
    phone.open('SendKudos');
    await phone.see(/^Takdir Başlığı/);
    await phone.settle();
    const { screen } = phone.device;
    const menu = screen.find(/^Takdir Başlığı/)!;
    screen.sendEvent(screen.fields().at(-1)!, 'topFocus');
    await phone.moveKeyboard('Show');
    // The order matters: the menu opens while the keyboard is up, and only then does the keyboard
    // close and the field move.
    screen.press(menu);
    await phone.settle();
    await phone.moveKeyboard('Hide', 0);
    // Searches again on each call, since the list may not be there yet.
    const list = () => screen.visible().find(({ props }) => props.role === 'radiogroup');
    // Measured after the keyboard has closed, when the field is back in its place.
    const field = screen.boxOf(menu);
    await phone.until(
      () => list() && screen.boxOf(list()!).y >= field.y + field.height,
      () => 'the list below the field',
    );
  });

  it('keeps the home screen usable when a story is closed while it opens', async () => {
    const phone = startPhone('Demo');
    await phone.startAs('ayse');
    await phone.press('MainToolBar_1');
    // The screen scrolls up, and would swallow a press meanwhile.
    await phone.settle();
    await phone.press('announcement_story_0');
    // `phone.press` would wait until it is open.
    await phone.see('Kapat');
    phone.device.screen.press(phone.device.screen.find('Kapat')!);
    // A rest of the closing story above the toolbar would keep this press from working.
    await phone.press('MainToolBar_0');
    await phone.see('Önce dinle, sonra öner');
  });

  it('closes a dialog and its tooltip when a notification opens another screen', async () => {
    const phone = startPhone('Velmora');
    await phone.startAs('ayse');
    await phone.waitForRoute('Index');
    phone.open('ExternalMarket');
    await phone.press('Alışveriş Çeki');
    await phone.press('Bilgi');
    await phone.see(/₺/);
    phone.push('opened', { title: 'Yardım', url: 'brellium://faq/Market' });
    await phone.see('Puanımı nerede harcarım?');
    // The dialog must not stay above the screen that the notification has opened.
    expect(phone.device.screen.words()).not.toContain('Satın Alma Bedeli');
    phone.back();
    await phone.waitForRoute('ExternalMarket');
    // Can only be pressed if nothing is left of the dialog or its tooltip after the return.
    await phone.press('Alışveriş Çeki');
  });
});
