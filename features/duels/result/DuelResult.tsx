import { View } from 'react-native';
import { NativeLoader } from '#/data/core';
import { myMechanicAction as a, myMechanicConst } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { useTheme } from '#/ui-kit/theme';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { type ResultState, resultStore } from './resultStore';
import { createCurrentUserViewDuelResult } from './ViewDuelResult';

const name = 'currentInfo';

/** How a duel has ended. */
export class DuelResult extends NativeLoader<ScreenProps<'DuelResult'>> {
  override readonly store = resultStore;

  override componentDidMount() {
    super.componentDidMount();
    // Nothing of the duel before, least of all its rival.
    this.store.reset();
    this.store.dispatch(myOrganizationAction.loadCurrentUser.triggerWithName(name));
  }

  override onFocus() {
    const FormId = this.props.route.params?.Form?.FormId;
    if (!FormId) return;
    this.store.dispatch(a.loadCurrentUserFormDetail.triggerWithName(name, { FormId }));
    this.store.dispatch(a.formLeaderboard.triggerWithName(name, { FormId, CalcType: 'CNT', UsePreview: true }));
  }

  override renderContent() {
    return <Result status={this.props.route.params?.Status} />;
  }
}

const watched = [myMechanicConst.FormLeaderboard, myMechanicConst.LoadCurrentUserFormDetail];
const ViewDuelResult = createCurrentUserViewDuelResult<ResultState>(name, watched);
const Busy = createLoader<ResultState>(name, [...watched, myMechanicConst.LoadDuelCompetitionStatistics]);

function Result({ status }: { status?: number }) {
  const { Colors } = useTheme();
  return (
    <View style={{ flex: 1, backgroundColor: Colors.DefaultPageBackground }}>
      <ViewDuelResult status={status} />
      <Busy />
    </View>
  );
}
