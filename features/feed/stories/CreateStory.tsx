import { StyleSheet, View } from 'react-native';
import { myCommonAction, myCommonReducer } from '#/data/common';
import { myCommunicationAction } from '#/data/communication';
import { createScreenStore, NativeLoader, onDone, onRefused, onUnknown, type StateOf } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { tell, tellRefusal } from '#/ui-kit/dialog';
import { wayBack } from '#/ui-kit/navigation';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createCreateStory } from './StoryForm';

const { uploadImage, setShortId } = myCommonAction;
const { saveUserAnnouncementRequest } = myCommunicationAction;

const slices = { currentInfo: { blobId: myCommonReducer.shortId } };
type State = StateOf<typeof slices>;

const failure = { title: 'settings_exit_error', button: 'dialog_okay_upper', buttonKind: 'positiveButton' } as const;
const tellFailed = () => tell({ ...failure, text: 'dialog_error_occurred_try_again' });

const store = createScreenStore(slices, [
  onDone(uploadImage, (shortId) => setShortId.trigger(shortId)),
  // A picture alone is no story: it can be sent again.
  onRefused(uploadImage, tellFailed),
  onUnknown(uploadImage, tellFailed),
  onDone(saveUserAnnouncementRequest, (result) => {
    const isDeleted = result?.Data?.Status === 'CNL';
    tell({
      title: isDeleted ? 'dialog_info' : 'congratulations',
      text: isDeleted ? 'your_story_deleted_successfully' : 'your_story_published_successfully',
      icon: 'success',
      button: 'dialog_okay_upper',
      buttonKind: 'positiveButton',
      onPress: wayBack(),
    });
    // What has been published is no longer there to be published again.
    return setShortId.trigger(null);
  }),
  onRefused(saveUserAnnouncementRequest, (refusal) => tellRefusal(refusal, failure)),
]);

/** Publishes a story of one's own, or changes one. */
export class CreateStory extends NativeLoader<ScreenProps<'CreateStory'>> {
  override readonly store = store;
  /** The picture of an earlier story is not that of this one. */
  protected override readonly startsEmpty = true;

  override renderContent() {
    return (
      <View style={styles.page}>
        <Form announcement={this.props.route.params?.announcement} />
        <FormLoader />
      </View>
    );
  }
}

const Form = createCreateStory<State>('currentInfo', [uploadImage]);
const FormLoader = createLoader<State>('currentInfo', [uploadImage, saveUserAnnouncementRequest]);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000000' } });
