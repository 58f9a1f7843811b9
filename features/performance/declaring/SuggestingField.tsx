/*
 * Connects an autocomplete input to a value owned by the parent. Only the unfinished text is kept
 * here; a chosen option's name replaces it.
 */
import { useState } from 'react';
import { matchesSearch } from '#/data/core';
import { AutocompleteInput } from '#/ui-kit/widgets/AutocompleteInput';
import { t } from '#/ui-kit/texts';

interface Props {
  label?: string;
  placeholder: string;
  options: readonly { name: string; value: string }[];
  value: string;
  onChange: (value: string) => void;
}

/** Chooses one of a few options, which are filtered while the user types. */
export function SuggestingField({ label, placeholder, options, value, onChange }: Props) {
  const [typed, setTyped] = useState('');
  // Undefined if no option has this value, and the input then shows the typed text.
  const chosen = options.find((option) => option.value === value);
  return (
    <AutocompleteInput
      label={label}
      placeholder={placeholder}
      items={options.filter((option) => !typed || matchesSearch(option.name, typed))}
      keyExtractor={(option) => option.value}
      titleOf={(option) => option.name}
      text={chosen?.name ?? typed}
      onChangeText={(text) => {
        // Editing a chosen name gives up the choice: the parent gets an empty value, and the
        // edited text stays as the filter.
        setTyped(text);
        onChange('');
      }}
      onItemSelected={(option) => {
        // Without this, the old text would come back once the parent clears the value.
        setTyped('');
        onChange(option.value);
      }}
      onClear={() => {
        setTyped('');
        onChange('');
      }}
      emptyText={t('result_not_found')}
    />
  );
}
