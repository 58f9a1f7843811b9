import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View, type ViewInstance } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { hasActionStatuses, isSameId, type NamedRequest, sumOf } from '#/data/core';
import { IFormUType, IQuestionUType } from '#/data/form';
import { myMechanicAction } from '#/data/mechanic';
import type { FormQuestion, Id } from '#/data/records';
import { moveFocusTo } from '#/platform/focus';
import { useScreenSize } from '#/platform/screen';
import { useAtomValue } from '#/platform/atom';
import { Button, Text } from '#/ui-kit/base';
import { useRetry } from '#/ui-kit/loadStatus';
import { t } from '#/ui-kit/texts';
import { useIsScreenFocused } from '#/ui-kit/useIsScreenFocused';
import { useIsShownLongEnough } from '#/ui-kit/useIsShownLongEnough';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { Announce } from '#/ui-kit/widgets/Announce';
import { firstChoice } from './answers/choices';
import { Conversation } from './duel/Conversation';
import { isConnectionSilent } from './duelHub';
import { FormTimer } from './FormTimer';
import { isUsable, lifelinesOf, usesLeft } from './lifelineRules';
import { Lifelines } from './Lifelines';
import { newsOf, resultAt } from './newsOf';
import type { PlayInfo, PlayState } from './playSlices';
import { Question } from './Question';
import { QuestionHeader } from './QuestionHeader';
import {
  activeQuestion,
  answeredBefore,
  isCountKnown,
  isAnsweredByPress,
  isLive,
  isOneByOne,
  questionCount,
  savedAnswer,
  savedOptionIds,
} from './runRules';
import { useAnswering } from './useAnswering';
import { type QuestionPage, usePageTurn } from './usePageTurn';

const Busy = createLoader<PlayState>('currentInfo', [
  myMechanicAction.completeForm,
  myMechanicAction.answerQuestion,
  myMechanicAction.useFormLifelines,
]);
const ofQuestions = [myMechanicAction.loadFormQuestions];
const ofForm = [...ofQuestions, myMechanicAction.loadCurrentUserFormDetail];

/** What somebody has chosen or written for a question that is sent by the button. */
interface Draft {
  questionId: Id;
  optionIds?: Id[];
  text?: string;
}

