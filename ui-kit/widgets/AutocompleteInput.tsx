import { type ReactNode, type RefObject, useLayoutEffect, useRef, useState } from 'react';
import {
  Platform,
  ScrollView,
  StyleSheet,
  type TextInputInstance,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { hasFocus, isFocusVisible } from '#/platform/focus';
import { Icon } from '../base/Icon';
import { Input, type InputProps } from '../base/Input';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { t, useLanguage } from '../texts';
import { useTheme } from '../theme';
import { useBackPress } from '../useBackPress';
import { useOutsidePress } from '../useOutsidePress';
import { useTimer } from '../useTimer';
import { SearchIcon } from './SearchBar';
import { Announce } from './Announce';
import { useEndReached } from './useEndReached';

export interface IAutocompleteInputProps<Item> {
  /** The suggestions. The caller filters them by `text`. */
  items: readonly Item[];
  keyExtractor: (item: Item) => string | number;
  titleOf: (item: Item) => string;
  /** Replaces the title in a row. */
  renderItem?: (info: { item: Item }) => ReactNode;
  /** Name the press on a row for analytics. */
  rowEventName?: string;
  rowEventParams?: (item: Item) => object;
  text: string;
  onChangeText: (text: string) => void;
  /** Called when the user pauses typing, to search on the server. */
  onSearch?: (text: string) => void;
  onEndReached?: () => void;
  onItemSelected: (item: Item) => void;
  onClear?: () => void;
  /** Names the field for tests. */
  label?: string;
  placeholder?: string;
  /** Shown in place of an empty list. */
  emptyText?: string;
  icon?: ReactNode;
  isInvalid?: InputProps['isInvalid'];
  /** To focus the field when a form can't be sent. */
  field?: RefObject<TextInputInstance | null>;
}

const searchDelayMs = 600;
/** Otherwise, each letter could render hundreds of rows, such as the shops of a large tenant. */
const rowsPerStep = 30;
// In browsers, the Tab key goes to the next field. Arrow keys reach the suggestions.
const notInTabOrder = Platform.select({ web: { tabIndex: -1 } as const, default: {} });

/** A text field with suggestions below it. They cover what follows, or push it down on Android. */
export function AutocompleteInput<Item>(props: IAutocompleteInputProps<Item>) {
  const { items, keyExtractor, titleOf, text, onChangeText, onItemSelected, onClear, onSearch } = props;
  const { Colors, Elevation } = useTheme();
  useLanguage();
  const [isOpen, setOpen] = useState(false);
  const ownField = useRef<TextInputInstance>(null);
  const field = props.field ?? ownField;
  const searchTimer = useTimer();
  const [visibleCount, setVisibleCount] = useState(rowsPerStep);
  const rows = items.slice(0, visibleCount);
  const showMore = () => {
    setVisibleCount(rows.length + rowsPerStep);
    if (rows.length === items.length) props.onEndReached?.();
  };
  const handleScroll = useEndReached(rows.length, showMore, 0.5);

  const select = (item: Item) => {
    // Keyboard users go on in the field. After a touch, the on-screen keyboard closes.
    if (isFocusVisible()) field.current?.focus();
    else field.current?.blur();
    setOpen(false);
    onItemSelected(item);
  };
  const clear = () => {
    // The button disappears with the text. In browsers, the focus would be lost.
    if (Platform.OS === 'web') field.current?.focus();
    setOpen(false);
    // Cancels the search for the last text.
    searchTimer.stop();
    onClear?.();
  };
  const type = (typed: string) => {
    setOpen(true);
    onChangeText(typed);
    if (onSearch) searchTimer.start(() => onSearch(typed.trim()), searchDelayMs);
  };

  // Returns the focus to the field if the focused row disappears, with the list or because of new suggestions.
  const list = useRef<ViewInstance>(null);
  const isInList = useRef(false);
  useLayoutEffect(() => {
    if (!isInList.current || hasFocus(list.current)) return;
    isInList.current = false;
    field.current?.focus();
    // Focusing the field has opened the list.
    setOpen(isOpen);
  }, [field, isOpen, items]);

  const close = () => setOpen(false);
  const outsidePressProps = useOutsidePress(isOpen, close);
  useBackPress(isOpen, close);
  // Opens the list even if the field has the focus already.
  const openOnPress = Platform.select({
    web: { onClick: () => setOpen(true) },
    default: { onPress: () => setOpen(true) },
  });

  const clearButton = !!text && !!onClear && (
    <Touchable aria-label={t('clear')} labelSuffix={props.placeholder} hitSlop={10} onPress={clear}>
      <Icon outline="close" size={18} color="SoftGray" />
    </Touchable>
  );
  const renderRow = (item: Item) => (
    <Touchable
      key={keyExtractor(item)}
      eventName={props.rowEventName ?? `autocomplete_${keyExtractor(item)}`}
      eventParams={props.rowEventParams?.(item)}
      role="menuitem"
      {...notInTabOrder}
      onPress={() => select(item)}
      style={styles.item}
    >
      {props.renderItem?.({ item }) ?? <Text>{titleOf(item)}</Text>}
    </Touchable>
  );
  return (
    <View {...outsidePressProps} style={styles.container}>
      <Input
        ref={field}
        testID={props.label}
        role="combobox"
        aria-expanded={isOpen}
        value={text}
        onChangeText={type}
        onFocus={() => setOpen(true)}
        {...openOnPress}
        onSubmitEditing={close}
        placeholder={props.placeholder}
        autoCorrect={false}
        autoCapitalize="none"
        before={props.icon}
        isInvalid={props.isInvalid}
        after={clearButton || <SearchIcon />}
      />
      {isOpen && (
        <View
          ref={list}
          role="menu"
          onFocus={() => (isInList.current = isFocusVisible())}
          onBlur={() => (isInList.current = false)}
          style={[styles.list, styles.floating, Elevation.Level4, { backgroundColor: Colors.DefaultBackground }]}
        >
          <ScrollView
            keyboardShouldPersistTaps="handled"
            nestedScrollEnabled
            scrollEventThrottle={16}
            onScroll={handleScroll}
            {...notInTabOrder}
          >
            {items.length === 0 && (
              <>
                <Text color="SecondaryTextColor" style={styles.item}>
                  {props.emptyText}
                </Text>
                <Announce>{props.emptyText}</Announce>
              </>
            )}
            {rows.map(renderRow)}
          </ScrollView>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { zIndex: 10 },
  list: { maxHeight: 200, marginTop: 4, borderRadius: 8 },
  // Android ignores touches outside of the parent's bounds, so nobody could scroll the list there.
  floating: Platform.select<ViewStyle>({
    android: {},
    default: { position: 'absolute', top: '100%', left: 0, right: 0 },
  }),
  item: { minHeight: 44, paddingHorizontal: 16, paddingVertical: 12 },
});
