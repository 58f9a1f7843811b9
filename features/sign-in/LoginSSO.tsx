/*
 * Signs a user in through the Microsoft page of their tenant. One button starts signOn, which gets
 * the tokens, stores them and opens the home screen.
 */
import { View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { singleSignOn } from '#/platform/singleSignOn';
import { Text } from '#/ui-kit/base';
import { reset } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { sso_config } from '#/shell/session/signOn';
import { showSignOnError } from './access';
import { storeSignOn } from './storeSession';
import { SignInLayout } from './components/SignInLayout';
import { SubmitButton } from './components/SubmitButton';
import { SignInScreen } from './SignInScreen';

async function signOn(): Promise<void> {
  try {
    // Browsers leave the app for the provider's page, and the next start handles its response.
    const result = await singleSignOn.authorize(sso_config);
    // Without an access token there is nothing to store, so the function ends quietly and the user
    // stays on this screen.
    if (!result.accessToken) return;
    // Awaited so that the session is stored before 'Main' opens. If storing fails, the catch below
    // shows the same error as for a failed sign-on.
    await storeSignOn(result);
    reset('Main');
  } catch {
    showSignOnError();
  }
}

function LoginContent() {
  const { Space } = useTheme();
  // Chooses the margin around the text: 800 gives Medium, while 750 and less give Min.
  const { height } = useScreenSize();
  return (
    <SignInLayout title="login_button">
      <View style={{ paddingHorizontal: Space.Large, paddingTop: Space.Small, gap: Space.Small }}>
        <Text color="SoftGray" align="center" style={{ marginVertical: height > 750 ? Space.Medium : Space.Min }}>
          Microsoft ile giriş yap!
        </Text>
        <SubmitButton title="Giriş Yap" onPress={signOn} />
      </View>
    </SignInLayout>
  );
}

/** Single sign-on with the directory of the tenant. */
export class LoginSSO extends SignInScreen {
  protected readonly blocksUnsupportedVersion = false;

  renderContent() {
    return <LoginContent />;
  }
}
