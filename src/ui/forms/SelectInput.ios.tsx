import { useState } from 'react';
import { Pressable } from 'react-native';

import { Text } from '#/ui/components/Text';
import { WheelSheet } from '#/ui/pickers/WheelSheet';

import { chosenLabel, pickerItemsOf, type SelectInputProps } from './selectItems';
import { SelectRow } from './SelectRow';

/** A labelled row that picks one value on a wheel, which stays where the user left it. */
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
  // The wheel starts at the first value shown, not at what stood there during the loading.
  if (turnedTo === undefined) setTurnedTo(value);

  const choices = pickerItemsOf(props);
  // A wheel always stands on an item: on the first one while there is nothing else to stand on.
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
