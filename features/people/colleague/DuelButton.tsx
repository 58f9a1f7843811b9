import { StyleSheet } from 'react-native';
import { type DuelRequest, myFormAction } from '#/data/form';
import type { FormDefinition, User } from '#/data/records';
import { requestTo } from '#/features/duels/duelRequests';
import { Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';

export interface DuelButtonProps {
  isLoading?: boolean;
  /** What the duel is played with. */
  formDefinitions: readonly FormDefinition[] | null;
  /** Who is invited, and who invites them. */
  user: User | null;
  activeUser: User | null;
  sendDuelRequest: (request: DuelRequest) => void;
}

/** Invites a colleague to a duel. */
export function DuelButton({ isLoading, formDefinitions, user, activeUser, sendDuelRequest }: DuelButtonProps) {
  if (!user?.PartyUId || !activeUser?.PartyUId || !formDefinitions?.length) return null;
  // Rankings lead to one's own page, too.
  if (user.PartyUId === activeUser.PartyUId) return null;
  const invite = () => sendDuelRequest(requestTo(user, activeUser, formDefinitions));
  return (
    <Touchable label="invite_to_duel" isBusy={isLoading} hitSlop={10} onPress={invite} style={styles.button}>
      <Text text="invite_to_duel" weight="600" color="PrimaryColor" />
    </Touchable>
  );
}

export const createDuelButton = connectSlice(
  DuelButton,
  { formDefinitions: 'formDefinitions', user: 'user', activeUser: 'currentUser' },
  ({ ask }) => ({
    sendDuelRequest: (request: DuelRequest) => ask(myFormAction.requestDuel, request),
  }),
);

const styles = StyleSheet.create({ button: { paddingHorizontal: 12 } });
