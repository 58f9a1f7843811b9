import { StyleSheet, View } from 'react-native';
import { myCommonAction } from '#/data/common';
import type { SliceApi } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import { pickPhoto } from '#/platform/photos';
import { reloadUserInfo } from '#/shell/drawer/drawerStore';
import { currentRoot } from '#/shell/routes/currentRoot';
import { systemConst } from '#/shell/systemConst';
import { Button } from '#/ui-kit/base';
import { showConfirm, closeDialog, showSheet } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';

// iOS can't open the photo picker or a dialog while the sheet is still closing.
const closingMs = 500;
function afterClosing(next: () => unknown) {
  closeDialog();
  setTimeout(() => void next(), closingMs);
}

async function choosePicture(api: SliceApi) {
  const { sendSilently, screen } = api;
  const showUnknownError = () => screen.showAlert({ text: 'dialog_error_occurred_try_again' });
  const photo = await pickPhoto({ quality: 0.7 }).catch(showUnknownError);
  if (!photo) return;
  const result = await sendSilently(myCommonAction.uploadImage, { file: photo.form, referenceType: 'user' });
  if (result.isSuccess && result.data) return changePicture(api, result.data);
  // Without an id, `changePicture` would delete the current picture.
  if (result.isSuccess || !result.refusal) return showUnknownError();
  screen.showError(result);
}

async function changePicture({ sendRequest, screen }: SliceApi, id: string | null) {
  const result = await sendRequest(myOrganizationAction.changeCurrentUserImage, id);
  if (screen.hasSessionEnded() || (!result.isSuccess && result.refusal)) return;
  systemConst.imageChanged = true;
  systemConst.imageChangedDrawer = true;
  reloadUserInfo();
}

const isTabbed = currentRoot === 'T';

function confirmDelete(onDelete: () => unknown) {
  showConfirm({
    title: 'dialog_warning_2',
    text: isTabbed ? 'dialog_remove_photo_description' : 'delete_pp_question',
    positive: { text: 'settings_exit_dialog_close' },
    negative: { text: 'delete_upper', onPress: onDelete },
  });
}

/** Lets the user change or delete their profile picture. */
export function openPhotoSheet(api: SliceApi, hasPicture: boolean): void {
  const content = (
    <View style={styles.sheet}>
      <Button
        text="profile_pick_photo"
        eventName="profile_pick_photo"
        variant="positive"
        onPress={() => afterClosing(() => choosePicture(api))}
      />
      {hasPicture && (
        <Button
          text={isTabbed ? 'profile_delete_photo' : 'delete_photo'}
          eventName="profile_delete_photo"
          variant="negative"
          onPress={() => afterClosing(() => confirmDelete(() => changePicture(api, null)))}
        />
      )}
      <Button text="dialog_cancel" variant="plain" textStyle={styles.underlined} onPress={closeDialog} />
    </View>
  );
  showSheet(t('profile_pick_photo'), content);
}

const styles = StyleSheet.create({
  sheet: { alignSelf: 'stretch', gap: 12, padding: 20 },
  underlined: { textDecorationLine: 'underline' },
});
