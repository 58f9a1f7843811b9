import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { Input } from '../base/Input';
import { t, useLanguage } from '../texts';
import { useTimer } from '../useTimer';

export interface ISearchBarProps {
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  placeholderText?: string;
  iconColor?: string;
  /** The glass stands behind the field, unless "left". */
  iconPosition?: 'left' | 'right';
  /**
   * Called once, a second after the last letter, without the blank that phones leave behind it. Not while there is
   * `onSubmitEditing`: such a bar waits for Enter.
   */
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
  useLanguage();
  const pause = useTimer();
  const handleSearch = (text: string) => {
    if (!onSubmitEditing) pause.start(() => onSearchChange?.(text.trim()), waitMs);
  };

  const glass = <SearchGlass color={iconColor} />;
  const isLeft = iconPosition === 'left';
  return (
    <Input
      placeholder={placeholderText ?? t('menu_search')}
      enterKeyHint="search"
      autoCorrect={false}
      before={isLeft && glass}
      after={!isLeft && glass}
      onChangeText={handleSearch}
      onSubmitEditing={(event) => onSubmitEditing?.(event.nativeEvent.text.trim())}
      onBlur={onBlur}
      onFocus={onFocus}
      frameStyle={containerStyle}
      style={inputStyle}
    />
  );
}

/** Marks a field as one that searches. */
export function SearchGlass({ color = 'SecondaryColor' }: { color?: string }) {
  return <Icon outline="magnify" size={24} color={color} />;
}
