/*
 * Signs a user in with a phone number and a code sent to it. requestCode stores the number before
 * asking for the code, and signIn reads it back from the store, so both steps use the same one.
 * The guest token loaded on opening goes along with the code request.
 */
import { myAuthAction, myAuthReducer } from '#/data/auth';
import { type SliceApi, createScreenStore, type StateOf } from '#/data/core';
import { systemConst } from '#/shell/systemConst';
import { connectSlice } from '#/ui-kit/connectSlice';
import { reset } from '#/ui-kit/navigation';
import { loadGuestToken, showCodeScreen, signInWithCode } from './oneTimeCode';
import { codeActions, codeState } from './components/codeForm';
import { LoginContent } from './components/LoginContent';
import { SignInScreen } from './SignInScreen';

const { accessToken, activeIndex, phoneNumber, otpTime } = myAuthReducer;
const slices = { currentInfo: { accessToken, activeIndex, phoneNumber, otpTime } };
type State = StateOf<typeof slices>;

const loginStore = createScreenStore(slices);

const validMinutes = 3;

/**
 * PhoneNumber is also the field name in the request, through the shorthand below.
 */
async function requestCode(api: SliceApi<State>, PhoneNumber: string): Promise<void> {
  const { sendSilently, getState, set } = api;
  set(myAuthAction.setPhoneNumber, PhoneNumber);
  const AccessToken = getState().currentInfo.accessToken;
  // showCodeScreen runs after the answer has arrived and gets the whole result, failures included,
  // so the decision what to show lies there.
  showCodeScreen(api, await sendSilently(myAuthAction.sendOtp, { AccessToken, PhoneNumber }), validMinutes);
}

function signIn(api: SliceApi<State>, code: string): Promise<void> {
  const phone = api.getState().currentInfo.phoneNumber ?? '';
  const identity = { key: systemConst.UserGsm, value: phone };
  const options = { identity, openNext: () => reset('Main') };
  // The number is used twice: as phone_number in the request and as the value of the identity.
  return signInWithCode(api, systemConst.GrantType, code, { phone_number: phone }, options);
}

const Content = connectSlice(LoginContent, codeState, (api) => ({
  ...codeActions(api),
  onPhoneNumberSubmit: (phone: string) => void requestCode(api, phone),
  onOtpSubmit: (code: string) => signIn(api, code),
}))<State>('currentInfo', [myAuthAction.sendOtp, myAuthAction.loginUser]);

/** Sign-in with a phone number and a code. */
export class LoginPhone extends SignInScreen {
  store = loginStore;

  onOpen() {
    void loadGuestToken(this.store);
  }

  renderContent() {
    return <Content />;
  }
}
