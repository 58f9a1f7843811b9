import type { HitAreaProps } from './HitArea';

export const HitArea = (_props: HitAreaProps) => null;
