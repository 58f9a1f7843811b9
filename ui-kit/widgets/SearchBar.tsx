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
  /** Where the magnifying glass is: on the right by default. */
  iconPosition?: 'left' | 'right';
  /**
   * Called a second after the last change, without the space that phones add after a word. Ignored if there is an
   * `onSubmitEditing`: the search then starts with Enter.
   */
  onSearchChange?: (text: string) => void;
  onSubmitEditing?: (text: string) => void;
  onBlur?: () => void;
  onFocus?: () => void;
}

const searchDelayMs = 1000;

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
  const searchTimer = useTimer();
  const handleSearch = (text: string) => {
    if (!onSubmitEditing) searchTimer.start(() => onSearchChange?.(text.trim()), searchDelayMs);
  };

  const icon = <SearchIcon color={iconColor} />;
  const isLeft = iconPosition === 'left';
  return (
    <Input
      placeholder={placeholderText ?? t('menu_search')}
      enterKeyHint="search"
      autoCorrect={false}
      before={isLeft && icon}
      after={!isLeft && icon}
      onChangeText={handleSearch}
      onSubmitEditing={(event) => onSubmitEditing?.(event.nativeEvent.text.trim())}
      onBlur={onBlur}
      onFocus={onFocus}
      frameStyle={containerStyle}
      style={inputStyle}
    />
  );
}

export function SearchIcon({ color = 'SecondaryColor' }: { color?: string }) {
  return <Icon outline="magnify" size={24} color={color} />;
}
