import type { ActionRecord } from './actions';
import { stageOf } from './actionStatuses';
import { ageOf } from './ageOf';
import { isPast, nextMoment } from './facts';
import type { Followed } from './furtherPages';
import type { NamedSlice } from './namedSlice';
import { serviceOf } from './pipelines';
import { pageOf, subjectOf, topicOf, withPage } from './subjectOf';

/** What a trigger asks. */
export interface Question {
  trigger: ActionRecord;
  rootType: string;
  /** Questions with one key take each other's place. */
  key: string;
  subject: string;
  /** Coarser than the subject: content about the same may stay until the answer is there. */
  about: string;
  /** The values that hold the answer. */
  values: readonly string[];
  /** Its answer stands beside others: it takes no place, and nobody takes it away. */
  gathers: boolean;
  /** Steps follow from its answer: a page has asked, and not the store. */
  isHeard: boolean;
  /** Which of two was asked later. */
  order: number;
  at: number;
  end: 'answered' | 'failed' | null;
  /** What was sent meanwhile has changed a row, of which its answer may not know. */
  isOutdated?: boolean;
}

/** The answer that values hold, with the question for its first page. */
interface Content extends Followed {
  question: Question;
}

/** How long an answer passes for the present state. */
export const keptMs = 5 * 60_000;
const successOf = (rootType: string) => `${rootType}/SUCCESS`;

