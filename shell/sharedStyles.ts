import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { familyOf, themeConst } from '#/ui-kit/theme';

const frame = (): ViewStyle => ({ padding: themeConst.Space.MidSmall, borderRadius: themeConst.Space.MidSmall });
const caption = (color: string): TextStyle => ({
  ...familyOf(themeConst.Fonts.Default, '700'),
  fontSize: themeConst.Text.TextSize,
  textAlign: 'center',
  color,
});

/**
 * Common styles of buttons, fields and flat headers. They follow the current theme, so read them while rendering. No
 * screen uses them yet, but other programs may.
 */
export const sharedStyles = {
  get borderButtonContainer(): ViewStyle {
    return { ...frame(), borderWidth: 1, borderColor: themeConst.Colors.PrimaryColor };
  },
  get disableButtonContainer(): ViewStyle {
    return { ...frame(), backgroundColor: `${themeConst.Colors.PrimaryColor}40` };
  },
  get buttonContainer(): ViewStyle {
    return { ...frame(), backgroundColor: themeConst.Colors.PrimaryColor };
  },
  get disableButtonText(): TextStyle {
    return caption(themeConst.Colors.PrimaryColor);
  },
  get buttonText(): TextStyle {
    return caption(themeConst.Colors.DefaultBackground);
  },
  get inputContainer(): ViewStyle {
    const { Colors, Space } = themeConst;
    return {
      flex: 1,
      position: 'relative',
      flexDirection: 'row',
      alignItems: 'center',
      backgroundColor: Colors.DefaultBackground,
      paddingHorizontal: Space.Small,
      height: 50,
      borderWidth: 1.5,
      borderColor: Colors.ShadowColor,
      borderRadius: Space.Small,
    };
  },
  get input(): TextStyle {
    const { Colors, Fonts, Space, Text } = themeConst;
    return {
      flex: 1,
      ...familyOf(Fonts.Default, '400'),
      fontSize: Text.TextSize,
      paddingVertical: Space.Standard,
      paddingStart: Space.Standard,
      paddingEnd: Space.MidSmall,
      color: Colors.PrimaryTextColor,
    };
  },
  get header(): ViewStyle {
    return {
      elevation: 0,
      backgroundColor: themeConst.Colors.DefaultBackground,
      shadowRadius: 0,
      shadowColor: 'transparent',
      borderBottomWidth: 0,
    };
  },
  get headerTitle(): TextStyle {
    const { Colors, Fonts, Text } = themeConst;
    return { ...familyOf(Fonts.Default, '700'), fontSize: Text.TextFieldSize, color: Colors.PrimaryDarkColor };
  },
  get headerBackStyle(): TextStyle {
    return { color: themeConst.Colors.PrimaryDarkColor };
  },
  hidden: StyleSheet.create({ hidden: { position: 'absolute', width: 0, height: 0 } }).hidden,
  get floatingButton(): ViewStyle {
    return {
      ...themeConst.Elevation.Level4,
      position: 'absolute',
      bottom: 24,
      right: 12,
      paddingHorizontal: 12,
      paddingVertical: 8,
      flexDirection: 'row',
      alignItems: 'center',
      borderTopStartRadius: 12,
      borderTopEndRadius: 12,
      borderBottomStartRadius: 12,
      backgroundColor: themeConst.Colors.TertiaryColor,
    };
  },
  get floatingButtonText(): TextStyle {
    const { Colors, Fonts, Text } = themeConst;
    return {
      ...familyOf(Fonts.Default, '400'),
      fontSize: Text.TextSize,
      marginStart: 8,
      color: Colors.DefaultBackground,
    };
  },
};
