import type { ReactNode } from 'react';
import { Component, createContext, useEffect } from 'react';
import { hideLaunchScreen } from '#/platform/launchScreen';
import { lazyHook } from './base/lazyHook';

const useLoadFailure = lazyHook(async () => (await import('./widgets/LoadFailure')).LoadFailure);

function Failure({ onRetry }: { onRetry: () => void }) {
  // The error may have occurred before a first screen could hide the launch screen.
  useEffect(hideLaunchScreen, []);
  const LoadFailure = useLoadFailure();
  return LoadFailure && <LoadFailure onRetry={onRetry} />;
}

/** Makes the boundaries inside a silent one silent, too. */
const SilentContext = createContext(false);

interface Props {
  children: ReactNode;
  /** The data that the children render. When it changes after an error, they are rendered again. */
  resetKey?: unknown;
  /** Called before another try, to refetch the data that may have caused the error. */
  onRetry?: () => void;
  /** Renders nothing after an error, instead of a message and a retry button. */
  isSilent?: boolean;
  /** Renders something around the message, for example a dialog with buttons to close it. */
  renderFallback?: (failure: ReactNode) => ReactNode;
}
interface State {
  hasFailed: boolean;
  lastResetKey: unknown;
}

/** Shows a message and a retry button in place of children that fail to render. */
export class ErrorBoundary extends Component<Props, State> {
  static override contextType = SilentContext;

  override state: State = { hasFailed: false, lastResetKey: this.props.resetKey };

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ resetKey }: Props, { lastResetKey }: State): Partial<State> | null {
    return resetKey === lastResetKey ? null : { hasFailed: false, lastResetKey: resetKey };
  }

  override render() {
    const { isSilent = this.context as boolean, onRetry, renderFallback, children } = this.props;
    if (!this.state.hasFailed) return isSilent ? <SilentContext value>{children}</SilentContext> : children;
    const retry = () => {
      onRetry?.();
      this.setState({ hasFailed: false });
    };
    if (isSilent) return null;
    const failure = <Failure onRetry={retry} />;
    return renderFallback ? renderFallback(failure) : failure;
  }
}
