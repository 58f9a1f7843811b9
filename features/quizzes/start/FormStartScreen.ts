import { type CacheTag, NativeLoader, onTagsInvalidated } from '#/data/core';
import { activeRouteName } from '#/ui-kit/navigation';

interface Navigated {
  navigation: { isFocused(): boolean };
}

/** A page from which a form is played. */
export abstract class FormStartScreen<P extends Navigated> extends NativeLoader<P> {
  /** Since the form was loaded, a run of it has begun or ended on a page above. */
  protected isPast = false;

  override componentDidMount() {
    super.componentDidMount();
    // What was sent from a page above may only be answered once somebody has come back from there.
    const load = (facts: readonly CacheTag[]) => {
      if (!facts.includes('forms')) return;
      if (this.props.navigation.isFocused()) this.onFocus?.();
      else this.isPast = true;
    };
    this.cleanups.push(onTagsInvalidated(load));
  }

  override onBlur() {
    this.isPast ||= activeRouteName() === 'Quiz';
  }
}
