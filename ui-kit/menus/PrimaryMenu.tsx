/*
 * Draws a box with the chosen item and hands the same box to `DropDown` as the anchor of the list.
 * Props and load status decide which form the box takes: nothing, a retry button, a search field
 * or a touchable caption. A press on a `MenuRow` runs `select`, which closes the list and reports
 * the item. The selection itself isn't kept here: the highlight moves when the caller passes a new
 * `activeItemValue`.
 */
import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextStyle,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { maxFontScale } from '#/platform/screen';
import { Icon } from '../base/Icon';
import { Skeleton } from '../base/Skeleton';
import { readableColorOf, Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { useLoadStatus } from '../loadStatus';
import { t, useLanguage } from '../texts';
import { familyOf, lineHeightOf, useTheme } from '../theme';
import { RetryButton } from '../values/AsyncValue';
import { DropDown } from './DropDown';
import { MenuEntry } from './MenuEntry';
import { activeItem, isSameValue, type SelectorProps, titleOf, valueOf } from './selectorItems';

export interface IPrimaryMenuProps<Item extends object = object> extends SelectorProps<Item> {
  /** Shows the menu even if there is at most one item. */
  showSingleItem?: boolean;
  /**
   * Lets the box open with no or one item. It doesn't make such a menu visible, which takes
   * `showSingleItem`.
   */
  clickSingleItem?: boolean;
  /** Replaces the caption with a search field if there are more than ten items, or with `forceSearch`. */
  showSearch?: boolean;
  forceSearch?: boolean;
  /** The caller filters the items. */
  onSearchSubmit?: (text: string) => void;
  placeholderText?: string;
  /** The title that the screen shows above the menu. Screen readers say it before the chosen item. */
  spokenTitle?: string;
  renderItem?: (item: Item) => ReactNode;
  /** Marks the menu if the user has to choose something. */
  isInvalid?: boolean;
  /** To focus the menu when a form can't be sent. */
  field?: RefObject<ViewInstance | null>;
  /** Rendered before the caption. */
  children?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  menuContainerStyle?: StyleProp<ViewStyle>;
  menuWidth?: number;
  /**
   * Fixes the height of the list, beyond its usual maximum too, but not while it shows the loading
   * text.
   */
  menuHeight?: number;
  chevronColor?: string;
  textStyle?: StyleProp<ViewStyle>;
  activeTextStyle?: StyleProp<ViewStyle>;
  activeStyle?: StyleProp<TextStyle>;
  inActiveStyle?: StyleProp<TextStyle>;
}

const searchableCount = 10;

/** A box with the chosen item, which opens a list of all items below it. */
export function PrimaryMenu<Item extends object>(props: IPrimaryMenuProps<Item>) {
  const { items, titleMember, activeItemValue, onItemSelected } = props;
  const { Colors, Text: Sizes } = useTheme();
  useLanguage();
  const ownBox = useRef<ViewInstance>(null);
  // One ref does both jobs, anchor of the list and focus target of a form, so a caller's `field`
  // replaces the own ref.
  const box = props.field ?? ownBox;
  const count = items?.length ?? 0;
  const { isLoading, retry } = useLoadStatus();
  const [isOpen, setOpen] = useState(false);

  const chosen = activeItem(props);
  const [search, setSearch] = useState(() => titleOf(chosen, titleMember));
  useEffect(() => {
    if (activeItemValue) setSearch(titleOf(chosen, titleMember));
    // Only a new selection sets the text. New items, such as search results, must not overwrite what the user types.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [activeItemValue]);

  // Opens on a press even while the items are loading.
  const isAwaitingItems = isLoading && !count;
  // While the first items load, a press opens the list with its loading text. After that it takes
  // two items or `clickSingleItem`. With one item and only `showSingleItem`, the box is a plain
  // caption.
  const canOpen = isAwaitingItems || !!props.clickSingleItem || count > 1;
  // Closes a list that was opened during loading if the items turn out to be too few. Setting the
  // state while rendering makes React render again at once, before a list with a single entry
  // could show.
  if (isOpen && !canOpen) setOpen(false);

  // Unset items get past this check, so the box stays for the loading and failed states; an empty
  // array doesn't. The return has to come after the last hook of the component.
  if (items && count <= 1 && !props.showSingleItem) return null;
  const open = () => canOpen && setOpen(true);
  const placeholder = props.placeholderText ?? t('menu_select');
  const caption = titleOf(chosen, titleMember) || placeholder;
  const spokenCaption = chosen && props.spokenTitle ? `${props.spokenTitle}: ${caption}` : caption;
  // Eleven items turn the caption into a field, ten don't. `forceSearch` lifts the limit, but has
  // no effect without `showSearch`.
  const isSearched = props.showSearch && (count > searchableCount || props.forceSearch);

  // Sets the text here too, because the effect above runs only when `activeItemValue` changes. If
  // the user types something and then picks the item that was already chosen, the value stays the
  // same, and the typed text would remain.
  const select = (item: Item) => {
    setOpen(false);
    setSearch(titleOf(item, titleMember));
    onItemSelected?.(item);
  };
  // Opens without asking `canOpen`; if there is nothing to open, the check during rendering closes
  // the list again.
  const submitSearch = () => {
    setOpen(true);
    props.onSearchSubmit?.(search);
  };

  const chevron = canOpen && !isAwaitingItems && (
    <Icon name="chevron-down" size={Sizes.HeaderSize} color={props.chevronColor ?? Colors.SoftGray} />
  );
  // The two digits appended to `SoftGray` are its opacity (5A is 90 of 255, about 35 %), which
  // needs a color in the form #RRGGBB.
  const boxStyle = [
    styles.box,
    {
      backgroundColor: Colors.DefaultBackground,
      borderColor: props.isInvalid ? Colors.ErrorColor : `${Colors.SoftGray}5A`,
    },
    props.containerStyle,
  ];
  // The retry button takes the place of the menu only if `items` is unset. Items that are already
  // there stay usable after a failed request.
  if (!items && !isLoading && retry) {
    return (
      <View style={[boxStyle, styles.failed]}>
        <RetryButton onRetry={retry} />
      </View>
    );
  }
  return (
    <>
      {isSearched ? (
        <View ref={box} collapsable={false} style={boxStyle}>
          {props.children}
          <SearchField value={search} onChangeText={setSearch} placeholder={placeholder} onSubmit={submitSearch} />
          <Touchable aria-label={t('menu_select')} aria-expanded={isOpen} hitSlop={14} onPress={open}>
            {chevron}
          </Touchable>
        </View>
      ) : (
        <Touchable
          ref={box}
          aria-label={props.isInvalid ? `${spokenCaption}, ${t('field_wrong')}` : spokenCaption}
          aria-expanded={canOpen ? isOpen : undefined}
          role={canOpen ? 'button' : 'none'}
          activeOpacity={canOpen ? 0.6 : 1}
          disabled={!canOpen}
          onPress={open}
          style={boxStyle}
        >
          {props.children}
          {!chosen && isLoading ? (
            <View style={styles.caption}>
              <Skeleton width="50%" />
            </View>
          ) : (
            <Text
              size="TextFieldSize"
              weight="700"
              color="PrimaryDarkColor"
              numberOfLines={1}
              style={[styles.caption, props.inputStyle]}
            >
              {caption}
            </Text>
          )}
          {chevron}
        </Touchable>
      )}
      <DropDown
        title={placeholder}
        isField
        isLoading={isAwaitingItems}
        isOpen={isOpen}
        anchor={box}
        onClose={() => setOpen(false)}
        style={[
          props.menuContainerStyle,
          !!props.menuWidth && { width: props.menuWidth },
          !!props.menuHeight && !isAwaitingItems && { height: props.menuHeight, maxHeight: props.menuHeight },
        ]}
      >
        <ScrollView keyboardShouldPersistTaps="handled">
          {items?.map((item, index) => (
            <MenuRow
              key={`${String(valueOf(item, props.valueMember))}_${index}`}
              menu={props}
              item={item}
              onPress={() => select(item)}
            />
          ))}
        </ScrollView>
      </DropDown>
    </>
  );
}

interface SearchFieldProps {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  onSubmit: () => void;
}

/**
 * `value` and `onChangeText` reach the input through `field`, so the text lives in the menu, where
 * `select` can overwrite it.
 */
function SearchField({ placeholder, onSubmit, ...field }: SearchFieldProps) {
  const theme = useTheme();
  const { Colors, Fonts, Text: Sizes } = theme;
  return (
    <TextInput
      {...field}
      accessibilityLabel={placeholder}
      placeholder={placeholder}
      placeholderTextColor={readableColorOf(theme, 'SecondaryTextColor')}
      autoCorrect={false}
      enterKeyHint="search"
      maxFontSizeMultiplier={maxFontScale}
      onSubmitEditing={onSubmit}
      style={[
        styles.search,
        {
          color: Colors.PrimaryDarkColor,
          fontSize: Sizes.TextFieldSize,
          lineHeight: lineHeightOf(Fonts.Default, Sizes.TextFieldSize),
        },
        familyOf(Fonts.Default, '600'),
      ]}
    />
  );
}

interface MenuRowProps<Item extends object> {
  menu: IPrimaryMenuProps<Item>;
  item: Item;
  onPress: () => void;
}

/**
 * `renderItem` replaces the title, but a result of null or undefined falls back to it. The entry
 * around it stays the same, so press, role and checked state work for custom content as well.
 */
function MenuRow<Item extends object>({ menu, item, onPress }: MenuRowProps<Item>) {
  const value = valueOf(item, menu.valueMember);
  const isActive = isSameValue(value, menu.activeItemValue);
  return (
    <MenuEntry
      eventName={`primary_menu_${String(value)}`}
      isChosen={isActive}
      onPress={onPress}
      style={[menu.textStyle, isActive && menu.activeTextStyle]}
    >
      {menu.renderItem?.(item) ?? (
        <Text
          size="TextSize"
          weight={isActive ? '700' : '400'}
          style={isActive ? menu.activeStyle : menu.inActiveStyle}
        >
          {titleOf(item, menu.titleMember)}
        </Text>
      )}
    </MenuEntry>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 50,
    margin: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 6,
  },
  failed: { justifyContent: 'center' },
  caption: { flex: 1 },
  search: { flex: 1, minWidth: 0, minHeight: 44, outlineWidth: 0 },
});
