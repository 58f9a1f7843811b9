import { View } from 'react-native';
import { NativeLoader } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { type InvitationState, invitationStore } from './invitationStore';
import { createCurrentUserViewDuel } from './ViewDuel';

const name = 'currentInfo';

/** A duel request: one that the user has received, or a sent one that can still be withdrawn. */
export class ViewDuelRequest extends NativeLoader<ScreenProps<'ViewDuelRequest'>> {
  override readonly store = invitationStore;

  /** With the previous request still on screen, the user could accept the wrong duel. */
  protected override readonly startsEmpty = true;

  override onOpen() {
    const FormId = this.props.route.params?.Form?.FormId;
    if (!FormId) return;
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser, { Expand: 'GRP' });
    void this.store.sendRequest(myMechanicAction.loadCurrentUserFormDetail, {
      FormId,
      Expand: 'FormDefinition.FormParties,FormQuestions',
    });
  }

  override renderContent() {
    return <Invitation />;
  }
}

const ViewDuel = createCurrentUserViewDuel<InvitationState>(name);
const Busy = createLoader<InvitationState>(name, [myMechanicAction.joinUserForm, myMechanicAction.rejectDuel]);

function Invitation() {
  return (
    <View style={{ flex: 1 }}>
      <ViewDuel />
      <Busy />
    </View>
  );
}