/** The questions of a run, one after the other, with all that belongs to answering them. */
export function QuestionList() {
  const info = useSelector((state: PlayState) => state.currentInfo, isSameRun);
  const { formDetail: form, sentAnswer, armedLifeline, formLifelines: usage, activeQuestionIndex: index } = info;
  const { answer, answerInWords, answerAgain, pass, spend } = useAnswering();
  const [draft, setDraft] = useState<Draft | null>(null);
  const isSilent = useAtomValue(isConnectionSilent);
  const isFocused = useIsScreenFocused();

  const question = activeQuestion(info);
  // What else is known of the form hides no question: its time is running.
  const retry = useRetry<PlayState>('currentInfo', question ? ofQuestions : ofForm);
  const isRead = useIsShownLongEnough(question?.QuestionId ?? '');
  const { isMeant, noteTap, noteTouch } = useMeantPress(question?.QuestionId);
  const result = resultAt(info, index);
  const isSent = (one: FormQuestion) => isSameId(sentAnswer?.QuestionId, one.QuestionId);
  const draftOf = (one: FormQuestion) => (isSameId(draft?.questionId, one.QuestionId) ? draft : null);
  const chosenFor = (one: FormQuestion): readonly Id[] => {
    if (isSent(one)) return sentAnswer?.OptionIds ?? [];
    const before = savedOptionIds(savedAnswer(form, one));
    return draftOf(one)?.optionIds ?? (before.length ? before : firstChoice(one));
  };
  const textFor = (one: FormQuestion) =>
    draftOf(one)?.text ?? savedAnswer(form, one)?.FormOptionPartyStats?.[0]?.Answer ?? '';

  const choose = (one: FormQuestion, optionIds: Id[]) => {
    if (armedLifeline) answerAgain(optionIds);
    else if (isAnsweredByPress(one)) {
      noteTap(one.QuestionId);
      answer(one, optionIds);
    } else if (!isSent(one)) setDraft({ questionId: one.QuestionId, optionIds });
  };
  const write = (one: FormQuestion, text: string) => setDraft({ questionId: one.QuestionId, text });
  useSavedChoice(question, form && question ? savedOptionIds(savedAnswer(form, question)) : [], answer);

  // Where all questions are known, the next one follows at once, and the result needs a moment.
  const lookMs = !isOneByOne(form) && resultAt(info, index - 1) !== null ? 250 : 0;
  const { pages, turned } = usePageTurn({ question, index }, lookMs);

  const isAnswered = !!question && isSent(question);
  // It may bring more time.
  const isHelped = useIsUnderway(myMechanicAction.useFormLifelines);
  // Whoever wanted to answer again would answer the next question so.
  const isNextComing = useIsUnderway(myMechanicAction.loadFormQuestions);
  // Where nothing is asked, no time is running out: the run may be over, or its next question still missing.
  const isStopped = isAnswered || isHelped || !question;
  const before = answeredBefore(info);
  const inRun = (indexes: readonly number[]) => indexes.map((one) => before + one);
  const timeIsUp = () => question && pass(question);
  const lifelines = lifelinesOf(form, usage);
  const helpLeft = sumOf(lifelines.map((lifeline) => usesLeft(lifeline, usage)));
  const renderPage = (page: QuestionPage) => {
    const one = page.question;
    return (
      <Question
        question={one}
        formUType={form?.FormUType}
        activeOptionIds={one ? chosenFor(one) : []}
        isClosed={!isRead && !isLive(form)}
        onSelectedOptionIds={one ? (ids) => choose(one, ids) : undefined}
        text={one ? textFor(one) : ''}
        onFreeTextChanged={one ? (text) => write(one, text) : undefined}
        correctOptionIds={info.correctIds}
        isCorrect={armedLifeline ? null : resultAt(info, page.index)}
        userAnswers={info.userAnswers}
      />
    );
  };

  return (
    <View style={styles.area}>
      <QuestionHeader
        formUType={form?.FormUType}
        deadline={info.activeQuestionDeadline}
        formDeadline={info.formDeadline}
        isStopped={isStopped}
        question={question}
        activeIndex={before + index}
        count={questionCount(info)}
        isOpenEnded={!isCountKnown(info)}
        correctIndexes={inRun(info.correctIndexes)}
        wrongIndexes={inRun(info.wrongIndexes)}
        rivalTimer={info.rivalTimer}
        isLineSilent={isSilent}
        containerStyle={styles.header}
        onTimeIsUpQuestion={timeIsUp}
        onTimeIsUpForm={timeIsUp}
      />
      {form?.FormUType === IFormUType.Quiz && (
        <FormTimer deadline={info.formDeadline} isStopped={isStopped} onTimeIsUpForm={timeIsUp} />
      )}
      <Announce>{isFocused && newsOf(info)}</Announce>
      <Announce>{isSilent && t('duel_line_silent')}</Announce>
      {retry ? (
        <LoadFailure onRetry={retry} />
      ) : (
        <Pages pages={pages} turned={turned} helpLeft={helpLeft} render={renderPage} onTouch={noteTouch} />
      )}
      {!!lifelines.length && !!question && !retry && (
        <Lifelines
          lifelines={lifelines}
          usage={usage}
          isUsable={(lifeline) =>
            !armedLifeline && !isNextComing && isUsable(lifeline, { form, usage, question, isCorrect: result })
          }
          onUse={(lifeline) => spend(lifeline, question, result === false)}
        />
      )}
      {form?.FormUType === IFormUType.RealTime && isAnswered && !info.userAnswers?.length && <Waiting />}
      {!!question && !retry && (
        <SendButton
          question={question}
          isSurvey={form?.FormUType === IFormUType.Survey}
          chosen={chosenFor(question)}
          text={textFor(question)}
          isBusy={isAnswered || !isRead}
          isMeant={isMeant || !!draftOf(question)}
          onSend={(ids) => {
            noteTap(null);
            answer(question, ids);
          }}
          onSendText={(text) => answerInWords(question, text)}
        />
      )}
      <Conversation />
      <Busy />
    </View>
  );
}

const useIsUnderway = (request: NamedRequest) =>
  useSelector(({ currentInfo }: PlayState) => hasActionStatuses(currentInfo.actionStatuses, [request]));

/** The clocks draw themselves, and how requests stand is the loader's matter. */
function isSameRun(before: PlayInfo, now: PlayInfo): boolean {
  const { actionStatuses: _before, failedRequests: _failedBefore, ...old } = before;
  const { actionStatuses: _now, failedRequests: _failedNow, ...current } = now;
  return shallowEqual(old, current);
}

/** In a survey that is taken up again, what had been answered by a press is answered so again. */
function useSavedChoice(
  question: FormQuestion | null,
  saved: Id[],
  answer: (question: FormQuestion, ids: Id[]) => void,
) {
  const key = saved.join();
  useEffect(() => {
    if (question && key && isAnsweredByPress(question)) answer(question, saved);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- "key" stands for what was saved
  }, [question, key, answer]);
}

