import { useState } from 'react';
import { Pressable } from 'react-native';

import { Text } from '#/ui/components/Text';
import { WheelSheet } from '#/ui/pickers/WheelSheet';

import { chosenLabel, pickerItemsOf, type SelectInputProps } from './selectItems';
import { SelectRow } from './SelectRow';

/** A labelled row that opens a wheel picker, which keeps its position between openings. */
export function SelectInput<Item extends object>(props: SelectInputProps<Item>) {
  const {
    name,
    placeholder = '',
    value = '',
    onChange,
    isLoading,
    isLastItem,
    hideBorders,
    error,
  } = props;
  const [isOpen, setOpen] = useState(false);
  const [turnedTo, setTurnedTo] = useState<string>();
  if (isLoading) return <Text>...</Text>;
  // Initialise the wheel only after loading, because `value` may still change until then.
  if (turnedTo === undefined) setTurnedTo(value);

  const choices = pickerItemsOf(props);
  // A wheel always shows some item, so fall back to the first one if the key is not in the list.
  const wheelKey = choices.some((choice) => choice.key === turnedTo) ? turnedTo : choices[0]?.key;
  return (
    <>
      <Pressable role="button" onPress={() => setOpen(true)}>
        <SelectRow
          name={name}
          label={chosenLabel(choices, value)}
          placeholder={placeholder}
          hasValue={value !== ''}
          isLastItem={isLastItem}
          hideBorders={hideBorders}
          error={error}
        />
      </Pressable>
      <WheelSheet
        isVisible={isOpen}
        title={placeholder}
        items={choices}
        selectedKey={wheelKey}
        onTurn={setTurnedTo}
        onSelect={() => {
          setOpen(false);
          if (wheelKey !== undefined) onChange(wheelKey);
        }}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
