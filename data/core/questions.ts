import type { ActionMeta, ActionRecord } from './actions';
import { stageOf } from './actionStatuses';
import { isPast, nextMoment } from './facts';
import type { NamedSlice } from './namedSlice';
import { serviceOf } from './pipelines';
import { pageOf, subjectOf, topicOf, withFirstPage } from './subjectOf';

/** What a trigger asks. What follows from it carries the same meta, and is known by that. */
interface Question {
  trigger: ActionRecord;
  /** As the trigger was given it: what is asked next with the answer's meta has a question of its own. */
  given: ActionMeta | undefined;
  rootType: string;
  /** Answers with one key take each other's place. */
  key: string;
  subject: string | number | null;
  /** Coarser than the subject: content about the same may stay until the answer is there. */
  about: string;
  /** Which of two was asked later. */
  order: number;
  at: number;
}

/** How long an answer passes for the present state. */
export const keptMs = 5 * 60_000;
const successOf = (rootType: string) => `${rootType}/SUCCESS`;

/** Sees to it that a value never holds anything but what was asked for last, as the server tells it now. */
export function questionsOf(sliceOf: (name: string | undefined) => NamedSlice | undefined) {
  const questions = new WeakMap<ActionMeta, Question>();
  /** The last question of each key. */
  const asked = new Map<string, Question>();
  /** When the answer to a question was asked for that has been stored. */
  const answered = new Map<string, number>();
  /** What the present content of a value was asked with. */
  const shown = new Map<string, Question>();
  const running = new Set<Question>();
  const due = new Set<Question>();

  const placeOf = ({ key, subject, trigger }: Question) => `${key}|${subject}|${pageOf(trigger.payload)}`;
  const isOver = ({ trigger, order }: Question) => isPast(serviceOf(trigger.type)?.tells ?? [], order);

  const clearing = (question: Question): ActionRecord => ({
    type: successOf(question.rootType),
    payload: null,
    meta: { name: question.trigger.meta?.name, clearing: true },
  });

  function valuesOf({ trigger, rootType }: Question): string[] {
    const { meta } = trigger;
    const slice = sliceOf(meta?.name);
    const success = successOf(rootType);
    const holds = slice && serviceOf(trigger.type)?.reads && !slice.gathers(success);
    return !holds ? [] : slice.valuesOf(success).map((value) => `${meta?.name}|${value}`);
  }

  /** Asked again without a word: what follows from an answer has followed. */
  function again({ trigger, given }: Question): ActionRecord {
    return { ...trigger, payload: withFirstPage(trigger.payload), meta: { ...given, renewing: true } };
  }

  return {
    /** Gives a trigger a meta of its own, and notes what it asks for. */
    ask(record: ActionRecord): ActionRecord {
      const service = serviceOf(record.type);
      if (!service) return record;
      const given = questions.get(record.meta ?? {})?.given ?? record.meta;
      const trigger = { ...record, meta: { ...given } };
      const { name, topic, for: subject } = trigger.meta;
      const [rootType = ''] = stageOf(record.type) ?? [];
      const slice = sliceOf(name);
      const takesPlace = !!slice?.valuesOf(successOf(rootType)).length && !slice.gathers(successOf(rootType));
      if (subject === undefined && !(service.reads && takesPlace)) return trigger;
      questions.set(trigger.meta, {
        trigger,
        given: given && { ...given, renewing: undefined },
        rootType,
        key: `${name}|${topic ?? rootType}`,
        subject: subject === undefined ? subjectOf(record.payload) : subject,
        about: `${topic ?? rootType}|${subject === undefined ? topicOf(record.payload) : subject}`,
        order: nextMoment(),
        at: Date.now(),
      });
      return trigger;
    },

    /** False for an answer that comes too late to count. */
    isWanted({ type, meta }: ActionRecord): boolean {
      const question = meta && questions.get(meta);
      const [rootType, stage] = stageOf(type) ?? [];
      if (!question || question.rootType !== rootType || (stage !== 'SUCCESS' && stage !== 'FAILURE')) return true;
      if (asked.get(question.key)?.subject !== question.subject) return false;
      return (answered.get(placeOf(question)) ?? 0) <= question.order && !(stage === 'SUCCESS' && isOver(question));
    },

    /** What has to go before a record is stored: content about something else must not stay under the new title. */
    clearingBefore(record: ActionRecord): ActionRecord | null {
      const { type, meta } = record;
      const question = meta && questions.get(meta);
      const [rootType, stage] = stageOf(type) ?? [];
      if (question?.rootType === rootType && question) {
        if (stage === 'TRIGGER') {
          asked.set(question.key, question);
          running.add(question);
        }
        if (stage !== 'TRIGGER' && stage !== 'REQUEST') running.delete(question);
        if (stage === 'SUCCESS') {
          answered.set(placeOf(question), question.order);
          for (const value of valuesOf(question)) shown.set(value, question);
          return null;
        }
        if (stage !== 'TRIGGER' && !record.trigger) return null;
        const isOther = (content: Question | undefined) =>
          !!content && (stage === 'TRIGGER' ? content.about !== question.about : content.subject !== question.subject);
        return valuesOf(question).some((value) => isOther(shown.get(value))) ? clearing(question) : null;
      }
      // What has been emptied stays empty, whatever is still on its way.
      if (meta?.clearing) {
        for (const [key, last] of asked) {
          if (last.rootType === rootType && last.trigger.meta?.name === meta.name) asked.delete(key);
        }
      }
      // Whatever else is put there is no answer to what was asked.
      for (const value of sliceOf(meta?.name)?.valuesOf(type) ?? []) shown.delete(`${meta?.name}|${value}`);
      return null;
    },

    /** Something sent may have changed what is shown: the records that take it away. It is due to be asked for again. */
    takeBack(): ActionRecord[] {
      const past = new Set([...shown.values(), ...running].filter(isOver));
      // The last one may have failed, and has shown nothing.
      for (const question of past) due.add(asked.get(question.key) ?? question);
      return [...past].map(clearing);
    },

    /** Asks again for what is due, unless somebody has done so. */
    renewals(): ActionRecord[] {
      const open = [...due].filter((question) => asked.get(question.key) === question);
      due.clear();
      return open.map(again);
    },

    /** What has filled values of a slice, to be taken away and asked for as if for the first time. */
    anew(name: string, values: Iterable<string>): { gone: ActionRecord; trigger: ActionRecord }[] {
      const filled = new Set([...values].flatMap((value) => shown.get(`${name}|${value}`) ?? []));
      return [...filled].map((question) => ({
        gone: clearing(question),
        trigger: { ...again(question), meta: question.given },
      }));
    },

    /** Asks again for what has been there for long. A list that somebody has followed further keeps its rows. */
    refreshments(): ActionRecord[] {
      const limit = Date.now() - keptMs;
      const old = [...shown.values()].flatMap(({ at, key }) => (at < limit && asked.get(key)) || []);
      return [...new Set(old)]
        .filter((question) => !running.has(question) && pageOf(question.trigger.payload) === '1')
        .map(again);
    },
  };
}
