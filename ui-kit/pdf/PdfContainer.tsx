import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ajax } from '#/data/core/ajax';
import { useTheme } from '../theme';
import { DotsIndicator } from '../widgets/DotsIndicator';
import { LoadFailure } from '../widgets/LoadFailure';

export interface PdfViewProps {
  address: string;
}

export interface OpenFile {
  close(): void;
}

type OpenDocument<F> = (address: string, headers: Record<string, string> | undefined) => Promise<F>;

/** Opens a document with the user's token. If the server doesn't accept that any more, tries again with a new one. */
async function openWithToken<F>(address: string, open: OpenDocument<F>): Promise<F> {
  const authorization = ajax.authorizationFor(address);
  try {
    return await open(address, authorization);
  } catch (error) {
    const isRefused = !!authorization && /\b401\b/.test(String(error));
    const Authorization = isRefused && (await ajax.renewAuthorization(authorization.Authorization));
    if (!Authorization) throw error;
    return open(address, { Authorization });
  }
}

/** Opens a document, and closes it when the address changes or the screen is closed. */
export function usePdf<F extends OpenFile>(address: string, open: OpenDocument<F>) {
  const [file, setFile] = useState<F | null>(null);
  const [hasFailed, setFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    let isWanted = true;
    let close = () => {};
    setFile(null);
    // For an empty address, browsers would load the app's own page.
    setFailed(!address);
    if (!address) return;
    openWithToken(address, open).then(
      (opened) => {
        if (!isWanted) return opened.close();
        close = opened.close;
        setFile(opened);
      },
      (error: unknown) => {
        console.warn('Could not open the document', error);
        if (isWanted) setFailed(true);
      },
    );
    return () => {
      isWanted = false;
      close();
    };
  }, [address, open, attempt]);
  return { file, onError: () => setFailed(true), place: { hasFailed, onRetry: () => setAttempt(attempt + 1) } };
}

interface PdfContainerProps {
  hasFailed: boolean;
  onRetry: () => void;
  /** The document, once it has loaded. */
  children: ReactNode;
}

export function PdfContainer({ hasFailed, onRetry, children }: PdfContainerProps) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.place, { backgroundColor: Colors.GrayBackground }]}>
      {hasFailed ? (
        <LoadFailure onRetry={onRetry} />
      ) : (
        children || (
          <View style={styles.waiting}>
            <DotsIndicator color={Colors.AccentColor} />
          </View>
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1 },
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
