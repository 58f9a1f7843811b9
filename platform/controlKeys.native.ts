/** A phone's own keyboard settings see to that. */
export const handleControlKeys = () => () => undefined;
