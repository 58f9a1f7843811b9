export interface Licence {
  /** Of the package. */
  name: string;
  version: string;
  licenseUrl: string;
}

/** The bundler writes the packages of the bundle in here. */
export const bundled = JSON.parse('[]') as Licence[];
