/*
 * Builds the top of the home screen in layers: a gradient band, then a row with the user's
 * picture, a greeting and buttons, then the tabs, and at last an optional image over everything.
 * Settings of the tenant decide on extra buttons, the corners and the zones of the tour.
 * `createHomeToolbar` connects it to a slice: a pressed tab goes to the store through
 * `setActiveIndex` and comes back as `activeIndex`.
 */
import { DrawerActions } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { myCommunicationAction } from '#/data/communication';
import type { ParamDefinition, User } from '#/data/records';
import { useFontScale, useScreenSize } from '#/platform/screen';
import { BestTableIcon } from '#/features/rankings/best/BestTableIcon';
import { signOutFromFooter } from '#/shell/drawer/signOut';
import { TourZone } from '#/shell/tour/TourZone';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { hexIsLight, navigate } from '#/ui-kit/navigation';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant, useTheme, visibleOn } from '#/ui-kit/theme';
import { HomeTabs } from './HomeTabs';

/**
 * The optional props are those that the connection to the slice supplies, and their values can be
 * missing. `hasUnread` and `navigation` have to come from the parent.
 */
interface Props {
  user?: User | null;
  activeIndex?: number | null;
  params?: readonly ParamDefinition[] | null;
  hasUnread: boolean;
  /** The navigator with the drawer that the user's picture opens. */
  navigation: { dispatch: (action: ReturnType<typeof DrawerActions.openDrawer>) => void };
  setActiveIndex?: (index: number) => void;
}

/**
 * Tour texts have a heading before the colon. This one and the next are for the same button:
 * `homeMenuStep` is used in the 'home' tour, `menuStep` otherwise.
 */
const menuStep =
  'Menüye Erişim:Profil resmine tıklayarak yan tarafta bulunan menü ve çeşitli özelliklere erişebilirsin.';
const homeMenuStep = 'Yan Menü:Profilim, market, başarılarım ve daha fazlasına buradan ulaşabilirsin.';
const bellStep =
  'Bildirimler:Uygulama içerisindeki yenilik ve haberlerle ilgili sana iletilen bildirimleri buradan takip edebilirsin.';

/** The toolbar of the home screen, with the drawer button, a greeting, the notifications button and the tabs. */
export function HomeToolbar({ user, activeIndex, params, hasUnread, navigation, setActiveIndex }: Props) {
  const { Colors, Elevation, Space } = useTheme();
  const { tour, hasHomeSignOut, ranksMonthsBest } = useTenant();
  const { top } = useSafeAreaInsets();
  // Called only so that the texts from `t` are rendered again after a change of language.
  useLanguage();
  // The end color is enough to judge by, as the gradient reaches it before the right edge and goes
  // on in it.
  const isLight = hexIsLight(Colors.MainToolbarEnd);
  // If both are set, a second gradient is drawn behind the band. It reaches 4 points lower, so
  // only a thin rim of it shows below.
  const { PrimaryLinearGradientStartColor: first, PrimaryLinearGradientEndColor: last } = Colors;
  // An image from the parameters, laid over the whole toolbar. It ignores touches, or the buttons
  // below it couldn't be pressed.
  const overlay = params?.find(({ Name }) => Name === 'BottomMenuTopImage')?.Value;
  // Used for the band and the rim alike, so that their curves match.
  const corners = tour === 'home' ? styles.lowCorners : styles.roundCorners;
  // With `||`, an empty first name falls back to the full name, too, of which the first word is
  // taken: 'Ada Su' becomes 'Ada'. If there is no name at all, the greeting stands without its
  // comma.
  const firstName = user?.FirstName || user?.Name?.split(' ')[0];

  // Children are drawn in this order, so the bands have to come before the row and the image after
  // the tabs. The picture is zone 9 in the 'home' tour, -1 in 'surveys' and 1 in others; the bell
  // is zone 8 in 'home' and -1 elsewhere.
  return (
    <View style={styles.layer}>
      {!!first && !!last && <LinearGradient colors={[first, last]} style={[styles.band, corners, styles.edge]} />}
      <LinearGradient
        colors={[Colors.MainToolbarStart, Colors.MainToolbarEnd]}
        start={{ x: 0, y: 0 }}
        end={{ x: 0.8, y: 0.5 }}
        style={[styles.band, corners, Elevation.Level4]}
      />
      <View style={[styles.row, { marginTop: top + Space.MidSmall, paddingHorizontal: Space.Standard }]}>
        <TourZone
          zone={tour === 'home' ? 9 : tour === 'surveys' ? -1 : 1}
          text={tour === 'home' ? homeMenuStep : menuStep}
        >
          <Touchable
            aria-label={t('button_menu')}
            eventName="MainMenuIcon"
            hitSlop={8}
            onPress={() => navigation.dispatch(DrawerActions.openDrawer())}
          >
            <UserImage imageUrl={user?.ImageUrl} size={42} style={styles.picture} />
          </Touchable>
        </TourZone>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.7}
          color={isLight ? Colors.PrimaryDarkColor : Colors.DefaultBackground}
          style={styles.greeting}
        >
          {firstName ? `${t('toolbar_hello')}, ` : t('toolbar_hello')}
          <Text weight="700" testID="index_user_Name">
            {firstName}
          </Text>
        </Text>
        {hasHomeSignOut && <SignOut onPress={signOutFromFooter} />}
        {ranksMonthsBest && <BestTableIcon />}
        <TourZone zone={tour === 'home' ? 8 : -1} text={bellStep}>
          <Bell hasUnread={hasUnread} />
        </TourZone>
      </View>
      <HomeTabs activeIndex={activeIndex ?? 0} onPress={setActiveIndex} />
      {!!overlay && (
        <View pointerEvents="none" style={[styles.overlay, { transform: [{ translateY: top / 3 }] }]}>
          <Image source={overlay} placeholder={<View />} style={StyleSheet.absoluteFill} />
        </View>
      )}
    </View>
  );
}

