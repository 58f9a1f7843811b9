import { StyleSheet, View } from 'react-native';
import type { PhotoOptions } from '#/platform/photos';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { closeDialog, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';

/** Opens a sheet that offers the camera and the photo library. */
export function choosePhotoSource(onChosen: (from: PhotoOptions['from']) => void): void {
  const closeAnd = (from: PhotoOptions['from']) => () => {
    closeDialog();
    onChosen(from);
  };
  show({
    type: 'BottomSheet',
    title: ' ',
    content: (
      <View style={styles.content}>
        <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={10} onPress={closeDialog} style={styles.close}>
          <Icon outline="close" size={24} color="SoftGray" />
        </Touchable>
        <Text text="upload_photo" size="HeaderSize" weight="600" align="center" />
      </View>
    ),
    icon: 'info',
    buttons: {
      positiveButton: { text: 'Kamera', defaultClose: false, onPress: closeAnd('camera') },
      negativeButton: { text: t('choose_from_gallery'), defaultClose: false, onPress: closeAnd('library') },
      closesInContent: true,
    },
  });
}

const styles = StyleSheet.create({
  content: { alignSelf: 'stretch', gap: 8, paddingHorizontal: 20 },
  close: { alignSelf: 'flex-end' },
});
