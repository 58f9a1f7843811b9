import { DrawerActions } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { User } from '#/data/records';
import { Icon } from '../base/Icon';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { connectSlice } from '../connectSlice';
import { hexIsLight, navigate } from '../navigation';
import { t, useLanguage } from '../texts';
import { useTheme, visibleOn } from '../theme';

export interface IMainToolbarProps {
  user?: Pick<User, 'Name'> | null;
  /** The menu button opens the drawer of this navigator. */
  navigation?: { dispatch: (action: ReturnType<typeof DrawerActions.openDrawer>) => void };
  hideText?: boolean;
  /** Whether there are unread notifications, as stored: only the text "true" shows the dot. */
  hasUnread?: string | null;
  activeIndex?: number;
  onButtonClick?: (index: number) => void;
  hideButtons?: boolean;
  children?: ReactNode;
}

/** The top of a home screen, with the menu button, a greeting, the notifications, and two tabs. */
export function MainToolbar({
  user,
  navigation,
  hideText = false,
  hasUnread,
  activeIndex,
  onButtonClick,
  hideButtons = false,
  children,
}: IMainToolbarProps) {
  const { Colors, Elevation, Space, Text: Sizes } = useTheme();
  const { top } = useSafeAreaInsets();
  useLanguage();
  const isLight = hexIsLight(Colors.MainToolbarEnd);

  return (
    <View style={styles.layer}>
      <LinearGradient
        colors={[Colors.MainToolbarStart, Colors.MainToolbarEnd]}
        start={{ x: 0, y: 0 }}
        end={{ x: 0.8, y: 0.5 }}
        style={[styles.band, Elevation.Level4]}
      />
      <View
        style={[
          styles.row,
          { marginTop: top + Space.Medium, paddingHorizontal: Space.Standard },
          hideButtons && { paddingBottom: Space.MidSmall },
        ]}
      >
        <Touchable
          aria-label={t('button_menu')}
          eventName="MainMenuIcon"
          hitSlop={30}
          onPress={() => navigation?.dispatch(DrawerActions.openDrawer())}
        >
          <Icon
            outline="menu"
            size={Sizes.HeaderHugeSize}
            color={isLight ? Colors.PrimaryDarkColor : Colors.PrimaryInvertedColor}
          />
        </Touchable>
        {hideText ? (
          <View style={styles.greeting} />
        ) : (
          <Text
            size="TextSize"
            color={isLight ? Colors.PrimaryDarkColor : Colors.DefaultBackground}
            numberOfLines={1}
            style={styles.greeting}
          >
            {`${t('toolbar_hello')}, `}
            <Text weight="700" testID="index_user_Name">
              {user?.Name}
            </Text>
          </Text>
        )}
        <Touchable
          aria-label={hasUnread === 'true' ? `${t('notifications')}, ${t('notification_new')}` : t('notifications')}
          hitSlop={12}
          onPress={() => navigate('Notifications')}
        >
          <Icon outline="bell-outline" size={Sizes.HeaderHugeSize} color="#FFFFFF" />
          {hasUnread === 'true' && <View style={[styles.dot, { backgroundColor: Colors.ErrorColor }]} />}
        </Touchable>
      </View>
      {!hideButtons && (
        <View role="tablist" style={styles.buttons}>
          {['Motto', t('announcements')].map((caption, index) => (
            <ToolbarTab
              key={index}
              caption={caption}
              eventName={`MainToolBar_${index}`}
              isActive={index === activeIndex}
              onPress={() => onButtonClick?.(index)}
            />
          ))}
        </View>
      )}
      {children}
    </View>
  );
}

interface ToolbarTabProps {
  caption: string;
  eventName: string;
  isActive: boolean;
  onPress: () => void;
}

function ToolbarTab({ caption, eventName, isActive, onPress }: ToolbarTabProps) {
  const { Colors, Space } = useTheme();
  const preferred = Colors.PrimaryLinearGradientStartColor ?? Colors.PrimaryColor;
  const underline = visibleOn(Colors.MainToolbarEnd, preferred, Colors.PrimaryInvertedColor);
  return (
    <Touchable
      eventName={eventName}
      role="tab"
      aria-selected={isActive}
      onPress={onPress}
      style={[styles.button, { paddingVertical: Space.Small, borderBottomColor: isActive ? underline : 'transparent' }]}
    >
      <Text
        size="SmallSize"
        weight="700"
        align="center"
        numberOfLines={1}
        color={isActive ? Colors.PrimaryInvertedColor : `${Colors.PrimaryInvertedColor}9A`}
      >
        {caption}
      </Text>
    </Touchable>
  );
}

/** Greets the `user` of a slice. */
export const createCurrentUserToolbar = connectSlice(MainToolbar, (slice: { user?: User | null }) => ({
  user: slice.user,
}));

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 200,
    borderBottomLeftRadius: 18,
    borderBottomRightRadius: 18,
  },
  // Android renders views with a higher `elevation` on top, whatever their order.
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, elevation: 4 },
  greeting: { flex: 1 },
  dot: { position: 'absolute', right: 0, top: 0, width: 6, height: 6, borderRadius: 3 },
  buttons: { flexDirection: 'row', alignSelf: 'center', minWidth: '60%', marginTop: 8, elevation: 4 },
  // Not equally wide: on small phones, one caption needs more than half.
  button: { flexGrow: 1, paddingHorizontal: 8, borderBottomWidth: 3 },
});
