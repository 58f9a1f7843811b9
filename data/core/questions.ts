import type { ActionRecord } from './actions';
import { stageOf } from './actionStatuses';
import { isPast, nextMoment } from './facts';
import type { NamedSlice } from './namedSlice';
import { isFollowed } from './furtherPages';
import { serviceOf } from './pipelines';
import { pageOf, subjectOf, topicOf, withPage } from './subjectOf';

/** What a trigger asks. */
export interface Question {
  trigger: ActionRecord;
  rootType: string;
  /** Questions with one key take each other's place. */
  key: string;
  subject: string | number | null;
  /** Coarser than the subject: content about the same may stay until the answer is there. */
  about: string;
  /** The values that hold the answer. */
  values: readonly string[];
  /** Its answer stands beside others: it takes no place, and nobody takes it away. */
  gathers: boolean;
  /** Which of two was asked later. */
  order: number;
  at: number;
}

/** How long an answer passes for the present state. */
export const keptMs = 5 * 60_000;
const successOf = (rootType: string) => `${rootType}/SUCCESS`;

/** Sees to it that a value never holds anything but what was asked for last, as the server tells it now. */
export function questionsOf(sliceOf: (name: string | undefined) => NamedSlice | undefined) {
  /** The last question of each key. */
  const asked = new Map<string, Question>();
  /** The question that the content of a value answers. */
  const shown = new Map<string, Question>();

  const isOver = ({ trigger, order }: Question) => isPast(serviceOf(trigger.type)?.tells ?? [], order);
  const isLast = (question: Question) => asked.get(question.key) === question;

  const clearing = ({ rootType, trigger }: Question): ActionRecord => ({
    type: successOf(rootType),
    payload: null,
    meta: { name: trigger.meta?.name, clearing: true },
  });

  function isThere({ values, about, subject, trigger }: Question): boolean {
    const page = pageOf(trigger.payload);
    return (
      values.length > 0 &&
      values.every((value) => {
        const content = shown.get(value);
        if (!content || isOver(content) || content.about !== about || content.subject !== subject) return false;
        return pageOf(content.trigger.payload) >= page;
      })
    );
  }

  /** Only the latest question counts, and only its latest answer. A further page has to follow on what is there. */
  function isWanted({ key, subject, order, values, trigger }: Question): boolean {
    if (asked.get(key)?.subject !== subject) return false;
    const page = pageOf(trigger.payload);
    return !values.some((value) => {
      const content = shown.get(value);
      if (content?.subject !== subject) return false;
      const last = pageOf(content.trigger.payload);
      return page > last + 1 || (page === last && content.order > order);
    });
  }

  /** Content about something else must not stay under the new title. */
  function clearOthers(question: Question, name: 'about' | 'subject'): ActionRecord | null {
    const { values, gathers } = question;
    const isOther = (value: string) => shown.has(value) && shown.get(value)?.[name] !== question[name];
    if (gathers || !values.some(isOther)) return null;
    for (const value of values) shown.delete(value);
    return clearing(question);
  }

  return {
    isLast,
    isOver,
    isThere,

    /** Null where answers to a trigger never get in each other's way. */
    of(trigger: ActionRecord): Question | null {
      const { name, topic, for: given } = trigger.meta ?? {};
      const [rootType = ''] = stageOf(trigger.type) ?? [];
      const slice = sliceOf(name);
      const reads = !!serviceOf(trigger.type)?.reads;
      const filled = (reads && slice?.valuesOf(successOf(rootType))) || [];
      if (given === undefined && !filled.length) return null;
      const gathers = !!slice?.gathers(successOf(rootType));
      const subject = given === undefined ? subjectOf(trigger.payload) : given;
      const kind = topic ?? rootType;
      return {
        trigger,
        rootType,
        key: `${name}|${kind}${gathers && given === undefined ? `|${subject}` : ''}`,
        subject,
        about: `${kind}|${given === undefined ? topicOf(trigger.payload) : given}`,
        values: filled.map((value) => `${name}|${value}${gathers ? `|${kind}|${subject}` : ''}`),
        gathers,
        order: nextMoment(),
        at: Date.now(),
      };
    },

    /** Whether somebody is further down in the list that a question would begin anew. */
    isRead(question: Question): boolean {
      const [content] = question.values.flatMap((value) => shown.get(value) ?? []);
      return !!content && pageOf(question.trigger.payload) === 1 && isThere(question) && isFollowed(content.trigger);
    },

    /** From now on this is asked for. What has to go for that is returned. */
    ask(question: Question): ActionRecord | null {
      asked.set(question.key, question);
      return clearOthers(question, 'about');
    },

    isWanted,

    /** From now on its values hold the answer, unless that comes too late to count. */
    answer(question: Question): boolean {
      if (!isWanted(question) || isOver(question)) return false;
      for (const value of question.values) shown.set(value, question);
      return true;
    },

    /** What has to go once it can't be had. */
    fail: (question: Question) => clearOthers(question, 'subject'),

    /** A record that is no answer to what was asked here puts something into values, or empties them. */
    put({ type, meta }: ActionRecord): void {
      const { name } = meta ?? {};
      const [rootType] = stageOf(type) ?? [];
      // What has been emptied stays empty, whatever is still on its way.
      if (meta?.clearing) {
        for (const [key, last] of asked) {
          if (last.rootType === rootType && last.trigger.meta?.name === name) asked.delete(key);
        }
      }
      for (const value of sliceOf(name)?.valuesOf(type) ?? []) {
        const place = `${name}|${value}`;
        for (const held of [...shown.keys()]) if (held === place || held.startsWith(`${place}|`)) shown.delete(held);
      }
    },

    /** Something sent may have changed what is shown: the records that take it away. */
    takeBack: (): ActionRecord[] =>
      [...new Set(shown.values())].filter((question) => !question.gathers && isOver(question)).map(clearing),

    /**
     * What to ask again: what something sent may have changed, also while it is on its way, and what has been there for
     * long.
     */
    renewals(underway: readonly Question[], sinceMs: number): ActionRecord[] {
      const limit = Date.now() - sinceMs;
      const due = [...shown.values(), ...underway].flatMap((question) => {
        const last = asked.get(question.key);
        if (!last || question.gathers) return [];
        return isOver(last) || question.at < limit ? last : [];
      });
      return [...new Set(due)].map(({ trigger }) => ({ ...trigger, payload: withPage(trigger.payload, 1) }));
    },

    /** What has filled values of a slice, to be taken away and asked for as if for the first time. */
    anew(name: string, values: Iterable<string>): { gone: ActionRecord; trigger: ActionRecord }[] {
      const filled = new Set([...values].flatMap((value) => shown.get(`${name}|${value}`) ?? []));
      return [...filled].map((question) => ({
        gone: clearing(question),
        trigger: { ...question.trigger, payload: withPage(question.trigger.payload, 1) },
      }));
    },
  };
}
