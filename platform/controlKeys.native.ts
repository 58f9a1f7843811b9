/** Phones handle these keys themselves. */
export const handleControlKeys = () => () => undefined;
