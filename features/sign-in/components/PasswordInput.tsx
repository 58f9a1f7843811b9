import { useState } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { Icon } from '#/ui-kit/base/Icon';
import { Input, type InputProps } from '#/ui-kit/base/Input';
import { Touchable } from '#/ui-kit/base/Touchable';
import { t } from '#/ui-kit/texts';

/** Keeps the keyboard from changing the text. */
export const noAutocorrect = {
  autoCapitalize: 'none',
  autoCorrect: false,
  spellCheck: false,
  // With any other type, iOS suggests a strong password of its own.
  textContentType: 'oneTimeCode',
} as const;

/** A password field with a button that shows the text. */
export function PasswordInput({ autoComplete, ...rest }: InputProps) {
  const [isHidden, setHidden] = useState(true);
  return (
    <Input
      {...noAutocorrect}
      autoComplete={Platform.OS === 'web' ? autoComplete : undefined}
      secureTextEntry={isHidden}
      after={
        <Touchable
          aria-label={t('button_password')}
          labelSuffix={rest.placeholderKey && t(rest.placeholderKey)}
          role="switch"
          aria-checked={!isHidden}
          onPress={() => setHidden(!isHidden)}
          style={styles.eye}
        >
          <Icon outline="eye" size={24} color={isHidden ? '#00000050' : '#000'} />
        </Touchable>
      }
      {...rest}
    />
  );
}

const styles = StyleSheet.create({
  // As high as the field with its border. The negative margin keeps the field from growing.
  eye: {
    width: 50,
    height: 50,
    marginVertical: -1,
    marginLeft: -8,
    marginRight: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
