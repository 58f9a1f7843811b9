import type { Observable } from 'rxjs';
import { from } from 'rxjs';
import type { RsaModule } from '#/platform/rsa';
import { rsaModule } from '#/platform/rsa';

/**
 * Signs texts with an RSA key of the device. Its 1024 bits are too short to protect anything. No screen uses this yet,
 * but other programs may.
 */
export class RxSignature {
  constructor(private readonly rsa: RsaModule | null = rsaModule) {
    // Ignored here: if there is no key, signing fails later.
    rsa?.generateKeyPair(1024).catch(() => undefined);
  }

  credential(): Observable<string> {
    return this.toObservable(this.callModule((rsa) => rsa.credential()));
  }
  sign(text: string): Observable<string> {
    return this.toObservable(this.signPromise(text));
  }
  signPromise(text: string): Promise<string> {
    return this.callModule((rsa) => rsa.sign(text, 'SHA256withRSA'));
  }
  toObservable<A>(pending: Promise<A>): Observable<A> {
    return from(pending);
  }

  private async callModule(call: (rsa: RsaModule) => Promise<string>): Promise<string> {
    if (!this.rsa) throw new Error('This device has no RSA module');
    return call(this.rsa);
  }
}

export const signature = new RxSignature();
