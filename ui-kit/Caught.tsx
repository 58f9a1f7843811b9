import type { ReactNode } from 'react';
import { Component } from 'react';
import { loadedLater } from './base/loadedLater';

const useLoadFailure = loadedLater(async () => (await import('./widgets/LoadFailure')).LoadFailure);

function Failure({ onRetry }: { onRetry: () => void }) {
  const LoadFailure = useLoadFailure();
  return LoadFailure && <LoadFailure onRetry={onRetry} />;
}

interface Props {
  children: ReactNode;
  /** What is drawn from: with something else it is worth another try. */
  newWith?: unknown;
}
interface State {
  hasFailed: boolean;
  drawnFrom: unknown;
}

/** Keeps an error in drawing where it happens: the rest of the application lives on. */
export class Caught extends Component<Props, State> {
  override state: State = { hasFailed: false, drawnFrom: this.props.newWith };

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ newWith }: Props, { drawnFrom }: State): Partial<State> | null {
    return newWith === drawnFrom ? null : { hasFailed: false, drawnFrom: newWith };
  }

  override render() {
    return this.state.hasFailed ? <Failure onRetry={() => this.setState({ hasFailed: false })} /> : this.props.children;
  }
}
