import { NativeLoader } from '#/data/core';
import type { MainParams } from '#/shell/routes/ScreenProps';
import { blockUnsupportedVersion } from '#/shell/blockUnsupportedVersion';

interface SignInProps {
  route: { params?: MainParams };
}

/** What the screens have in common that somebody meets before being signed in. */
export abstract class SignInScreen<P extends object = object> extends NativeLoader<P & SignInProps> {
  /** Some of them leave people alone with a version that is too old. */
  protected readonly hasUpdateWall: boolean = true;

  componentDidMount(): void {
    super.componentDidMount();
    if (this.hasUpdateWall) blockUnsupportedVersion(this.props.route.params?.versionCode);
  }

  componentWillUnmount(): void {
    super.componentWillUnmount();
    // Nothing that was typed here stays behind, and an answer that comes later changes nothing any more.
    this.store?.reset();
  }
}
