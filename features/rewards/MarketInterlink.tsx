import { settings } from '#/config/settings';
import { ajax, NativeLoader } from '#/data/core';
import { pictureAddress } from '#/ui-kit/base';
import { WebFrame } from '#/ui-kit/web/WebFrame';

/** The shop outside knows people by their token. It wants the blank in it as it is. */
export function shopAddress(authorization: string | null | undefined): string | undefined {
  const signIn = settings.shopAddress || pictureAddress('/shop/login');
  return authorization ? `${signIn}?token=${authorization}` : undefined;
}

/** A shop outside, in which people are signed in already. */
export class MarketInterlink extends NativeLoader {
  // A token that is renewed meanwhile must not load the shop anew under somebody's hands.
  private readonly address = shopAddress(ajax.authorization);

  override renderContent() {
    return <WebFrame title="Market" address={this.address} isForgetful />;
  }
}
