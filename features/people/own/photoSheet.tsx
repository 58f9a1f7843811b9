import { StyleSheet, View } from 'react-native';
import type { ScreenStore } from '#/data/core';
import { myCommonAction } from '#/data/common';
import { myOrganizationAction } from '#/data/organization';
import { pickPhoto } from '#/platform/photos';
import { currentRoot } from '#/shell/routes/currentRoot';
import { Button } from '#/ui-kit/base';
import { ask, closeDialog, showSheet } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';

// The phone opens nothing over a sheet that is still closing.
const closingMs = 500;
function afterClosing(go: () => unknown) {
  closeDialog();
  setTimeout(() => void go(), closingMs);
}

async function choosePicture({ ask }: Pick<ScreenStore, 'ask'>) {
  const photo = await pickPhoto({ quality: 0.7 });
  if (photo) await ask(myCommonAction.uploadImage, { file: photo.form, referenceType: 'user' });
}

const isTabbed = currentRoot === 'T';

function askToDelete(onDelete: () => void) {
  ask({
    in: 'Popup',
    title: 'dialog_warning_2',
    text: isTabbed ? 'dialog_remove_photo_description' : 'delete_pp_question',
    positive: { text: 'settings_exit_dialog_close' },
    negative: { text: 'delete_upper', onPress: onDelete },
  });
}

/** Lets people change the picture by which others know them. */
export function openPhotoSheet(store: ScreenStore, hasPicture: boolean): void {
  const remove = () => store.ask(myOrganizationAction.changeCurrentUserImage, null);
  const content = (
    <View style={styles.sheet}>
      <Button
        text="profile_pick_photo"
        label="profile_pick_photo"
        look="positive"
        onPress={() => afterClosing(() => choosePicture(store))}
      />
      {hasPicture && (
        <Button
          text={isTabbed ? 'profile_delete_photo' : 'delete_photo'}
          label="profile_delete_photo"
          look="negative"
          onPress={() => afterClosing(() => askToDelete(remove))}
        />
      )}
      <Button text="dialog_cancel" look="plain" textStyle={styles.underlined} onPress={closeDialog} />
    </View>
  );
  showSheet(t('profile_pick_photo'), content);
}

const styles = StyleSheet.create({
  sheet: { alignSelf: 'stretch', gap: 12, padding: 20 },
  underlined: { textDecorationLine: 'underline' },
});
