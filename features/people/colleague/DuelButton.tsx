import { StyleSheet, View } from 'react-native';
import type { DuelRequest } from '#/data/form';
import type { FormDefinition, User } from '#/data/records';
import { challenge, requestTo } from '#/features/duels/duelRequests';
import { Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { RetryButton } from '#/ui-kit/values/AsyncValue';

export interface DuelButtonProps {
  isLoading?: boolean;
  /** The forms that a duel can use. */
  formDefinitions: readonly FormDefinition[] | null;
  /** The colleague. */
  user: User | null;
  /** The signed-in user. */
  activeUser: User | null;
  sendDuelRequest: (request: DuelRequest) => void;
}

export function DuelButton({ isLoading, formDefinitions, user, activeUser, sendDuelRequest }: DuelButtonProps) {
  const retry = useErrorRetry();
  // Leaderboards also open the user's own profile on this screen.
  if (!user?.PartyUId || user.PartyUId === activeUser?.PartyUId) return null;
  if (retry && !(formDefinitions && activeUser)) {
    return (
      <View style={styles.button}>
        <RetryButton onRetry={retry} />
      </View>
    );
  }
  // Without a form, the server decides whether there can be a duel.
  if (!formDefinitions || !activeUser?.PartyUId) return null;
  const invite = () => sendDuelRequest(requestTo(user, activeUser, formDefinitions));
  return (
    <Touchable eventName="invite_to_duel" isBusy={isLoading} hitSlop={10} onPress={invite} style={styles.button}>
      <Text text="invite_to_duel" weight="600" color="PrimaryColor" />
    </Touchable>
  );
}

export const createDuelButton = connectSlice(
  DuelButton,
  { formDefinitions: 'formDefinitions', user: 'user', activeUser: 'currentUser' },
  (api) => ({ sendDuelRequest: (request: DuelRequest) => challenge(api, request) }),
);

const styles = StyleSheet.create({ button: { paddingHorizontal: 12 } });
