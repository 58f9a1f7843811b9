import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { createScreenStore, NativeLoader, on, reducer, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { tenant } from '#/ui-kit/theme';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { Allowance } from './Allowance';
import { createCurrentUserSendKudos } from './SendKudosForm';

const { loadCurrentUserKudos, loadKudosConditions, saveKudosShare } = myMechanicAction;

const slices = {
  currentInfo: {
    kudosConditions: myMechanicReducer.kudosConditions,
    kudosRewards: myMechanicReducer.kudosRewards,
    kudosUsers: myMechanicReducer.kudosUsers,
    /** How many kudos have been sent on this screen. */
    sentCount: reducer(
      0,
      on((count: number) => count + 1, saveKudosShare),
    ),
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

export class SendKudos extends NativeLoader<ScreenProps<'SendKudos'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    this.props.navigation.setOptions({ title: tenant.kudosScreenTitle });
    void this.store.sendRequest(loadKudosConditions);
    void this.store.sendRequest(loadCurrentUserKudos);
  }

  override renderContent() {
    return <SendKudosContent navigation={this.props.navigation} />;
  }
}

const Form = createCurrentUserSendKudos<State>('currentInfo');
const FormLoader = createLoader<State>('currentInfo', [saveKudosShare]);

function SendKudosContent({ navigation }: Pick<ScreenProps<'SendKudos'>, 'navigation'>) {
  const conditions = useSelector((state: State) => state.currentInfo.kudosConditions);
  const sentCount = useSelector((state: State) => state.currentInfo.sentCount);
  useEffect(() => {
    if (!conditions) return;
    navigation.setOptions({ headerRight: () => <Allowance conditions={conditions} style={styles.allowance} /> });
  }, [navigation, conditions]);
  return (
    <View style={styles.screen}>
      {/* Clear the form after sending, so that nothing is sent twice. */}
      <Form key={sentCount} />
      <FormLoader />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  allowance: { marginRight: 16 },
});
