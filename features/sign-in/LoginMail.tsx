/*
 * Signs a user in with an e-mail address and a code sent to it. Opening the screen loads a guest
 * token, the form requests the code, and signIn later takes the address from the store. Once the
 * code is accepted, the privacy consent is sent to the server, with a limit on the wait, before
 * the home screen opens. The form tracks this whole stretch itself, because isLoading can already
 * be false during that wait.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { myAuthAction, myAuthReducer } from '#/data/auth';
import { Icon, Input, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { reset } from '#/ui-kit/navigation';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { type SliceApi, createScreenStore, type StateOf } from '#/data/core';
import { codeActions, type CodeFormProps, codeState } from './components/codeForm';
import { CodeSignIn } from './components/CodeSignIn';
import { ConsentRow } from './components/ConsentRow';
import { noAutocorrect } from './components/PasswordInput';
import { showPolicySheet } from './components/PolicySheet';
import { SubmitButton } from './components/SubmitButton';
import { useConsent } from './components/useConsent';
import { systemConst } from '#/shell/systemConst';
import { requestCodeByMail, loadGuestToken, signInWithCode } from './oneTimeCode';
import { sendUserFields } from './sendUserFields';
import { SignInScreen } from './SignInScreen';

const { accessToken, activeIndex, username, otpTime } = myAuthReducer;
const slices = { currentInfo: { accessToken, activeIndex, username, otpTime } };
type State = StateOf<typeof slices>;

const validMinutes = 3;

const loginStore = createScreenStore(slices);

/**
 * The longest the user waits for the consent to be stored. An answer after 300 ms opens the home
 * screen at once, while one that takes 5 seconds is no longer waited for after 2.
 */
const maxConsentMs = 2000;

/**
 * Uses the address in the store, so text changed in the field later has no effect on it. The same
 * value serves as the request field and as the identity.
 */
function signIn(api: SliceApi<State>, code: string): Promise<void> {
  const email = api.getState().currentInfo.username ?? '';
  const options = {
    identity: { key: systemConst.UserName, value: email },
    async openNext() {
      // The home screen asks for this consent again unless the server has already stored it.
      const isStored = sendUserFields([{ Code: 'PrivacyPolicy', Value: '1' }]);
      // Whichever finishes first ends the wait. The timer doesn't cancel the request, which can
      // still complete after the home screen has opened.
      await Promise.race([isStored, new Promise((resolve) => setTimeout(resolve, maxConsentMs))]);
      reset('Main');
    },
  };
  return signInWithCode(api, systemConst.GrantTypeEmail, code, { email }, options);
}

interface LoginContentProps extends CodeFormProps {
  onSubmit: (email: string) => void;
  /** Resolves when the next screen is open, or when the sign-in has failed. */
  onOtpSubmit: (code: string) => Promise<void>;
}

/**
 * Counts characters and doesn't look at the format: 'ab' keeps the button disabled, 'a@b' enables
 * it.
 */
const minEmailLength = 3;

/**
 * onSubmit is taken out because this component calls it itself. The remaining props stay together
 * in form and are passed on to CodeSignIn.
 */
function LoginContentBase({ onSubmit, ...form }: LoginContentProps) {
  const { isLoading, onOtpSubmit, onCancel } = form;
  const { DefaultUrl } = useTheme();
  const { needsMailConsent: needsConsent, hasMailIcon } = useTenant();
  const [email, setEmail] = useState('');
  const consent = useConsent(needsConsent);
  // True from the moment the code is submitted until onOtpSubmit settles, which includes the wait
  // for the consent in openNext.
  const [isSigningIn, setSigningIn] = useState(false);

  const canSend = email.length >= minEmailLength;
  // Tests canSend again because the Enter key also calls it, and a disabled button doesn't stop
  // that.
  const send = () => canSend && consent.check() && onSubmit(email);
  const clear = () => {
    setEmail('');
    consent.clear();
  };
  // Needs the promise from onOtpSubmit. finally resets the flag after a failure too, so the user
  // can try another code.
  const submitCode = (code: string) => {
    setSigningIn(true);
    return onOtpSubmit(code).finally(() => setSigningIn(false));
  };
  // The server has accepted the code, so it's too late to go back.
  const isSignedIn = isSigningIn && !isLoading;

  // form is spread first, so the props after it replace its isLoading, onOtpSubmit and onCancel.
  // Moving the spread down would bring the plain versions back. With isSigningIn true and
  // isLoading false, onCancel does nothing; while the request itself is running, cancelling still
  // works.
  return (
    <CodeSignIn
      {...form}
      title="Mail Onay Kodu"
      description="Mail adresinize gönderilen kodu giriniz."
      isLoading={isLoading || isSigningIn}
      onOtpSubmit={submitCode}
      onCancel={() => !isSignedIn && onCancel()}
      onClear={clear}
    >
      <Text color="SoftGray" align="center">
        E-posta adresin ile giriş yap!
      </Text>
      <Input
        {...noAutocorrect}
        testID="login_username"
        placeholder="E-posta adresinizi giriniz"
        autoFocus
        autoComplete="email"
        before={hasMailIcon && <Icon outline="email-outline" size={20} color="SecondaryColor" />}
        value={email}
        onChangeText={setEmail}
        onSubmitEditing={send}
      />
      {needsConsent && (
        <ConsentRow
          {...consent.row}
          onRead={() => showPolicySheet({ address: `${DefaultUrl}/tuvwendax/tuvwendax-policy-4.html` })}
        >
          <Text size={12}>
            <Text style={styles.underlined}>Aydınlatma Metni</Text> kapsamında, platformun işletilmesi ve bilgi
            güvenliğinin sağlanması amacıyla kişisel verilerimin işlenmesine ve sunucuları yurt dışında bulunan bulut
            tabanlı bilgi teknolojileri hizmet sağlayıcılarına ve tedarikçilerine aktarılmasına açık rıza veriyorum.
          </Text>
        </ConsentRow>
      )}
      <SubmitButton title="Giriş Yap" disabled={!canSend} isBusy={isLoading} onPress={send} />
    </CodeSignIn>
  );
}

/**
 * The shared code actions come first, and the two handlers below add what is specific to e-mail.
 */
const LoginContent = connectSlice(LoginContentBase, codeState, (api) => ({
  ...codeActions(api),
  onSubmit: (email: string) => void requestCodeByMail(api, email, validMinutes),
  // Returns the promise, unlike onSubmit above, because submitCode attaches its finally to it.
  onOtpSubmit: (code: string) => signIn(api, code),
}))<State>('currentInfo', [myAuthAction.sendEmail, myAuthAction.loginUser]);

/** Sign-in with an e-mail address and a code. */
export class LoginMail extends SignInScreen {
  store = loginStore;

  onOpen() {
    void loadGuestToken(this.store);
  }

  renderContent() {
    return <LoginContent />;
  }
}

const styles = StyleSheet.create({ underlined: { textDecorationLine: 'underline' } });
