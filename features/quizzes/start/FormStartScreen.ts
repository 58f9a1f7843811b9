import { type CacheTag, NativeLoader, onTagsInvalidated } from '#/data/core';
import { activeRouteName } from '#/ui-kit/navigation';

interface Navigated {
  navigation: { isFocused(): boolean };
}

/** Base of screens that start a form. */
export abstract class FormStartScreen<P extends Navigated> extends NativeLoader<P> {
  /** A run has started or ended on another screen since the form was loaded. */
  protected isOutdated = false;

  override componentDidMount() {
    super.componentDidMount();
    // A request of a screen above may only end after the user has returned here.
    const load = (tags: readonly CacheTag[]) => {
      if (!tags.includes('forms')) return;
      if (this.props.navigation.isFocused()) this.onFocus?.();
      else this.isOutdated = true;
    };
    this.cleanups.push(onTagsInvalidated(load));
  }

  override onBlur() {
    this.isOutdated ||= activeRouteName() === 'Quiz';
  }
}
