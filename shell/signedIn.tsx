import '#/ui-kit/texts/laterTexts';
import { useEffect } from 'react';
import { Provider } from 'react-redux';
import { ErrorBoundary } from '#/ui-kit/ErrorBoundary';
import { createConnectionStatus } from './connection/ConnectionStatus';
import { slot } from './Feature';
import { rootStore, type RootState } from './rootStore';
import { currentRoot } from './routes/currentRoot';
import { AccessInfo } from './session/AccessInfo';
import { startSessionServices } from './session/startSessionServices';
import { TourOverlay } from './tour/TourOverlay';

// What the shell needs only for signed-in users. It is loaded while they sign in.
export { MainDrawer } from './navigation/MainDrawer';

const ConnectionStatus = currentRoot === 'V' ? createConnectionStatus<RootState>('currentInfo') : null;

/** Everything around the screens. If one of these fails to render, the others and the screen remain. */
export function SignedInOverlays() {
  useEffect(startSessionServices, []);
  const overlays = [AccessInfo, ConnectionStatus, currentRoot === 'T' && TourOverlay, ...slot('mainOverlay')];
  return (
    <Provider store={rootStore}>
      {overlays.map(
        (Overlay, index) =>
          Overlay && (
            <ErrorBoundary key={index} isSilent>
              <Overlay />
            </ErrorBoundary>
          ),
      )}
    </Provider>
  );
}