/**
 * An icon that signs the user out, with a label where there is room.
 */
function SignOut({ onPress }: { onPress: () => void }) {
  // On the smallest phones, and at a large font scale, the user's name needs the space.
  const hasLabel = useScreenSize().width / useFontScale() >= 360;
  // A width of 390 has room for the label at a font scale of 1, but not at 1.2, where 390 / 1.2 =
  // 325. The icon alone still has a name for screen readers through `aria-label`.
  return (
    <Touchable eventName="exit" aria-label={t('header_exit')} hitSlop={8} onPress={onPress} style={styles.exit}>
      <Icon outline="logout" size={16} color="#D46162" />
      {hasLabel && <Text text="header_exit" size="SmallSize" color="#D46162" />}
    </Touchable>
  );
}

/**
 * Memoized, so a change of tab or user in the toolbar doesn't render it again. That is why it has
 * to follow the language with a hook of its own.
 */
const Bell = memo(function Bell({ hasUnread }: { hasUnread: boolean }) {
  useLanguage();
  // Renamed, because `Text` is already the imported component.
  const { Colors, Text: Sizes } = useTheme();
  const { homeBell } = useTenant();
  const size = Sizes.HeaderHugeSize;
  // The dot means nothing to a screen reader, so the label mentions new notifications as well. The
  // larger `hitSlop` makes up for an icon without padding.
  return (
    <Touchable
      aria-label={hasUnread ? `${t('notifications')}, ${t('notification_new')}` : t('notifications')}
      hitSlop={12}
      onPress={() => navigate('Notifications')}
    >
      {homeBell === 'outline' ? (
        <Icon outline="bell-outline" size={size} color="#FFFFFF" />
      ) : (
        <Icon
          outline="bell"
          size={size}
          color={homeBell === 'colored' ? visibleOn(Colors.MainToolbarEnd, Colors.PrimaryColor, '#FFFFFF') : '#FFFFFF'}
        />
      )}
      {hasUnread && <View testID="unread_notifications" style={styles.dot} />}
    </Touchable>
  );
});

/**
 * Takes three fields of the slice as props and adds the setter, so the toolbar itself doesn't know
 * the store.
 */
export const createHomeToolbar = connectSlice(HomeToolbar, ['user', 'activeIndex', 'params'], ({ set }) => ({
  setActiveIndex: (index: number) => set(myCommunicationAction.setActiveIndex, index),
}));

/**
 * `layer` is positioned absolutely and takes no space, so the content of the screen has to leave
 * room for it. `band` hangs from its lower edge with a fixed height; where the layer is lower than
 * 200, the rest lies beyond the top. `greeting` takes the free width, which keeps the buttons at
 * the right edge.
 */
const styles = StyleSheet.create({
  // Android draws views with a higher `elevation` on top, whatever their order. The band has 4, so all others need it,
  // too.
  layer: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  band: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 200 },
  edge: { bottom: -4 },
  lowCorners: { borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
  roundCorners: { borderBottomLeftRadius: 18, borderBottomRightRadius: 18 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, elevation: 4 },
  picture: { borderWidth: 2 },
  greeting: { flex: 1 },
  exit: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 16,
    backgroundColor: '#FFE1C5',
  },
  dot: { position: 'absolute', right: 0, top: 0, width: 6, height: 6, borderRadius: 3, backgroundColor: '#F04438' },
  overlay: { ...StyleSheet.absoluteFill, opacity: 0.8, elevation: 4 },
});
