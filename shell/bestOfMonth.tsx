/*
 * Turns each successful load of the month's best into an announcement on the home screen. The
 * response goes through `isNewBestOfMonth`, which resolves to whether the list is new. A new one
 * reaches `announce`, which waits for the home screen and then queues a sheet with the
 * `Announcement` card. Its button closes the sheet and reports through `setShowBestTable` that the
 * table should appear.
 */
import { StyleSheet, View } from 'react-native';
import { onSuccess, type ScreenHandle } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { syncStore } from '#/platform/syncStore';
import { Lottie } from '#/ui-kit/animations';
import { bestOfMonth } from '#/ui-kit/animations/bestOfMonth';
import { Button, Icon, Text, Touchable } from '#/ui-kit/base';
import { closeDialog, showSheet } from '#/ui-kit/dialog';
import { navigationRef } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { isNewBestOfMonth } from './isNewBestOfMonth';
import { isHomeFocused } from './routes/useIsHomeFocused';
import { monthsBestKnown } from './shellEvents';
import { systemConst } from './systemConst';

const title = 'Ayın Enleri Belli Oldu!';

/** Announces each new list of the month's best once, also across restarts. */
export function bestOfMonthEpics(setShowBestTable: (isShown: boolean) => void) {
  // Calls itself again after a navigation change, so the home check is repeated until it passes.
  const announce = (screen: ScreenHandle) => {
    if (!isHomeFocused()) {
      // Wait for the home screen, the only one that shows the table.
      const stop = navigationRef.addListener('state', () => {
        // Remove the listener before trying again. If the home screen still isn't focused,
        // `announce` adds a new one, and an old one left in place would announce the same list
        // again.
        stop();
        announce(screen);
      });
      return;
    }
    // Close the sheet first: the table is shown 300 ms after the dialog was told to close.
    const open = () => {
      closeDialog();
      setTimeout(() => setShowBestTable(true), 300);
    };
    screen.queueDialog(() => showSheet(title, <Announcement onOpen={open} />, 'Popup'));
  };

  const loadMostValuableParties = onSuccess(myMechanicAction.loadMostValuableParties, (response, { screen }) => {
    // `monthsBestKnown` fires for old lists too, once the check has finished. Only the
    // announcement depends on the result.
    void isNewBestOfMonth(response).then((isNew) => {
      monthsBestKnown.emit();
      if (!isNew) return;
      // The flag is stored as the text 'true'. Any other value, or none, delays the announcement
      // by a second. `announce` checks the home screen after that delay, so leaving in the
      // meantime makes it wait.
      const isTourSeen = syncStore.getString(systemConst.IsShowTooltip) === 'true';
      if (isTourSeen) announce(screen);
      else setTimeout(() => announce(screen), 1000);
    });
  });

  return [loadMostValuableParties];
}

/**
 * The close button only dismisses the sheet, while the main button runs `onOpen`, which dismisses
 * it as well.
 */
function Announcement({ onOpen }: { onOpen: () => void }) {
  return (
    <View style={styles.card}>
      <Touchable
        aria-label={t('dialog_close_lowercase')}
        eventName="dialog_close"
        onPress={closeDialog}
        style={styles.close}
      >
        <Icon outline="close" size={20} color="DefaultBackground" />
      </Touchable>
      <Lottie source={bestOfMonth} autoPlay loop={false} style={styles.picture} />
      <Text size="HeaderSize" weight="700" align="center">
        {title}
      </Text>
      <Text align="center" style={styles.description}>
        Bu ayın zirvesindekileri hemen keşfet! 🚀
      </Text>
      <Button title="Hemen Başla" onPress={onOpen} style={styles.button} textStyle={styles.caption} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch', paddingHorizontal: 16, gap: 8 },
  close: {
    alignSelf: 'flex-end',
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'black',
  },
  picture: { width: '60%', aspectRatio: 1, alignSelf: 'center' },
  description: { lineHeight: 24 },
  button: { marginTop: 8, backgroundColor: '#232548', borderColor: '#232548' },
  caption: { color: '#FFFFFF' },
});
