// No screen uses this yet, but other programs may.

/** Keeps one key pair and signs texts with it. */
export interface RsaModule {
  generateKeyPair(bits: number): Promise<unknown>;
  credential(): Promise<string>;
  sign(text: string, algorithm: string): Promise<string>;
}

export const rsaModule: RsaModule | null = null;
