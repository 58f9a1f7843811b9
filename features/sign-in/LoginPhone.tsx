import { myAuthAction, myAuthReducer } from '#/data/auth';
import { reset } from '#/ui-kit/navigation';
import { createScreenStore, onSet, type Run, type StateOf } from '#/data/core';
import { createLoginContent } from './pieces/LoginContent';
import { systemConst } from '#/shell/systemConst';
import { loadGuestToken, onCodeAccepted, sendCode, showCodePage, tellFailure } from './codeSteps';
import { completeSignIn } from './completeSignIn';
import { SignInScreen } from './SignInScreen';

const { accessToken, activeIndex, phoneNumber, otpTime } = myAuthReducer;
const slices = { currentInfo: { accessToken, activeIndex, phoneNumber, otpTime } };
type State = StateOf<typeof slices>;

const validMinutes = 3;

const setPhoneNumber = onSet(myAuthAction.setPhoneNumber, (phone, { state }: Run<State>) =>
  myAuthAction.sendOtp.trigger({ AccessToken: state.currentInfo.accessToken, PhoneNumber: phone ?? '' }),
);

const loginUser = onCodeAccepted((answer, { currentInfo }: State) => {
  const identity = { key: systemConst.UserGsm, value: currentInfo.phoneNumber };
  return completeSignIn(answer, { identity, openNext: () => reset('Main') });
});

const loginStore = createScreenStore(slices, [
  setPhoneNumber,
  ...showCodePage(myAuthAction.sendOtp, validMinutes),
  sendCode<State>(systemConst.GrantType, ({ currentInfo }) => ({ phone_number: currentInfo.phoneNumber ?? '' })),
  loginUser,
  ...tellFailure(),
]);

const LoginContent = createLoginContent<State>('currentInfo', [myAuthAction.sendOtp, myAuthAction.loginUser]);

/** For firms whose people sign in with their mobile phone. */
export class LoginPhone extends SignInScreen {
  store = loginStore;

  onOpen() {
    void loadGuestToken(this.store);
  }

  renderContent() {
    return <LoginContent />;
  }
}
