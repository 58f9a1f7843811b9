/** The same for all tenants: their own colors could suggest the wrong result. */
export const rightColor = '#40C41A';
export const wrongColor = '#FF004D';
