/*
 * Shows a party's details in a dialog card: picture, name, group, and, if given, a reward level
 * and the values passed as children. The details scroll, while the close button and the buttons at
 * the bottom stay in place. The party's type and the tenant's settings decide whether there are
 * buttons at all, and `isSelf` decides which of them appear and where the profile button leads.
 * Each of them closes the dialog before it navigates.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Party, RewardLevel } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { managerChoice } from '#/shell/manager/managerChoice';
import { Button, Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { navigate } from '#/ui-kit/navigation';
import { UserImage } from '#/ui-kit/people/UserImage';
import { Picture } from '#/ui-kit/pictures/Picture';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';

/**
 * The fallback pictures for users and for groups. Rows, podiums and cards extend this type, so
 * that one pair can be handed down through all of them.
 */
export interface PartyPictures {
  defaultImageUri?: string;
  defaultGroupImageUri?: string;
}

export interface PartyCardProps extends PartyPictures {
  /**
   * The party whose picture, name and details are shown, and whose `PartyUId` the buttons pass on.
   */
  party: Party;
  /** Makes it the signed-in user's own card, without a button to compare. */
  isSelf?: boolean;
  /**
   * Without a level, its box is left out.
   */
  level?: RewardLevel | null;
  /** The values in the leaderboard that opened the card. */
  children?: ReactNode;
  /** The party that these values belong to, if it isn't `party`: the card of a team shows its manager. */
  ranked?: Party;
}

/** The details of a party in a leaderboard, with buttons that lead to the profile and a comparison. */
export function PartyCard(props: PartyCardProps) {
  // `ranked` has an effect only together with `children`, since its name is the title of their
  // box.
  const { party, isSelf, level, children, ranked, defaultImageUri, defaultGroupImageUri } = props;
  const { Colors, Elevation } = useTheme();
  const { hidesProfiles } = useTenant();
  const window = useScreenSize();
  const { PartyUId, PartyUType, Group } = party;
  // Other types get the group's default picture and a smaller name in italics, and no buttons.
  const isUser = PartyUType === 'USR';
  // Controls both buttons, so a tenant that hides profiles loses the comparison as well.
  const hasProfile = isUser && !hidesProfiles;
  // `||` rather than `??`, so that an empty display name also falls back to `Name`.
  const name = party.DisplayName || party.Name;

  // Wraps a navigation into a press handler. Calling `leave(...)` during rendering does nothing
  // yet; the returned function closes the dialog and then runs `go`.
  const leave = (go: () => void) => () => {
    closeDialog();
    go();
  };

  // The card leaves 20 at either side until it reaches 440: a window of 360 gives 320, one of 600
  // gives 440. Its height ends at 88 percent of the window, 704 of 800, and longer content scrolls
  // within it.
  return (
    <View
      style={[
        styles.card,
        Elevation.Level2,
        {
          backgroundColor: Colors.DefaultBackground,
          width: Math.min(window.width - 40, 440),
          maxHeight: window.height * 0.88,
        },
      ]}
    >
      <Touchable
        aria-label={t('dialog_close_lowercase')}
        eventName="party_close"
        hitSlop={8}
        style={styles.close}
        onPress={closeDialog}
      >
        <Icon outline="close" size={24} color="SoftGray" />
      </Touchable>
      <ScrollView contentContainerStyle={styles.content}>
        <UserImage
          // Keeps the values below visible on short phones.
          size={window.height < 700 ? 72 : 120}
          imageUrl={party.ImageUrl}
          defaultImageUri={isUser ? defaultImageUri : defaultGroupImageUri}
          isGrup={PartyUType === 'GRP'}
        />
        <View style={styles.texts}>
          <Text
            role="heading"
            size={isUser ? 'HeaderSize' : 'SmallSize'}
            weight={isUser ? '500' : '400'}
            align="center"
            style={!isUser && styles.italic}
          >
            {name}
          </Text>
          {!!party.Code && <Detail>{party.Code}</Detail>}
          {Group && <Detail>{Group.DisplayName || Group.Name}</Detail>}
          {!!party.Taxonomies?.[0]?.Name && (
            <Text size="SmallSize" color="SecondaryTextColor" align="center">
              {party.Taxonomies[0].Name}
            </Text>
          )}
        </View>
        {level && <LevelBox level={level} />}
        {children && (
          <View style={[styles.box, { backgroundColor: Colors.LightGray }]}>
            {ranked && (
              <Text weight="700" align="center">
                {ranked.Name}
              </Text>
            )}
            {children}
          </View>
        )}
      </ScrollView>
      {hasProfile && (
        <View style={styles.buttons}>
          {!isSelf && (
            <Button text="compare_with_yourself" onPress={leave(() => navigate('UserCompare', { PartyUId }))} />
          )}
          <Button
            text="visit_profile"
            variant="outline"
            onPress={leave(() => {
              // `Profile` would show whom the manager views.
              if (isSelf && !managerChoice.get().team) navigate('Profile');
              else navigate('UserProfile', { hasBackButton: true, userUId: PartyUId });
            })}
          />
        </View>
      )}
    </View>
  );
}

/**
 * A secondary line in italics, used for the party's code and its group.
 */
function Detail({ children }: { children: ReactNode }) {
  return (
    <Text size="SmallSize" color="SecondaryTextColor" align="center" style={styles.italic}>
      {children}
    </Text>
  );
}

/**
 * A level without a name shows the general title in its place. The number is at least 1: a `Level`
 * of 3 gives "3." before the title, while a missing one or 0 gives "1.".
 */
function LevelBox({ level: { Level, Name, ImageUrl } }: { level: RewardLevel }) {
  const { Colors } = useTheme();
  const title = t('level_title');
  return (
    <View style={[styles.box, styles.level, { backgroundColor: Colors.LightGray }]}>
      <Image source={ImageUrl} placeholder={<Picture name="targetActive" size={50} />} style={styles.levelPicture} />
      <View style={styles.grow}>
        <Text weight="700">{Name || title}</Text>
        <Text size="SmallSize">{`${Level && Level >= 1 ? Level : 1}. ${title}`}</Text>
      </View>
    </View>
  );
}

/**
 * `close` is positioned absolutely, so it takes no space from the content, and its `zIndex` keeps
 * it above the scroll view, which is rendered after it. `box` is shared by the level and the
 * values, so a change to it affects both.
 */
const styles = StyleSheet.create({
  card: { flexShrink: 1, borderRadius: 16 },
  close: { position: 'absolute', zIndex: 1, top: 12, right: 12 },
  content: { alignItems: 'center', padding: 20, paddingTop: 32, gap: 16 },
  texts: { alignItems: 'center', gap: 2, maxWidth: '100%' },
  italic: { fontStyle: 'italic' },
  box: { width: '100%', borderRadius: 12, paddingHorizontal: 14, paddingVertical: 10 },
  level: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  levelPicture: { width: 50, height: 50, borderRadius: 25 },
  grow: { flex: 1 },
  buttons: { gap: 8, paddingHorizontal: 20, paddingBottom: 20, paddingTop: 4 },
});
