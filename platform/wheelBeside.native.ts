/** On a phone nothing lies beside the application. */
export const followWheelBeside = () => () => undefined;
