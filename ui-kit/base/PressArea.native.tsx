import type { PressAreaProps } from './PressArea';

export const PressArea = (_props: PressAreaProps) => null;
