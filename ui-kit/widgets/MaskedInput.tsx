import { Input, type InputProps } from '../base/Input';
import { applyMask } from './applyMask';
import { phoneDigits } from './phoneNumber';
import { useCaret } from './useCaret';

export interface MaskedInputProps extends InputProps {
  /** Each 0 stands for a digit; the field writes all other signs by itself. */
  mask: string;
  /** The mask is that of a mobile number, which people also write with a code in front. */
  isPhone?: boolean;
}

/** A field for numbers that are written in groups, such as those of phones and cards. */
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
