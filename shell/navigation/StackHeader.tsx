import Octicons from '@expo/vector-icons/Octicons';
import { getHeaderTitle, Header, HeaderTitle } from '@react-navigation/elements';
import type { NativeStackHeaderProps } from '@react-navigation/native-stack';
import { LinearGradient } from 'expo-linear-gradient';
import { Platform, StyleSheet, View } from 'react-native';
import { maxFontScale, useScreenSize } from '#/platform/screen';
import { Icon, Touchable } from '#/ui-kit/base';
import { navigateBack } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import type { Theme } from '#/ui-kit/theme';
import { familyOf, lineHeightOf, tenant, useTheme } from '#/ui-kit/theme';
import { currentRoot } from '../routes/currentRoot';
import type { HeaderVariant } from './headerOptions';
import { RoundBackButton } from './RoundBackButton';

const gradientOf = ({ Colors }: Theme) => {
  const { PrimaryLinearGradientStartColor: start, PrimaryLinearGradientEndColor: end } = Colors;
  return start && end ? ([start, end] as const) : null;
};

/** Some tenants have a line in their accent color instead of the gradient. */
const hasAccentLine = (variant: HeaderVariant) =>
  currentRoot === 'T' && variant !== 'tab' && tenant.hasAccentHeaderLine;

function borderOf(theme: Theme, variant: HeaderVariant): { borderBottomColor: string; borderBottomWidth: number } {
  const { Colors, Space } = theme;
  if (hasAccentLine(variant)) return { borderBottomColor: Colors.AccentColor, borderBottomWidth: 1 };
  if (currentRoot === 'T') return { borderBottomColor: Colors[tenant.headerLine], borderBottomWidth: 1 };
  const hasLine = currentRoot === 'E' && !Colors.PrimaryLinearGradientStartColor;
  return { borderBottomColor: Colors.PrimaryDarkColor, borderBottomWidth: hasLine ? Space.Min : 0 };
}

function GradientBar({ colors }: { colors: readonly [string, string] }) {
  return <LinearGradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 0.8, y: 0.5 }} style={styles.bar} />;
}

interface BackProps {
  variant: HeaderVariant;
  tint: string;
}

function BackButton({ variant, tint }: BackProps) {
  const theme = useTheme();
  const { Colors } = theme;
  if (variant === 'inverted') return <RoundBackButton onPress={() => navigateBack(1)} />;
  const isIOS = Platform.OS === 'ios';
  if (variant === 'tab' || currentRoot === 'V') {
    return (
      <Touchable
        aria-label={t('back')}
        eventName="header_back"
        hitSlop={10}
        onPress={() => navigateBack(1)}
        style={styles.plain}
      >
        <Icon outline={isIOS ? 'chevron-left' : 'arrow-left'} size={isIOS ? 32 : 24} color={tint} />
      </Touchable>
    );
  }
  const hasGradient = currentRoot === 'T' && gradientOf(theme) && !hasAccentLine(variant);
  const name = isIOS ? 'chevron-left' : 'arrow-left';
  return (
    <Touchable
      aria-label={t('back')}
      eventName="header_back"
      hitSlop={currentRoot === 'E' ? 30 : 10}
      onPress={() => navigateBack(1)}
      style={{ marginLeft: isIOS ? (hasGradient ? 8 : 0) : 12, marginRight: isIOS ? 0 : 8 }}
    >
      {hasGradient ? (
        <Octicons name={name} size={isIOS ? 30 : 24} color={Colors.PrimaryColor} />
      ) : (
        <Icon outline={name} size={isIOS ? 40 : 24} color="PrimaryColor" />
      )}
    </Touchable>
  );
}

/** Titles up to this length shrink to fit. Longer ones would become illegible and are cut off instead. */
const maxShrinkingLength = 24;

interface Props extends NativeStackHeaderProps {
  variant: HeaderVariant;
}

/** The header of all screens, styled for the root and the tenant. */
export function StackHeader({ variant, options, route, back }: Props) {
  const theme = useTheme();
  const { Colors, Fonts, Text } = theme;
  const isInverted = variant === 'inverted';
  const tint = variant === 'tab' || isInverted ? Colors.PrimaryDarkColor : Colors.PrimaryColor;
  const gradient = currentRoot !== 'E' && !isInverted && !hasAccentLine(variant) ? gradientOf(theme) : null;
  const surface = isInverted
    ? styles.transparent
    : [{ backgroundColor: Colors.DefaultBackground }, variant === 'flat' ? styles.flat : borderOf(theme, variant)];
  const title = getHeaderTitle(options, route.name);
  // On small phones, a long title wouldn't fit beside a button.
  const size = useScreenSize().width < 360 && title.length > 18 ? Text.HeaderSize : Text.HeaderBigSize;
  const { headerLeft, headerRight, headerStyle, headerTitleStyle, headerTitleAlign } = options;
  const canGoBack = !!back;
  const hasBackButton = canGoBack || (variant !== 'tab' && currentRoot !== 'V');

  return (
    <View>
      <Header
        title={title}
        // Screen readers would announce an empty title as a heading.
        headerTitle={(props) =>
          !!title && (
            <HeaderTitle
              {...props}
              maxFontSizeMultiplier={maxFontScale}
              adjustsFontSizeToFit={title.length <= maxShrinkingLength}
            />
          )
        }
        // Without a title, the right side gets all the room.
        headerTitleAlign={isInverted || !title ? 'left' : headerTitleAlign}
        // The back button has no label, so leave no room for one.
        headerBackButtonDisplayMode="minimal"
        headerTintColor={tint}
        headerTransparent={isInverted}
        headerShadowVisible={false}
        headerStyle={[surface, headerStyle]}
        headerTitleStyle={[
          {
            color: Colors.PrimaryDarkColor,
            fontSize: size,
            lineHeight: lineHeightOf(Fonts.Default, size),
          },
          familyOf(Fonts.Default, '600'),
          headerTitleStyle,
        ]}
        // Long titles shrink, not the buttons beside them.
        headerTitleContainerStyle={styles.shrinking}
        headerLeftContainerStyle={headerRight ? styles.fitContent : Platform.OS === 'ios' && styles.buttonWidth}
        headerRightContainerStyle={headerRight ? styles.fitContent : Platform.OS === 'ios' && styles.buttonRoom}
        headerLeft={
          headerLeft
            ? () => headerLeft({ canGoBack, tintColor: tint })
            : hasBackButton
              ? () => <BackButton variant={variant} tint={tint} />
              : undefined
        }
        headerRight={headerRight && (() => headerRight({ canGoBack, tintColor: tint }))}
      />
      {gradient && <GradientBar colors={gradient} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', bottom: -3, width: '100%', height: 6 },
  plain: { marginHorizontal: 11 },
  transparent: { backgroundColor: 'transparent' },
  shrinking: { flexShrink: 1 },
  fitContent: { flexBasis: 'auto' },
  // On iOS, the title is centered, and a long one would overlap the back button.
  buttonWidth: { minWidth: 44 },
  // As wide as the other side, or the title wouldn't be in the middle. Only a long title takes this room.
  buttonRoom: { flexBasis: 44, flexShrink: 1000 },
  flat: { borderBottomWidth: 0, elevation: 0, shadowOpacity: 0 },
});
