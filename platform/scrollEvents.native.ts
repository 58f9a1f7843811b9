/** A phone's pages hear of every finger on them. */
export const forwardScrollEvents = () => () => undefined;