const unhurriedMs = 3000;

/**
 * In surveys a tap answers at once. Whoever then presses the button as well means the question that they have answered,
 * though the next one stands above it by now: there it acts once they have touched that one, or could read it.
 */
function useMeantPress(questionId: Id = '') {
  const [tapped, setTapped] = useState<Id | null>(null);
  const [touched, setTouched] = useState<Id | null>(null);
  const isRead = useIsShownLongEnough(questionId, unhurriedMs);
  return {
    isMeant: tapped === null || tapped === questionId || touched === questionId || isRead,
    noteTap: setTapped,
    noteTouch: () => setTouched(questionId),
  };
}

interface PagesProps {
  pages: readonly QuestionPage[];
  turned: Animated.Value;
  /** How often lifelines can still be used. */
  helpLeft: number;
  render: (page: QuestionPage) => React.ReactNode;
  onTouch: () => void;
}

function Pages({ pages, turned, helpLeft, render, onTouch }: PagesProps) {
  const { width } = useScreenSize();
  const isTurning = pages.length > 1;
  const questionId = pages.at(-1)?.question?.QuestionId;
  const shown = useRef<ViewInstance>(null);
  // What had a keyboard's focus has gone with the question before, or is a lifeline that is spent.
  const helpBefore = useRef(helpLeft);
  useEffect(() => {
    if (isTurning || helpLeft < helpBefore.current) moveFocusTo(shown.current);
    helpBefore.current = helpLeft;
  }, [isTurning, questionId, helpLeft]);
  const hearTouch = () => {
    onTouch();
    return false;
  };
  return (
    <View onStartShouldSetResponderCapture={hearTouch} style={styles.pages}>
      {pages.map((page, place) => {
        const isLeaving = isTurning && place === 0;
        const way = isLeaving ? [0, -width] : [isTurning ? width : 0, 0];
        const translateX = turned.interpolate({ inputRange: [0, 1], outputRange: way });
        return (
          <Animated.View
            key={page.question?.QuestionId ?? 'none'}
            ref={isLeaving ? undefined : shown}
            tabIndex={-1}
            // What is asked has been said by then.
            role="group"
            aria-label={t('quiz_question')}
            pointerEvents={isLeaving ? 'none' : 'auto'}
            aria-hidden={isLeaving}
            style={[StyleSheet.absoluteFill, { transform: [{ translateX }] }]}
          >
            {render(page)}
          </Animated.View>
        );
      })}
    </View>
  );
}

/** The others in a live quiz are still thinking. */
function Waiting() {
  return (
    <>
      <Announce>{t('quiz_duel_answers_collecting')}</Announce>
      <Text text="quiz_duel_answers_collecting" weight="600" align="center" style={styles.waiting} />
    </>
  );
}

interface SendProps {
  question: FormQuestion;
  isSurvey: boolean;
  chosen: readonly Id[];
  text: string;
  isBusy: boolean;
  isMeant: boolean;
  onSend: (optionIds: Id[]) => void;
  onSendText: (text: string) => void;
}

const goesOnWith: readonly (string | undefined)[] = [
  IQuestionUType.Info,
  IQuestionUType.SingleNetPromoterScore,
  IQuestionUType.FreeText,
];

/** For whatever a press on an option does not answer; in surveys also to leave a question out. */
function SendButton({ question, isSurvey, chosen, text, isBusy, isMeant, onSend, onSendText }: SendProps) {
  if (!isSurvey && isAnsweredByPress(question)) return null;
  const isText = question.QuestionUType === IQuestionUType.FreeText;
  const isContinued = !isSurvey && !question.IsMultiple && goesOnWith.includes(question.QuestionUType);
  const isMissing = question.IsMultiple ? !chosen.length : isText && !text.trim();
  return (
    <Button
      text={isContinued ? 'quiz_continue' : 'quiz_next_question'}
      eventName="send_answer"
      disabled={isMissing}
      isBusy={isBusy}
      aria-disabled={!isMeant}
      onPress={() => isMeant && (isText ? onSendText(text) : onSend([...chosen]))}
      style={[styles.send, !isMeant && styles.resting]}
    />
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  header: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 4 },
  pages: { flex: 1, overflow: 'hidden' },
  waiting: { marginVertical: 16 },
  resting: { opacity: 0.45 },
  send: { marginHorizontal: 16, marginTop: 8, marginBottom: 16 },
});
