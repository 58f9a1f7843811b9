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
import { SearchGlass } from './SearchBar';
import { Announce } from './Announce';
import { useEndReached } from './useEndReached';

export interface IAutocompleteInputProps<Item> {
  /** What is offered; narrowing it to the text is the caller's work. */
  items: readonly Item[];
  keyExtractor: (item: Item) => string | number;
  titleOf: (item: Item) => string;
  /** Draws a row's content in place of its title. */
  renderItem?: (info: { item: Item }) => ReactNode;
  /** What a press on a row is called in the log, and what the log says of it besides. */
  rowEventName?: string;
  rowEventParams?: (item: Item) => object;
  text: string;
  onChangeText: (text: string) => void;
  /** Gets the text once nobody has typed for a moment, for searches that the server makes. */
  onSearch?: (text: string) => void;
  onEndReached?: () => void;
  onItemSelected: (item: Item) => void;
  onClear?: () => void;
  /** Names the field for tests. */
  label?: string;
  placeholder?: string;
  /** In the list's place when there is nothing to offer. */
  emptyText?: string;
  icon?: ReactNode;
  isInvalid?: InputProps['isInvalid'];
  /** For who wants to lead somebody there. */
  field?: RefObject<TextInputInstance | null>;
}

const pauseMs = 600;
/** A firm with hundreds of shops would otherwise draw them all at each letter. */
const rowsAtOnce = 30;
// In a browser the tabulator would otherwise walk through the list and its rows before the next field.
const reachedByArrows = Platform.select({ web: { tabIndex: -1 } as const, default: {} });

/** A text field whose suggestions open under it, over what follows. On Android they move that down. */
export function AutocompleteInput<Item>(props: IAutocompleteInputProps<Item>) {
  const { items, keyExtractor, titleOf, text, onChangeText, onItemSelected, onClear, onSearch } = props;
  const { Colors, Elevation } = useTheme();
  useLanguage();
  const [isOpen, setOpen] = useState(false);
  const own = useRef<TextInputInstance>(null);
  const field = props.field ?? own;
  const pause = useTimer();
  const [reach, setReach] = useState(rowsAtOnce);
  const rows = items.slice(0, reach);
  const goOn = () => (rows.length < items.length ? setReach(reach + rowsAtOnce) : props.onEndReached?.());
  const handleScroll = useEndReached(rows.length, goOn, 0.5);

  const select = (item: Item) => {
    // The row goes, and a finger needs no keyboard any more.
    if (isFocusVisible()) field.current?.focus();
    else field.current?.blur();
    setOpen(false);
    onItemSelected(item);
  };
  const clear = () => {
    // The button goes with the text, and a browser's focus must not go with it.
    if (Platform.OS === 'web') field.current?.focus();
    setOpen(false);
    // What was typed a moment ago is not searched for any more.
    pause.stop();
    onClear?.();
  };
  const type = (typed: string) => {
    setOpen(true);
    onChangeText(typed);
    if (onSearch) pause.start(() => onSearch(typed.trim()), pauseMs);
  };

  // The row that somebody has gone to by keyboard may go: with the whole list, or because an answer brings others.
  const list = useRef<ViewInstance>(null);
  const isInList = useRef(false);
  useLayoutEffect(() => {
    if (!isInList.current || hasFocus(list.current)) return;
    isInList.current = false;
    field.current?.focus();
    // The focus opens the list.
    setOpen(isOpen);
  }, [field, isOpen, items]);

  const close = () => setOpen(false);
  const around = useOutsidePress(isOpen, close);
  useBackPress(isOpen, close);
  // Also of a field that has the keyboard already.
  const press = Platform.select({ web: { onClick: () => setOpen(true) }, default: { onPress: () => setOpen(true) } });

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
      {...reachedByArrows}
      onPress={() => select(item)}
      style={styles.item}
    >
      {props.renderItem?.({ item }) ?? <Text>{titleOf(item)}</Text>}
    </Touchable>
  );
  return (
    <View {...around} style={styles.place}>
      <Input
        ref={field}
        testID={props.label}
        role="combobox"
        aria-expanded={isOpen}
        value={text}
        onChangeText={type}
        onFocus={() => setOpen(true)}
        {...press}
        onSubmitEditing={close}
        placeholder={props.placeholder}
        autoCorrect={false}
        autoCapitalize="none"
        before={props.icon}
        isInvalid={props.isInvalid}
        after={clearButton || <SearchGlass />}
      />
      {isOpen && (
        <View
          ref={list}
          role="menu"
          onFocus={() => (isInList.current = isFocusVisible())}
          onBlur={() => (isInList.current = false)}
          style={[styles.list, styles.over, Elevation.Level4, { backgroundColor: Colors.DefaultBackground }]}
        >
          <ScrollView
            keyboardShouldPersistTaps="handled"
            nestedScrollEnabled
            scrollEventThrottle={16}
            onScroll={handleScroll}
            {...reachedByArrows}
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
  place: { zIndex: 10 },
  list: { maxHeight: 200, marginTop: 4, borderRadius: 8 },
  // Of what hangs out of its place Android tells no finger, and nobody could scroll it.
  over: Platform.select<ViewStyle>({ android: {}, default: { position: 'absolute', top: '100%', left: 0, right: 0 } }),
  item: { minHeight: 44, paddingHorizontal: 16, paddingVertical: 12 },
});
