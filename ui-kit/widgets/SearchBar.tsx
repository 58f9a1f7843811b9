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

export function SearchGlass({ color = 'SecondaryColor' }: { color?: string }) {
  return <Icon outline="magnify" size={24} color={color} />;
}
