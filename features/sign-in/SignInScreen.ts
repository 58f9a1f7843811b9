import { NativeLoader } from '#/data/core';
import type { MainParams } from '#/shell/routes/ScreenProps';
import { blockUnsupportedVersion } from '#/shell/blockUnsupportedVersion';

interface SignInProps {
  route: { params?: MainParams };
}

/** Base of the screens that users see before they are signed in. */
export abstract class SignInScreen<P extends object = object> extends NativeLoader<P & SignInProps> {
  protected readonly blocksUnsupportedVersion: boolean = true;

  componentDidMount(): void {
    super.componentDidMount();
    if (this.blocksUnsupportedVersion) blockUnsupportedVersion(this.props.route.params?.versionCode);
  }

  componentWillUnmount(): void {
    super.componentWillUnmount();
    // Clear what the user has typed, and ignore responses that arrive later.
    this.store?.reset();
  }
}
