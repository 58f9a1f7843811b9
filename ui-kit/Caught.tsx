import type { ReactNode } from 'react';
import { Component, createContext, useEffect } from 'react';
import { hideLaunchImage } from '#/platform/launchImage';
import { loadedLater } from './base/loadedLater';

const useLoadFailure = loadedLater(async () => (await import('./widgets/LoadFailure')).LoadFailure);

function Failure({ onRetry }: { onRetry: () => void }) {
  // It may have failed before the first page.
  useEffect(hideLaunchImage, []);
  const LoadFailure = useLoadFailure();
  return LoadFailure && <LoadFailure onRetry={onRetry} />;
}

/** Over a page and beside it, where words about a failure would only be in the way. */
const Silence = createContext(false);

interface Props {
  children: ReactNode;
  /** What is drawn from: with something else it is worth another try. */
  newWith?: unknown;
  /** Another try would end like the last one, unless what it draws from is asked for again. */
  onRetry?: () => void;
  /** Whatever fails in here is left out without a word. */
  isSilent?: boolean;
  /** What the words about a failure stand in, where those who read them would have no way on. */
  around?: (failure: ReactNode) => ReactNode;
}
interface State {
  hasFailed: boolean;
  drawnFrom: unknown;
}

/** Keeps an error in drawing where it happens: the rest of the application lives on. */
export class Caught extends Component<Props, State> {
  static override contextType = Silence;

  override state: State = { hasFailed: false, drawnFrom: this.props.newWith };

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ newWith }: Props, { drawnFrom }: State): Partial<State> | null {
    return newWith === drawnFrom ? null : { hasFailed: false, drawnFrom: newWith };
  }

  override render() {
    const { isSilent = this.context as boolean, onRetry, around, children } = this.props;
    if (!this.state.hasFailed) return isSilent ? <Silence value>{children}</Silence> : children;
    const retry = () => {
      onRetry?.();
      this.setState({ hasFailed: false });
    };
    if (isSilent) return null;
    const failure = <Failure onRetry={retry} />;
    return around ? around(failure) : failure;
  }
}
