import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { singleSignOn, type SignOnResult } from '#/platform/singleSignOn';
import { tell } from '#/ui-kit/dialog';
import { Loader, reset, Text, useTheme } from '#/ui-kit';
import { SignInPage } from './pieces/SignInPage';
import { SubmitButton } from './pieces/SubmitButton';
import { sso_config } from '#/shell/session/signOn';
import { authorizeRequests, keepSession, replaceSession, tokenOfSignOn } from './keepSession';
import { SignInScreen } from './SignInScreen';

async function signOn(ask: () => Promise<SignOnResult | null>): Promise<void> {
  try {
    const result = await ask();
    if (!result?.accessToken) return;
    const token = tokenOfSignOn(result);
    await replaceSession(() => keepSession(token, true));
    authorizeRequests(token);
    reset('Main');
  } catch {
    tell({ text: 'dialog_error_occurred', icon: 'info', button: 'dialog_okay' });
  }
}

function LoginContent() {
  const { Space } = useTheme();
  const { height } = useScreenSize();
  const [isReturning, setReturning] = useState(true);

  useEffect(() => {
    // In a browser the provider has taken the page's place, and its answer came with a new start.
    void signOn(() => singleSignOn.answered(sso_config)).finally(() => setReturning(false));
  }, []);

  return (
    <SignInPage title="login_button">
      <View style={{ paddingHorizontal: Space.Large, paddingTop: Space.Small, gap: Space.Small }}>
        <Text color="SoftGray" align="center" style={{ marginVertical: height > 750 ? Space.Medium : Space.Min }}>
          Microsoft ile giriş yap!
        </Text>
        <SubmitButton title="Giriş Yap" onPress={() => signOn(() => singleSignOn.authorize(sso_config))} />
      </View>
      <Loader isLoading={isReturning} />
    </SignInPage>
  );
}

/** For the firm whose people have an account in its own directory. */
export class LoginSSO extends SignInScreen {
  protected readonly hasUpdateWall = false;

  renderContent() {
    return <LoginContent />;
  }
}
