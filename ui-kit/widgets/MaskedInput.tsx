import { Input, type InputProps } from '../base/Input';
import { applyMask } from './applyMask';
import { phoneDigits } from './phoneNumber';
import { useCaret } from './useCaret';

export interface MaskedInputProps extends InputProps {
  /** Each 0 stands for a digit. The field inserts all other characters by itself. */
  mask: string;
  /** Removes the country code or the 0 that users may enter before a mobile number. */
  isPhone?: boolean;
}

/** A text field that groups digits while the user types, as in phone or card numbers. */
export function MaskedInput({ mask, isPhone, value, onChangeText, ...rest }: MaskedInputProps) {
  const number = applyMask(mask, value ?? '');
  const keepCaret = useCaret(number);
  return (
    <Input
      inputMode="tel"
      {...rest}
      value={number}
      onChange={keepCaret}
      onChangeText={(text) => onChangeText?.(applyMask(mask, isPhone ? phoneDigits(text) : text))}
    />
  );
}
