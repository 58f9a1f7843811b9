import { Platform, type StyleProp, StyleSheet, TextInput, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { largestFontScale } from '../base/Text';
import { t, useLanguage } from '../texts';
import { familyOf, useTheme } from '../theme';
import { useTimer } from '../useTimer';

export interface ISearchBarProps {
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  placeholderText?: string;
  iconColor?: string;
  /** The glass stands behind the field, unless "left". */
  iconPosition?: 'left' | 'right';
  /** Called once, a second after the last letter. Not while there is `onSubmitEditing`: such a bar waits for Enter. */
  onSearchChange?: (text: string) => void;
  onSubmitEditing?: (text: string) => void;
  onBlur?: () => void;
  onFocus?: () => void;
}

const waitMs = 1000;

export function SearchBar({
  containerStyle,
  inputStyle,
  placeholderText,
  iconColor,
  iconPosition,
  onSearchChange,
  onSubmitEditing,
  onBlur,
  onFocus,
}: ISearchBarProps) {
  const { Colors, Fonts, Space, Text } = useTheme();
  useLanguage();
  const pause = useTimer();
  const handleSearch = (text: string) => {
    if (!onSubmitEditing) pause.start(() => onSearchChange?.(text), waitMs);
  };

  const glass = <Icon outline="magnify" size={24} color={iconColor ?? Colors.SecondaryColor} />;
  const isLeft = iconPosition === 'left';
  const placeholder = placeholderText ?? t('menu_search');
  return (
    <View
      style={[
        styles.frame,
        {
          borderColor: Colors.GrayBackground,
          backgroundColor: Colors.DefaultBackground,
          paddingHorizontal: Space.MidSmall,
          paddingVertical: Platform.OS === 'android' ? 0 : Space.Min,
        },
        containerStyle,
      ]}
    >
      {isLeft && glass}
      <TextInput
        accessibilityLabel={placeholder}
        enterKeyHint="search"
        autoCorrect={false}
        maxFontSizeMultiplier={largestFontScale}
        placeholder={placeholder}
        placeholderTextColor={Colors.SoftGray}
        onChangeText={handleSearch}
        onSubmitEditing={(event) => onSubmitEditing?.(event.nativeEvent.text)}
        onBlur={onBlur}
        onFocus={onFocus}
        style={[
          styles.input,
          { color: Colors.PrimaryDarkColor, fontSize: Text.TextFieldSize, paddingLeft: isLeft ? 10 : 0 },
          familyOf(Fonts.Default, '400'),
          inputStyle,
        ]}
      />
      {!isLeft && glass}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: 4 },
  input: { flex: 1, minWidth: 0, minHeight: 40, outlineWidth: 0 },
});
