import type { ReactNode } from 'react';
import { Component, createContext, useEffect } from 'react';
import { hideLaunchScreen } from '#/platform/launchScreen';
import { lazyHook } from './base/lazyHook';

const useLoadFailure = lazyHook(async () => (await import('./widgets/LoadFailure')).LoadFailure);

function Failure({ onRetry }: { onRetry: () => void }) {
  // It may have failed before the first page.
  useEffect(hideLaunchScreen, []);
  const LoadFailure = useLoadFailure();
  return LoadFailure && <LoadFailure onRetry={onRetry} />;
}

/** Over a page and beside it, where words about a failure would only be in the way. */
const SilentContext = createContext(false);

interface Props {
  children: ReactNode;
  /** What is drawn from: with something else it is worth another try. */
  resetKey?: unknown;
  /** Another try would end like the last one, unless what it draws from is asked for again. */
  onRetry?: () => void;
  /** Whatever fails in here is left out without a word. */
  isSilent?: boolean;
  /** What the words about a failure stand in, where those who read them would have no way on. */
  renderFallback?: (failure: ReactNode) => ReactNode;
}
interface State {
  hasFailed: boolean;
  lastResetKey: unknown;
}

/** Keeps an error in drawing where it happens: the rest of the application lives on. */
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
