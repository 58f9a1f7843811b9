import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useTheme } from '../theme';
import { Loader } from '../widgets/Loader';
import type { CodeFormProps } from './codeForm';
import { CodePage } from './CodePage';
import { SignInPage } from './SignInPage';
import { SlidingPages } from './SlidingPages';
import { useCodeEntry } from './useCodeEntry';

interface CodeSignInProps extends CodeFormProps {
  /** Stand over the code. */
  title: string;
  description: string;
  /** Empties the fields of the first page. */
  onClear: () => void;
  /** Sends another code when the last one has run out; without it people are led back to ask for it. */
  onRefresh?: () => void;
  /** The first page: whom the code is for. */
  children: ReactNode;
}

/** Signing in with a one-time code, in two steps: asking for the code and typing it. */
export function CodeSignIn({ title, description, children, ...form }: CodeSignInProps) {
  const { Space } = useTheme();
  const { activeIndex, isLoading, onOtpSubmit } = form;
  const entry = useCodeEntry(form);
  return (
    <SignInPage title="login_button">
      <SlidingPages index={activeIndex === 1 ? 0 : 1}>
        <View style={{ paddingHorizontal: Space.Large, paddingTop: Space.Small, gap: Space.Standard }}>{children}</View>
        <CodePage
          title={title}
          description={description}
          {...entry}
          isLoading={isLoading}
          onVerify={() => onOtpSubmit(entry.code)}
        />
      </SlidingPages>
      <Loader isLoading={isLoading} />
    </SignInPage>
  );
}
