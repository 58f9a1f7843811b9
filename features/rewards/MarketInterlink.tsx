import { settings } from '#/config/settings';
import { ajax, NativeLoader } from '#/data/core';
import { pictureAddress } from '#/ui-kit/base';
import { WebFrame } from '#/ui-kit/web/WebFrame';

/** Returns the address that signs the user in to the external shop. The shop expects the token's space unencoded. */
export function shopAddress(authorization: string | null | undefined): string | undefined {
  const signIn = settings.shopAddress || pictureAddress('/shop/login');
  return authorization ? `${signIn}?token=${authorization}` : undefined;
}

/** An external shop, in which the user is already signed in. */
export class MarketInterlink extends NativeLoader {
  // Computed only once: a renewed token must not reload the shop while the user is in it.
  private readonly address = shopAddress(ajax.authorization);

  override renderContent() {
    return <WebFrame title="Market" address={this.address} isForgetful />;
  }
}
