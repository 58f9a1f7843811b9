import type { ActionMeta, ActionRecord } from './actions';
import { stageOf } from './actionStatuses';
import type { NamedSlice } from './namedSlice';
import { serviceOf } from './pipelines';
import { subjectOf } from './subjectOf';

type Wanted = ActionMeta['for'];

/** Sees to it that a value never holds anything but what was asked for last. */
export function latestAnswers(sliceOf: (name: string | undefined) => NamedSlice | undefined) {
  const asked = new Map<string, { rootType?: string; wanted: Wanted }>();
  /** What the present content of a value was asked for. */
  const shown = new Map<string, Wanted>();

  return {
    /** Notes in a trigger what it asks for, where its answer will take the place of the one before. */
    withSubject(record: ActionRecord): ActionRecord {
      const { type, payload, meta } = record;
      if (meta?.for !== undefined || !serviceOf(type)?.reads) return record;
      const slice = sliceOf(meta?.name);
      const success = type.replace(/TRIGGER$/, 'SUCCESS');
      if (!slice?.valuesOf(success).length || slice.gathers(success)) return record;
      return { ...record, meta: { ...meta, for: subjectOf(payload) } };
    },

    /** True for the answer when a later trigger of the same request or topic in the same slice asked for something else. */
    isOutdated({ type, meta }: ActionRecord): boolean {
      const wanted = meta?.for;
      if (wanted === undefined) return false;
      const [rootType, stage] = stageOf(type) ?? [];
      const key = `${meta?.name}|${meta?.topic ?? rootType}`;
      if (stage === 'TRIGGER') asked.set(key, { rootType, wanted });
      const last = asked.get(key);
      if (!last || last.wanted === wanted) return false;
      // The status map knows requests by type only: this end would pass for that of the later request.
      return stage !== 'FULFILL' || last.rootType === rootType;
    },

    /** What has to go before a record is stored: content about something else must not stay under the new title. */
    clearingBefore({ type, meta, trigger }: ActionRecord): ActionRecord | null {
      const name = meta?.name;
      const startsAfresh = !!meta?.startsAfresh && type.endsWith('TRIGGER');
      const success = trigger || startsAfresh ? type.replace(/(FAILURE|TRIGGER)$/, 'SUCCESS') : type;
      const values = sliceOf(name)?.valuesOf(success) ?? [];
      if (!trigger && !startsAfresh) {
        for (const value of values) shown.set(`${name}|${value}`, meta?.clearing ? undefined : meta?.for);
        return null;
      }
      const isOther = (value: string) => {
        const content = shown.get(`${name}|${value}`);
        return content !== undefined && content !== meta?.for;
      };
      return meta?.for !== undefined && values.some(isOther)
        ? { type: success, payload: null, meta: { name, clearing: true } }
        : null;
    },
  };
}
