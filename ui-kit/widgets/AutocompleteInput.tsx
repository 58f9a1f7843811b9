import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '../base/Icon';
import { Input } from '../base/Input';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { useTheme } from '../theme';

export interface IAutocompleteInputProps<Item> {
  /** What is offered; narrowing it to the text is the caller's work. */
  items: readonly Item[];
  keyOf: (item: Item) => string | number;
  titleOf: (item: Item) => string;
  text: string;
  onChangeText: (text: string) => void;
  onItemSelected: (item: Item) => void;
  onClear?: () => void;
  placeholder?: string;
  /** In the list's place when there is nothing to offer. */
  emptyText?: string;
  icon?: ReactNode;
}

/** A text field whose suggestions open under it, over what follows. */
export function AutocompleteInput<Item>(props: IAutocompleteInputProps<Item>) {
  const { items, keyOf, titleOf, text, onChangeText, onItemSelected, onClear, placeholder, emptyText, icon } = props;
  const { Colors, Elevation } = useTheme();
  const [isOpen, setOpen] = useState(false);

  const select = (item: Item) => {
    setOpen(false);
    onItemSelected(item);
  };
  const clear = () => {
    setOpen(true);
    onClear?.();
  };
  const type = (typed: string) => {
    setOpen(true);
    onChangeText(typed);
  };

  const clearButton = !!text && !!onClear && (
    <Touchable label="autocomplete_clear" hitSlop={10} onPress={clear}>
      <Icon outline="close" size={18} color="SoftGray" />
    </Touchable>
  );
  return (
    <View style={styles.place}>
      <Input
        value={text}
        onChangeText={type}
        onFocus={() => setOpen(true)}
        placeholder={placeholder}
        autoCorrect={false}
        autoCapitalize="none"
        before={icon}
        after={clearButton}
      />
      {isOpen && (
        <View style={[styles.list, Elevation.Level4, { backgroundColor: Colors.DefaultBackground }]}>
          <ScrollView keyboardShouldPersistTaps="handled" nestedScrollEnabled>
            {items.length === 0 && (
              <Text color="SecondaryTextColor" style={styles.item}>
                {emptyText}
              </Text>
            )}
            {items.map((item) => (
              <Touchable
                key={keyOf(item)}
                label={`autocomplete_${keyOf(item)}`}
                role="menuitem"
                onPress={() => select(item)}
                style={styles.item}
              >
                <Text>{titleOf(item)}</Text>
              </Touchable>
            ))}
          </ScrollView>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { zIndex: 10 },
  list: { position: 'absolute', top: '100%', left: 0, right: 0, maxHeight: 200, marginTop: 4, borderRadius: 8 },
  item: { minHeight: 44, paddingHorizontal: 16, paddingVertical: 12 },
});
