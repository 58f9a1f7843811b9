/*
 * Signs a user in with a national id, a phone number and a code. requestCode stores both values,
 * asks the server for a code and reads its answer: a refusal ends in an alert, while a sent code
 * opens the second step and starts the countdown. signIn then takes the id and the number from the
 * store, so the code goes out with the values it was requested for. Unlike the e-mail sign-in,
 * this form asks for consent whatever the tenant.
 */
import { useState } from 'react';
import { myAuthAction, myAuthReducer } from '#/data/auth';
import { latinDigits } from '#/platform/latinDigits';
import { Input, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { reset } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { type SliceApi, createScreenStore, type StateOf } from '#/data/core';
import type { AlertOptions } from '#/ui-kit/dialog';
import { phoneLength } from '#/ui-kit/widgets/phoneNumber';
import { codeActions, type CodeFormProps, codeState } from './components/codeForm';
import { CodeSignIn } from './components/CodeSignIn';
import { expiryAfter } from './components/codeExpiry';
import { ConsentRow } from './components/ConsentRow';
import { noAutocorrect } from './components/PasswordInput';
import { PhoneInput } from './components/PhoneInput';
import { showPolicySheet } from './components/PolicySheet';
import { SubmitButton } from './components/SubmitButton';
import { useConsent } from './components/useConsent';
import { t, useLanguage } from '#/ui-kit/texts';
import { systemConst } from '#/shell/systemConst';
import { loadGuestToken, signInWithCode } from './oneTimeCode';
import { SignInScreen } from './SignInScreen';

/**
 * The username reducer is stored under the name tckn. That is why setUsername fills
 * currentInfo.tckn, and why there is no currentInfo.username on this screen.
 */
const { accessToken, activeIndex, otpTime, username: tckn, phoneNumber } = myAuthReducer;
const slices = { currentInfo: { accessToken, activeIndex, otpTime, tckn, phoneNumber } };
type State = StateOf<typeof slices>;

const validMinutes = 3;

const accountNotActive = `Sayın kullanıcımız, hesabınız sistemimizde henüz aktif değil.

•Hesabınızı aktif hale getirmek için bağlı bulunduğunuz kurumun teknik destek ekibi ile iletişime geçebilirsiniz.

Anlayışınız için teşekkür ederiz.`;

/**
 * Looked up with the error code as a string. A code without an entry gets the general
 * 'dialog_error_occurred' text in requestCode.
 */
const refusalAlerts: Record<string, AlertOptions> = {
  '': { text: 'dunmar_otp_fail' },
  '4040': { title: 'dialog_warning_2', text: { literal: accountNotActive }, icon: 'warning' },
  '4020': { title: 'dialog_warning_2', text: 'access_user_not_found', icon: 'warning' },
  '4050': { title: 'dialog_warning_2', text: 'message_not_send', icon: 'warning' },
};
/**
 * Arrives in ErrorCode like the refusals, yet means that the code was sent. It must be tested
 * before refusalAlerts is consulted.
 */
const codeSentErrorCode = '4030';

const loginStore = createScreenStore(slices);

/**
 * The capitalised parameter names become field names of the request through the shorthand below,
 * so renaming them would change what is sent.
 */
async function requestCode(api: SliceApi<State>, PhoneNumber: string, Tckn: string): Promise<void> {
  const { sendSilently, getState, screen, set } = api;
  const button = 'dialog_close';
  // Both values are stored before the request because signIn reads them from there later.
  set(myAuthAction.setUsername, Tckn);
  set(myAuthAction.setPhoneNumber, PhoneNumber);
  const AccessToken = getState().currentInfo.accessToken;
  const result = await sendSilently(myAuthAction.sendOtpExternal, { AccessToken, PhoneNumber, Tckn });
  // This branch is for a request that failed as a whole. A refusal with a code arrives in the data
  // of a successful request and is handled further down.
  if (!result.isSuccess) {
    // The user has gone back and no longer expects a code.
    if (screen.isFocused()) screen.showAlert({ text: 'dialog_error_occurred', button });
    return;
  }
  // A successful answer without data becomes an empty object. ErrorCode and IsError are then
  // undefined, and that counts as sent. With IsError true and no code it doesn't, nor does a code
  // such as 4020.
  const { IsError, ErrorCode, Data } = result.data ?? {};
  // Some servers only confirm the request.
  const isSent = String(ErrorCode) === codeSentErrorCode || (ErrorCode == null && !IsError);
  if (!isSent) {
    // The button comes before the spread, so an entry in refusalAlerts could bring its own. The
    // step doesn't change, and the user can correct the input.
    return screen.showAlert({ button, ...(refusalAlerts[String(ErrorCode)] ?? { text: 'dialog_error_occurred' }) });
  }
  // Data is text from the server, shown literally and not looked up as a text key. The alert
  // doesn't hold up the step to the code.
  if (Data) screen.showAlert({ title: 'dialog_info', text: { literal: Data }, icon: 'info', button });
  set(myAuthAction.setActiveIndex, 2);
  // The countdown is set after the server's answer, so the time spent waiting for it doesn't
  // shorten the 3 minutes.
  set(myAuthAction.setOtpTime, expiryAfter(validMinutes));
}

/**
 * Passes no identity, unlike the sign-ins by e-mail and by phone. The const assertion keeps
 * 'dialog_close' a literal type instead of widening it to string.
 */
function signIn(api: SliceApi<State>, code: string): Promise<void> {
  const { tckn, phoneNumber } = api.getState().currentInfo;
  const fields = { username: tckn ?? '', phone_number: phoneNumber ?? '' };
  const options = { closeButton: 'dialog_close', openNext: () => reset('Main') } as const;
  return signInWithCode(api, systemConst.GrantType, code, fields, options);
}

interface LoginContentProps extends CodeFormProps {
  onSubmit: (phone: string, nationalId: string) => void;
}

const minIdLength = 3;

function LoginContentBase({ onSubmit, ...form }: LoginContentProps) {
  const { DefaultUrl } = useTheme();
  // Needed although its result is unused: the title and description are built with t() during
  // rendering.
  useLanguage();
  const [nationalId, setNationalId] = useState('');
  const [phone, setPhone] = useState('');
  const consent = useConsent(true);

  // The phone number must have exactly phoneLength digits, while the id needs at least 3
  // characters. The id is counted after latinDigits has converted the typed text.
  const canSend = phone.length === phoneLength && nationalId.length >= minIdLength;
  const send = () => canSend && consent.check() && onSubmit(phone, nationalId);
  const clear = () => {
    setNationalId('');
    setPhone('');
    consent.clear();
  };
  // Confirming the sheet gives the consent, just as ticking the row would.
  const readPolicy = () =>
    showPolicySheet({ address: `${DefaultUrl}/dunmar/dunmar-policy-1.html`, onConfirm: consent.give });

  return (
    <CodeSignIn {...form} title={t('login_otp_header')} description={t('login_otp_description')} onClear={clear}>
      <Text color="SoftGray" align="center">
        TC kimlik numaran ve telefonun ile giriş yap!
      </Text>
      <Input
        {...noAutocorrect}
        testID="login_username"
        placeholder="TCKN"
        value={nationalId}
        onChangeText={(text) => setNationalId(latinDigits(text))}
      />
      <PhoneInput digits={phone} onChangeDigits={setPhone} autoFocus onSubmitEditing={send} />
      <ConsentRow {...consent.row} onRead={readPolicy} />
      <SubmitButton title="Giriş Yap" disabled={!canSend} isBusy={form.isLoading} onPress={send} />
    </CodeSignIn>
  );
}

const LoginContent = connectSlice(LoginContentBase, codeState, (api) => ({
  ...codeActions(api),
  // The phone number comes first here and in requestCode. Both arguments are strings, so the
  // compiler wouldn't notice if they were swapped.
  onSubmit: (phone: string, nationalId: string) => void requestCode(api, phone, nationalId),
  onOtpSubmit: (code: string) => signIn(api, code),
}))<State>('currentInfo', [myAuthAction.sendOtpExternal, myAuthAction.loginUser]);

/** Sign-in with a national id, a phone number and a code, for tenants with root V. */
export class LoginNationalId extends SignInScreen {
  protected readonly blocksUnsupportedVersion = false;
  store = loginStore;

  onOpen() {
    void loadGuestToken(this.store);
  }

  renderContent() {
    return <LoginContent />;
  }
}
