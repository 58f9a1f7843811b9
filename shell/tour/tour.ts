import type { Box } from '#/platform/screen';
import { createEmitter } from '#/platform/createEmitter';

/** A component that the guided tour explains. */
export interface TourStep {
  /** The position in the tour. Steps below 1 are left out. */
  zone: number;
  /** Title and body, separated by a colon. */
  text: string;
  measure(): Promise<Box | null>;
}

type TourEvent = 'start' | 'stop' | 'stepChange';

/** Creates a tour through the steps that are currently mounted. */
export function createTour() {
  const steps = new Set<TourStep>();
  const emitters = {
    start: createEmitter<TourStep | null>(),
    stop: createEmitter<TourStep | null>(),
    stepChange: createEmitter<TourStep | null>(),
  };
  const { listen: watch, emit: notifyWatchers } = createEmitter();
  let current: TourStep | null = null;

  const ordered = () => [...steps].filter(({ zone }) => zone > 0).sort((a, b) => a.zone - b.zone);
  const notify = (event: TourEvent) => emitters[event].emit(current);
  const show = (step: TourStep | undefined) => {
    if (!step || step === current) return;
    current = step;
    notify('stepChange');
    notifyWatchers();
  };
  const move = (by: number) => {
    const all = ordered();
    // Of several steps with the same number, only the first is shown.
    const distinct = all.filter(({ zone }, index) => zone !== all[index - 1]?.zone);
    show(distinct[distinct.findIndex(({ zone }) => zone === current?.zone) + by]);
  };

  const instance = {
    addStep(step: TourStep): () => void {
      steps.add(step);
      notifyWatchers();
      return () => {
        steps.delete(step);
        if (current === step) instance.stop();
        notifyWatchers();
      };
    },
    canStart: () => ordered().length > 0,
    currentStep: () => current,
    isFirst: () => current?.zone === ordered()[0]?.zone,
    isLast: () => current?.zone === ordered().at(-1)?.zone,
    /** Starts at the lowest number, because not every tenant has the first step. */
    start(): void {
      const [first] = ordered();
      if (!first || current) return;
      notify('start');
      show(first);
    },
    next: () => move(1),
    previous: () => move(-1),
    stop(): void {
      if (!current) return;
      current = null;
      notify('stop');
      notifyWatchers();
    },
    on: (event: TourEvent, listener: (step: TourStep | null) => void) => emitters[event].listen(listener),
    watch,
  };
  return instance;
}

export const tour = createTour();
