import { useState } from 'react';
import { View } from 'react-native';
import { ConsentRow } from './components/ConsentRow';
import { Illustration, illustrationNames } from './components/Illustration';
import { NewPasswordFields } from './components/NewPasswordFields';
import { isNewPassword, withoutSpaces } from './components/passwordRules';
import { PhoneInput } from './components/PhoneInput';
import { logoNames, TenantLogo } from '#/ui-kit/pictures/TenantLogo';
import { useNewPassword } from '#/ui-kit/widgets/useValidatedField';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';

const wrapped = { flexDirection: 'row', flexWrap: 'wrap', gap: 16, justifyContent: 'center' } as const;

function NewPassword() {
  const newPassword = useNewPassword(isNewPassword);
  return (
    <NewPasswordFields
      {...newPassword}
      placeholders={['login_fields_new_password', 'login_fields_new_password_confirm']}
      clean={withoutSpaces}
      showsErrors
      showsStrength
    />
  );
}

function PhoneAndConsent() {
  const [phone, setPhone] = useState('');
  const [isGiven, setGiven] = useState(false);
  return (
    <View style={{ gap: 12 }}>
      <PhoneInput digits={phone} onChangeDigits={setPhone} />
      <ConsentRow isGiven={isGiven} onChange={setGiven} onRead={() => setGiven(true)} />
    </View>
  );
}

export const signInEntries: GalleryEntry[] = [
  {
    title: 'Logos',
    render: () => (
      <View style={wrapped}>
        {logoNames.map((name) => (
          <TenantLogo key={name} name={name} width={150} />
        ))}
      </View>
    ),
  },
  {
    title: 'Illustrations',
    render: () => (
      <View style={wrapped}>
        {illustrationNames.map((name) => (
          <Illustration key={name} name={name} width={150} height={125} />
        ))}
      </View>
    ),
  },
  { title: 'New password', render: NewPassword },
  { title: 'Phone and consent', render: PhoneAndConsent },
];
