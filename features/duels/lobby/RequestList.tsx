/*
 * Lists the pending duel requests, both received and sent, with buttons to answer or withdraw
 * them. The rows only report the user's choice through the callbacks and remove nothing
 * themselves; a row goes away when the parent passes a new list. After such a change, touches are
 * ignored for a moment.
 */
import { StyleSheet, View } from 'react-native';
import type { DuelInvitation } from '#/data/records';
import { List, Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { useIsShownLongEnough } from '#/ui-kit/useIsShownLongEnough';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { isReceived } from '../duelRequests';

interface Props {
  requests: readonly DuelInvitation[] | null;
  isLoading?: boolean;
  onAccept: (request: DuelInvitation) => void;
  /**
   * The party's id is enough here, while accepting takes the whole request, because the quiz is
   * then opened with its FormId.
   */
  onReject: (partyUId: string) => void;
}

/**
 * The joined ids tell whether rows have moved: when 4 is removed from "4,7", the key becomes "7"
 * and the rows are closed to touches again. A reload with the same ids keeps the key, so it
 * doesn't interrupt the user.
 */
export function RequestList({ requests, isLoading, onAccept, onReject }: Props) {
  const { Colors } = useTheme();
  // When a row disappears, the next one moves under the finger.
  const isRead = useIsShownLongEnough(requests?.map(({ FormId }) => FormId).join() ?? '');
  return (
    <List
      items={requests}
      isLoading={isLoading}
      keyExtractor={({ FormId }) => FormId}
      renderItem={({ item: request }) => (
        <Request request={request} isClosed={!isRead} onAccept={onAccept} onReject={onReject} />
      )}
      separator={() => <View style={{ height: 1, backgroundColor: Colors.LightGray }} />}
      empty={
        <EmptyState
          svg={<EmptyPicture name="duels" />}
          title={null}
          description="Şu an herhangi bir düello davetin bulunmuyor"
          // Must fit on short phones, too.
          containerStyle={{ minHeight: 0 }}
        />
      }
    />
  );
}

/**
 * Picked from Props, so that the callbacks keep the same types as in the list.
 */
interface RequestProps extends Pick<Props, 'onAccept' | 'onReject'> {
  request: DuelInvitation;
  /** The rows have only just moved, so touches are ignored. */
  isClosed: boolean;
}

/**
 * Serves both directions: every row has the cancel button, which declines a received request or
 * withdraws a sent one, but only received requests can be accepted.
 */
function Request({ request, isClosed, onAccept, onReject }: RequestProps) {
  const { Colors } = useTheme();
  // May be missing. The row is then drawn without a name, and its cancel button does nothing.
  const { Party } = request;
  const details = { partyUId: Party?.PartyUId };
  // "none" covers the buttons inside as well, so neither has to be disabled, and the row doesn't
  // change its look while closed.
  return (
    <View pointerEvents={isClosed ? 'none' : 'auto'} style={styles.row}>
      <UserImage imageUrl={Party?.ImageUrl} size={50} />
      <Text weight="600" numberOfLines={2} style={styles.name}>
        {Party?.Name}
      </Text>
      <Touchable
        aria-label={t('cancel')}
        labelSuffix={Party?.Name}
        eventName="rejectDuel"
        eventParams={details}
        hitSlop={8}
        onPress={() => Party && onReject(Party.PartyUId)}
      >
        <Text text="cancel" color="ErrorColor" />
      </Touchable>
      {isReceived(request) && (
        <Touchable
          aria-label={t('accept')}
          labelSuffix={Party?.Name}
          eventName="acceptDuel"
          hitSlop={{ top: 8, bottom: 8 }}
          eventParams={details}
          onPress={() => onAccept(request)}
          style={[styles.accept, { backgroundColor: Colors.SecondaryColor }]}
        >
          <Text text="accept" weight="600" color={readableOn(Colors.SecondaryColor, Colors.PrimaryInvertedColor)} />
        </Touchable>
      )}
    </View>
  );
}

/**
 * Of the gap of 12, the cancel button's hitSlop takes 8. The accept button extends its own only
 * upwards and downwards, so the two touch areas don't overlap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  name: { flex: 1 },
  accept: { paddingHorizontal: 14, paddingVertical: 8, borderRadius: 20 },
});
