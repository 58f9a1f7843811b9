/** Only browsers need this. */
export const forwardScrollEvents = () => () => undefined;
