import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, Image, ServerIcon, type SolidIconName, Text } from '../base';
import { readableOn, useTenant, useTheme, visibleOn } from '../theme';
import type { DialogIconType, DialogState } from './DialogHost';

/** The image or icon at the top edge of a dialog, with a number in its corner. */
export function DialogPicture({ state }: { state: DialogState }) {
  const { Colors } = useTheme();
  const { imageUrl, iconType = 'info', cornerCount = 0 } = state;
  const ownStyle = state.useStyle && state.iconBackgroundStyle;
  return (
    <View
      pointerEvents="none"
      style={[styles.picture, !!imageUrl && { backgroundColor: Colors.DefaultBackground }, ownStyle]}
    >
      {imageUrl ? (
        <Image source={imageUrl} contentFit="contain" style={styles.image} placeholder={<View />} />
      ) : (
        <Disc iconType={iconType} style={ownStyle} />
      )}
      {cornerCount > 1 && (
        <View style={[styles.badge, { backgroundColor: Colors.PrimaryColor, borderColor: Colors.DefaultBackground }]}>
          <Text size="SmallSize" weight="700" color={readableOn(Colors.PrimaryColor, Colors.DefaultBackground)}>
            {cornerCount}
          </Text>
        </View>
      )}
    </View>
  );
}

const kinds: Record<string, { icon: SolidIconName; disc: 'ErrorColor' | 'SoftGray' | 'ActiveGreen' | 'WaitingColor' }> =
  {
    error: { icon: 'times', disc: 'ErrorColor' },
    info: { icon: 'info', disc: 'SoftGray' },
    success: { icon: 'check', disc: 'ActiveGreen' },
    warning: { icon: 'exclamation', disc: 'WaitingColor' },
  };

function Disc({ iconType, style }: { iconType: DialogIconType; style?: StyleProp<ViewStyle> }) {
  const { Colors, Elevation } = useTheme();
  const isMild = useTenant().hasMildErrors && iconType === 'error';
  const kind = typeof iconType === 'string' ? kinds[isMild ? 'warning' : iconType] : undefined;
  const fill = kind ? Colors[kind.disc] : Colors.DefaultBackground;
  return (
    <View style={[styles.disc, Elevation.Level4, { backgroundColor: fill }, style]}>
      {kind ? (
        <Icon name={kind.icon} size={48} color={visibleOn(fill, Colors.DefaultBackground, Colors.PrimaryDarkColor)} />
      ) : typeof iconType === 'string' ? (
        <ServerIcon name={iconType} size={48} color={visibleOn(fill, Colors.PrimaryColor, Colors.PrimaryDarkColor)} />
      ) : (
        iconType
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: {
    position: 'absolute',
    zIndex: 1,
    top: -60,
    alignSelf: 'center',
    width: 116,
    height: 116,
    borderRadius: 58,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: { width: 100, height: 100, borderRadius: 50, alignItems: 'center', justifyContent: 'center' },
  image: { width: 100, height: 100 },
  badge: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    minWidth: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 2,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
