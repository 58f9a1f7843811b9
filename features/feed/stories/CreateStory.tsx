import { StyleSheet, View } from 'react-native';
import { myCommunicationAction } from '#/data/communication';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createCreateStory } from './StoryForm';

const slices = { currentInfo: {} };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** Creates a story, or edits one of the user's own. */
export class CreateStory extends NativeLoader<ScreenProps<'CreateStory'>> {
  override readonly store = store;
  /** The previous story may still be on its way to the server. */
  protected override readonly startsEmpty = true;

  override renderContent() {
    return (
      <View style={styles.screen}>
        <Form announcement={this.props.route.params?.announcement} />
        <FormLoader />
      </View>
    );
  }
}

const Form = createCreateStory<State>('currentInfo');
const FormLoader = createLoader<State>('currentInfo', [myCommunicationAction.saveUserAnnouncementRequest]);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: '#000000' } });
