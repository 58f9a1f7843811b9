import { View } from 'react-native';
import { NativeLoader } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { useTheme } from '#/ui-kit/theme';
import { type ResultState, resultStore } from './resultStore';
import { createCurrentUserViewDuelResult } from './ViewDuelResult';

const name = 'currentInfo';

/** How a duel has ended. */
export class DuelResult extends NativeLoader<ScreenProps<'DuelResult'>> {
  override readonly store = resultStore;

  /** Nothing of the duel before, least of all its rival. */
  protected override readonly startsEmpty = true;

  override onOpen() {
    void this.store.ask(myOrganizationAction.loadCurrentUser);
  }

  override onFocus() {
    const FormId = this.props.route.params?.Form?.FormId;
    if (!FormId) return;
    void this.store.ask(a.loadCurrentUserFormDetail, { FormId });
    void this.store.ask(a.formLeaderboard, { FormId, CalcType: 'CNT', UsePreview: true });
  }

  override renderContent() {
    const { Status, isLineLost } = this.props.route.params ?? {};
    return <Result status={Status} isLineLost={isLineLost} />;
  }
}

const ViewDuelResult = createCurrentUserViewDuelResult<ResultState>(name);

function Result(ending: { status?: number; isLineLost?: boolean }) {
  const { Colors } = useTheme();
  return (
    <View style={{ flex: 1, backgroundColor: Colors.DefaultPageBackground }}>
      <ViewDuelResult {...ending} />
    </View>
  );
}
