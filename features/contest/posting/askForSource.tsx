import { StyleSheet, View } from 'react-native';
import type { PhotoWish } from '#/platform/photos';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { Dialog, showAs } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';

/** A sheet that asks where another picture comes from. */
export function askForSource(onChosen: (from: PhotoWish['from']) => void): void {
  const closeAnd = (from: PhotoWish['from']) => () => {
    Dialog.current?.close();
    onChosen(from);
  };
  showAs('BottomSheet', 'InContent', (dialog) =>
    dialog.createContent(
      ' ',
      <View style={styles.content}>
        <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={10} onPress={() => Dialog.current?.close()} style={styles.close}>
          <Icon outline="close" size={24} color="SoftGray" />
        </Touchable>
        <Text text="upload_photo" size="HeaderSize" weight="600" align="center" />
      </View>,
      {
        positiveButton: { text: 'Kamera', defaultClose: false, onPress: closeAnd('camera') },
        negativeButton: { text: t('choose_from_gallery'), defaultClose: false, onPress: closeAnd('library') },
      },
      true,
      'info',
    ),
  );
}

const styles = StyleSheet.create({
  content: { alignSelf: 'stretch', gap: 8, paddingHorizontal: 20 },
  close: { alignSelf: 'flex-end' },
});