/** Sees to it that a value never holds anything but what was asked for last, as the server tells it now. */
export function questionsOf(sliceOf: (name: string | undefined) => NamedSlice | undefined) {
  /** The last question of each key. For a list that is the one for its first page. */
  const asked = new Map<string, Question>();
  const shown = new Map<string, Content>();

  const isOver = ({ trigger, order, isOutdated }: Question) =>
    isOutdated || isPast(serviceOf(trigger.type)?.tells ?? [], order);
  const isSame = (one: Question, other: Question) => one.about === other.about && one.subject === other.subject;
  const listSubject = ({ about, subject }: Question) => `${about}|${subject}`;
  const firstOf = (question: Question) => {
    const last = asked.get(question.key);
    return last && pageOf(question.trigger.payload) > 1 && isSame(last, question) ? last : question;
  };

  const clearing = ({ rootType, trigger }: Question): ActionRecord => ({
    type: successOf(rootType),
    payload: null,
    meta: { name: trigger.meta?.name, clearing: true },
  });

  /** What all its values hold of the same. */
  function contentOf(question: Question): Content | null {
    const [content, ...others] = question.values.map((value) => shown.get(value));
    const isThere = [content, ...others].every((held) => held && isSame(held.question, question));
    return (isThere && content) || null;
  }

  /** Rows of a list that somebody has followed stay until the new ones come, or can't be had. */
  const isKept = ({ question, pageCount }: Content) => question.gathers || pageCount > 1;

  /** Only the latest question counts, and only its latest answer. A further page has to follow on what is there. */
  function isWanted(question: Question): boolean {
    const last = asked.get(question.key);
    if (!last || !isSame(last, question)) return false;
    const content = contentOf(question);
    if (firstOf(question) !== question) return content?.pageCount === pageOf(question.trigger.payload) - 1;
    return !content || content.question.order <= question.order;
  }

  /** Takes away what a question does not ask for. */
  function clear(question: Question, isOther: (content: Content) => boolean): ActionRecord | null {
    const contents = question.values.flatMap((value) => shown.get(value) ?? []);
    if (question.gathers || !contents.some(isOther)) return null;
    for (const value of question.values) shown.delete(value);
    return clearing(question);
  }

  return {
    isOver,
    isWanted,

    /** Null where answers to a trigger never get in each other's way. */
    of(trigger: ActionRecord, isHeard: boolean): Question | null {
      const { name, for: given } = trigger.meta ?? {};
      const [rootType = ''] = stageOf(trigger.type) ?? [];
      const reads = !!serviceOf(trigger.type)?.reads;
      if (given === undefined && !reads) return null;
      const slice = sliceOf(name);
      const filled = (reads && slice?.valuesOf(successOf(rootType))) || [];
      const gathers = !!slice?.gathers(successOf(rootType));
      const subject = subjectOf(trigger.payload);
      return {
        trigger,
        rootType,
        key: `${name}|${rootType}${gathers ? `|${subject}` : ''}`,
        subject,
        about: `${rootType}|${topicOf(trigger.payload)}`,
        values: filled.map((value) => `${name}|${value}${gathers ? `|${rootType}|${subject}` : ''}`),
        gathers,
        isHeard,
        order: nextMoment(),
        at: Date.now(),
        end: null,
      };
    },

    /** Whether a question on its way is still the one that would be asked now. */
    isLast: (question: Question) => asked.get(question.key) === firstOf(question) && !isOver(question),

    /** Whether a list is still what was asked for last. Once people look for something else, it has no further page. */
    goesOn: ({ subject }: Followed) => [...asked.values()].some((last) => listSubject(last) === subject),

    isFurther: (question: Question | null, first: Question) =>
      !!question && question.order < first.order && pageOf(question.trigger.payload) > 1 && isSame(question, first),

    /** Whether its answer is there, or what will do until it comes. */
    isThere(question: Question): boolean {
      const content = contentOf(question);
      if (!content || (isOver(content.question) && !isKept(content))) return false;
      return content.pageCount >= pageOf(question.trigger.payload);
    },

    /** From now on this is asked for. What has to go for that is returned. */
    ask(question: Question): ActionRecord | null {
      if (firstOf(question) !== question) return null;
      const { key, values } = question;
      for (const [other, last] of asked) {
        // What fills the same values in another way has had its turn.
        if (other !== key && last.values.length && last.values.every((value) => values.includes(value))) {
          asked.delete(other);
        }
      }
      asked.set(key, question);
      return clear(question, (content) => content.question.about !== question.about);
    },

    /** How many pages belong to the answer: whoever asks for a list again gets it as far as somebody has followed it. */
    countPages(question: Question): number {
      const content = contentOf(question);
      if (!content || question.gathers) return 1;
      return content.isFurtherDown ? content.pageCount : content.countAtTop;
    },

    /** From now on its values hold the answer. Null where that comes too late to count. */
    answer(question: Question, pageCount = pageOf(question.trigger.payload)): Followed | null {
      if (!isWanted(question) || isOver(question)) return null;
      const first = firstOf(question);
      const before = contentOf(question);
      // A further page makes those before it no newer.
      const oldest = before && first !== question ? before.question : first;
      const isFurtherDown = !!before?.isFurtherDown;
      const countAtTop = isFurtherDown ? Math.min(before!.countAtTop, pageCount) : pageCount;
      const trigger = { ...first.trigger, payload: withPage(first.trigger.payload, 1) };
      const content = {
        question: oldest,
        trigger,
        subject: listSubject(first),
        begunAt: before?.begunAt ?? first.order,
        pageCount,
        countAtTop,
        isFurtherDown,
      };
      for (const value of question.values) shown.set(value, content);
      oldest.end = 'answered';
      return content;
    },

    /** What has to go once it can't be had. */
    fail(question: Question): ActionRecord | null {
      question.end = 'failed';
      if (firstOf(question) !== question) return null;
      return clear(question, ({ question: held }) => !isSame(held, question) || isOver(held));
    },

    /** Values of a slice have been set or emptied: whatever was known of them is over. */
    forget({ type, meta }: ActionRecord, values: readonly string[]): void {
      const { name } = meta ?? {};
      const [rootType] = stageOf(type) ?? [];
      // What has been emptied stays empty, whatever is still on its way.
      if (meta?.clearing) {
        for (const [key, last] of asked) {
          if (last.rootType === rootType && last.trigger.meta?.name === name) asked.delete(key);
        }
      }
      for (const value of values) {
        const place = `${name}|${value}`;
        for (const held of [...shown.keys()]) if (held === place || held.startsWith(`${place}|`)) shown.delete(held);
      }
    },

    /** Something sent has changed rows of these values: what is still on its way for them has to be asked again. */
    outdate(name: string | undefined, values: readonly string[]): void {
      const places = values.map((value) => `${name}|${value}`);
      for (const last of asked.values()) {
        last.isOutdated ||= !last.end && last.values.some((one) => places.includes(one));
      }
    },

    /** Something sent may have changed what is shown: the records that take it away. */
    takeBack(): ActionRecord[] {
      const past = [...new Set(shown.values())].filter((content) => isOver(content.question) && !isKept(content));
      return past.map(({ question }) => clearing(question));
    },

    /**
     * What to ask again: what something sent may have changed, what has been there for long, and what could not be had.
     */
    renewals(sinceMs: number, isComing: boolean): { trigger: ActionRecord; isHeard: boolean }[] {
      const due = [...asked.values()].filter((last) => {
        const held = contentOf(last)?.question;
        if (last.isOutdated) return true;
        if (held) return isOver(held) || ageOf(held.at) > sinceMs;
        // What has been put there since by hand is left alone, and what could not be had is for those who come to see it.
        return last.end !== 'answered' && (isComing || !last.end) && last.values.length > 0;
      });
      return due.map(({ trigger, isHeard, end }) => ({
        trigger: { ...trigger, payload: withPage(trigger.payload, 1) },
        isHeard: isHeard && end !== 'answered',
      }));
    },

    /** What has filled values of a slice, to be taken away and asked for as if for the first time. */
    anew(name: string, values: Iterable<string>): { gone: ActionRecord; trigger: ActionRecord }[] {
      const filled = new Set([...values].flatMap((value) => shown.get(`${name}|${value}`) ?? []));
      return [...filled].map(({ question, trigger }) => ({ gone: clearing(question), trigger }));
    },
  };
}
