/*
 * Draws a labelled row and lays a transparent native picker over it, so a press on the row lands
 * on the picker. The shared helpers turn the items into keys and labels, the row shows the label
 * of the current value, and the picker reports a new key through `onChange`. Nothing chosen is
 * stored here: the parent must pass the new key back as `value`.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { Picker } from '#/platform/picker';
import { Text } from '#/ui/components/Text';

import { chosenLabel, pickerItemsOf, type SelectInputProps } from './selectItems';
import { SelectRow } from './SelectRow';

/** A labelled row for picking one value. An invisible native picker on top handles the press. */
export function SelectInput<Item extends object>(props: SelectInputProps<Item>) {
  const { name, placeholder, value = '', onChange, isLoading, isLastItem, error } = props;
  const [isFocused, setFocused] = useState(false);
  // This return must stay below the hook, since React needs the same hooks on every render.
  if (isLoading) return <Text>...</Text>;

  const choices = pickerItemsOf(props);
  // An empty `value` counts as known only when the list has an item with an empty key, such as the
  // one `showEmptyItem` adds.
  const isKnown = choices.some((choice) => choice.key === value);
  return (
    <SelectRow
      name={name}
      label={chosenLabel(choices, value)}
      placeholder={placeholder}
      hasValue={value !== ''}
      isLastItem={isLastItem}
      isFocused={isFocused}
      error={error}
    >
      <Picker
        mode="dialog"
        prompt={placeholder}
        accessibilityLabel={name}
        selectedValue={isKnown ? value : UNKNOWN}
        onValueChange={(key) => {
          // The placeholder entry is not a real choice, so its key must not reach the caller.
          if (key !== value && key !== UNKNOWN) onChange(key);
        }}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={styles.picker}
      >
        {/* Pickers report only changes, so this lets the first real item be chosen. */}
        {!isKnown && <Picker.Item value={UNKNOWN} label={placeholder ?? ''} enabled={false} />}
        {choices.map((choice) => (
          <Picker.Item key={choice.key} value={choice.key} label={choice.label} />
        ))}
      </Picker>
    </SelectRow>
  );
}

/**
 * Differs from the empty string, which is already the key of the empty item.
 */
const UNKNOWN = '\u0000';

const styles = StyleSheet.create({
  picker: {
    position: 'absolute',
    inset: 0,
    width: '100%',
    height: '100%',
    opacity: 0,
    cursor: 'pointer',
    fontSize: 16,
  },
});
