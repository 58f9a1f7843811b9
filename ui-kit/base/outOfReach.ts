/** For what is still drawn but not to be used: the keyboard and screen readers pass over it. */
export const outOfReach = (isOut: boolean) => ({ inert: isOut, 'aria-hidden': isOut });
