export interface License {
  /** The name of the package. */
  name: string;
  version: string;
  licenseUrl: string;
}

/** The bundler inserts the packages of the bundle here. */
export const bundled = JSON.parse('[]') as License[];
