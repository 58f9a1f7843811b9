import { View } from 'react-native';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t } from '#/ui-kit/texts';
import { tenant } from '#/ui-kit/theme';
import { createHelpList } from './HelpList';

const slices = { currentInfo: { faqs: myCommunicationReducer.faqs } };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** Frequently asked questions by topic, with the answers. */
export class Help extends NativeLoader<ScreenProps<'Help'>> {
  override readonly store = store;

  override onOpen() {
    const title = tenant.namesHelpQuestions ? 'Sıkça Sorulan Sorular' : t('menu_help');
    this.props.navigation.setOptions({ title });
    void this.store.sendRequest(myCommunicationAction.loadCurrentUserFaqs);
  }

  override renderContent() {
    return <HelpContent hashtag={this.props.route.params?.hashtag} />;
  }
}

const Questions = createHelpList<State>('currentInfo');

function HelpContent({ hashtag }: { hashtag?: string }) {
  return (
    <View style={{ flex: 1 }}>
      <Questions hashtag={hashtag} searchStyle={{ backgroundColor: '#9AA4B23A' }} />
    </View>
  );
}
