import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View, type ViewInstance } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { hasActionStatuses, isSameId, type RequestOrRootType, sumOf } from '#/data/core';
import { IFormUType, IQuestionUType } from '#/data/form';
import { myMechanicAction } from '#/data/mechanic';
import type { FormQuestion, Id } from '#/data/records';
import { moveFocusTo } from '#/platform/focus';
import { useScreenSize } from '#/platform/screen';
import { useAtomValue } from '#/platform/atom';
import { Button, Text } from '#/ui-kit/base';
import { landmark } from '#/ui-kit/base/landmark';
import { useRetry } from '#/ui-kit/loadStatus';
import { t } from '#/ui-kit/texts';
import { useIsScreenFocused } from '#/ui-kit/useIsScreenFocused';
import { useIsShownLongEnough } from '#/ui-kit/useIsShownLongEnough';
import { createLoader, Loader } from '#/ui-kit/widgets/Loader';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { Announce, AnnounceAfterLoader } from '#/ui-kit/widgets/Announce';
import { firstChoice } from './answers/choices';
import { Conversation } from './duel/Conversation';
import { isConnectionSilent } from './duelHub';
import { FormTimer } from './FormTimer';
import { isUsable, lifelinesOf, usesLeft } from './lifelineRules';
import { hasEnded } from './nextStep';
import { Lifelines } from './Lifelines';
import { announcementOf, resultAt } from './announcementOf';
import type { PlayInfo, PlayState } from './playSlices';
import { Question } from './Question';
import { QuestionHeader } from './QuestionHeader';
import {
  activeQuestion,
  answeredBefore,
  isCountKnown,
  isAnsweredByPress,
  isLastQuestion,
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
const questionRequests = [myMechanicAction.loadFormQuestions];
const formRequests = [...questionRequests, myMechanicAction.loadCurrentUserFormDetail];

/** An answer that the button sends. */
interface Draft {
  questionId: Id;
  optionIds?: Id[];
  text?: string;
}

/** Shows the current question of a run, with everything that belongs to answering it. */
export function QuestionList() {
  const info = useSelector((state: PlayState) => state.currentInfo, isSameRun);
  const { formDetail: form, sentAnswer, secondAnswerLifeline, formLifelines: usage, activeQuestionIndex: index } = info;
  const { answer, answerWithText, answerAgain, pass, spendLifeline } = useAnswering();
  const [draft, setDraft] = useState<Draft | null>(null);
  const isSilent = useAtomValue(isConnectionSilent);
  const isSurvey = form?.FormUType === IFormUType.Survey;
  const isFocused = useIsScreenFocused();

  const question = activeQuestion(info);
  const announcement = announcementOf(info);
  // A pressed option also says its result when it gets the focus back, "Sonraki" doesn't. After the last question, there is
  // no time to wait.
  const canWait = !!question && !isAnsweredByPress(question) && !isLastQuestion(info);
  const AnnounceResult = canWait ? AnnounceAfterLoader : Announce;
  // Once there is a question, ignore that other data of the form has failed to load: its time is running. If the question
  // has no time of its own, only the form tells when the run began.
  const isEndKnown = !!question?.Duration || !form?.CompletionDuration || !!form.Stat;
  const retry = useRetry<PlayState>('currentInfo', question && isEndKnown ? questionRequests : formRequests);
  const { isIntentional, noteTap, noteTouch } = useIntentionalPress(question?.QuestionId);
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
    if (secondAnswerLifeline) answerAgain(optionIds);
    else if (isAnsweredByPress(one)) {
      if (isSurvey) noteTap(one.QuestionId);
      answer(one, optionIds);
    } else if (!isSent(one)) setDraft({ questionId: one.QuestionId, optionIds });
  };
  const write = (one: FormQuestion, text: string) => setDraft({ questionId: one.QuestionId, text });
  useSavedChoice(question, form && question ? savedOptionIds(savedAnswer(form, question)) : [], answer);

  // If all questions are known, the next one follows at once. First show the result for a moment.
  const resultMs = !isOneByOne(form) && resultAt(info, index - 1) !== null ? 250 : 0;
  // The next question only slides in after `resultMs`.
  const isRead = useIsShownLongEnough(question?.QuestionId ?? '', Math.max(500, resultMs + 400));
  const isOver = info.questions?.length === 0;
  const isLoadingForm = useIsPending(myMechanicAction.loadCurrentUserFormDetail);
  const { pages, turned } = usePageTurn(isOver ? null : { question, index }, resultMs);

  const isAnswered = !!question && isSent(question);
  // Stops the clock: the lifeline may add time.
  const isUsingLifeline = useIsPending(myMechanicAction.useFormLifelines);
  // Disables the lifelines: a second answer would go to the next question.
  const isLoadingNext = useIsPending(myMechanicAction.loadFormQuestions);
  // A quiz that opens has no question yet, but placeholders. There, the loader would only cover the back arrow.
  const isNextLate = useIsShownLongEnough(isLoadingNext, 1000) && isLoadingNext && !!question;
  // Without a question, no time can run out: the run is over, or the next question is still loading.
  const isStopped = isAnswered || isUsingLifeline || !question;
  // Users may take their time for a second answer, but no longer than the quiz lasts.
  const isFormStopped = isStopped && !secondAnswerLifeline;
  const before = answeredBefore(info);
  const inRun = (indexes: readonly number[]) => indexes.map((one) => before + one);
  const handleTimeUp = () => question && pass(question);
  const lifelines = lifelinesOf(form, usage);
  const canUseLifelines = !!lifelines.length && !isUsingLifeline;
  const areLifelinesRead = useIsShownLongEnough(canUseLifelines) && canUseLifelines;
  const lifelineUses = sumOf(lifelines.map((lifeline) => usesLeft(lifeline, usage)));
  const renderPage = (page: QuestionPage) => {
    const one = page.question;
    return (
      <Question
        question={one}
        formUType={form?.FormUType}
        activeOptionIds={one ? chosenFor(one) : []}
        isClosed={!isRead}
        onSelectedOptionIds={one ? (ids) => choose(one, ids) : undefined}
        text={one ? textFor(one) : ''}
        onFreeTextChanged={one ? (text) => write(one, text) : undefined}
        correctOptionIds={info.correctIds}
        isCorrect={secondAnswerLifeline ? null : resultAt(info, page.index)}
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
        isStopped={question?.Duration ? isStopped : isFormStopped}
        question={question}
        activeIndex={before + index}
        count={questionCount(info)}
        isOpenEnded={!isCountKnown(info)}
        correctIndexes={inRun(info.correctIndexes)}
        wrongIndexes={inRun(info.wrongIndexes)}
        rivalTimer={info.rivalTimer}
        isLineSilent={isSilent}
        containerStyle={styles.header}
        onTimeIsUpQuestion={handleTimeUp}
        onTimeIsUpForm={handleTimeUp}
      />
      {form?.FormUType === IFormUType.Quiz && (
        <FormTimer
          key={question?.QuestionId}
          deadline={info.formDeadline}
          isStopped={isFormStopped}
          onTimeIsUpForm={handleTimeUp}
        />
      )}
      <AnnounceResult>{isFocused && announcement.result}</AnnounceResult>
      <AnnounceAfterLoader>{isFocused && announcement.question}</AnnounceAfterLoader>
      <Announce>{isSilent && t('duel_line_silent')}</Announce>
      {retry ? (
        <LoadFailure onRetry={retry} />
      ) : (
        <Pages pages={pages} turned={turned} lifelineUses={lifelineUses} render={renderPage} onTouch={noteTouch} />
      )}
      {!!lifelines.length && !!question && !retry && (
        <Lifelines
          lifelines={lifelines}
          usage={usage}
          isClosed={!isRead || !areLifelinesRead}
          isUsable={(lifeline) =>
            !secondAnswerLifeline &&
            !isLoadingNext &&
            (result === null || !hasEnded(info, info.answerResult?.Data?.FormPartyStatStatus)) &&
            isUsable(lifeline, { form, usage, question, isCorrect: result })
          }
          onUse={(lifeline) => spendLifeline(lifeline, question, result === false)}
        />
      )}
      {form?.FormUType === IFormUType.RealTime && isAnswered && !info.userAnswers?.length && <Waiting />}
      {!!question && !retry && (
        <SendButton
          question={question}
          isSurvey={isSurvey}
          chosen={chosenFor(question)}
          text={textFor(question)}
          isBusy={isAnswered || !isRead}
          isIntentional={isIntentional || !!draftOf(question)}
          onSend={(ids) => {
            noteTap(null);
            answer(question, ids);
          }}
          onSendText={(text) => answerWithText(question, text)}
        />
      )}
      <Conversation />
      <Busy />
      <Loader isLoading={isNextLate || (isOver && isLoadingForm)} />
    </View>
  );
}

const useIsPending = (request: RequestOrRootType) =>
  useSelector(({ currentInfo }: PlayState) => hasActionStatuses(currentInfo.actionStatuses, [request]));

/** Ignores the states of requests, so that the questions don't render again for them. */
function isSameRun(before: PlayInfo, now: PlayInfo): boolean {
  const { actionStatuses: _before, failedRequests: _failedBefore, ...old } = before;
  const { actionStatuses: _now, failedRequests: _failedNow, ...current } = now;
  return shallowEqual(old, current);
}

/** When a survey is resumed, sends a saved answer again if pressing an option had sent it. */
function useSavedChoice(
  question: FormQuestion | null,
  saved: Id[],
  answer: (question: FormQuestion, ids: Id[]) => void,
) {
  const key = saved.join();
  useEffect(() => {
    if (question && key && isAnsweredByPress(question)) answer(question, saved);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- `key` stands for `saved`
  }, [question, key, answer]);
}

const unhurriedMs = 3000;

/**
 * In surveys, pressing an option sends the answer and shows the next question. Some users then still press the button
 * for the previous one, so it only works once they have touched the new question or had time to read it.
 */
function useIntentionalPress(questionId: Id = '') {
  const [tapped, setTapped] = useState<Id | null>(null);
  const [touched, setTouched] = useState<Id | null>(null);
  const isRead = useIsShownLongEnough(questionId, unhurriedMs);
  return {
    isIntentional: tapped === null || tapped === questionId || touched === questionId || isRead,
    noteTap: setTapped,
    noteTouch: () => setTouched(questionId),
  };
}

interface PagesProps {
  pages: readonly QuestionPage[];
  turned: Animated.Value;
  /** How often lifelines can still be used, all together. */
  lifelineUses: number;
  render: (page: QuestionPage) => React.ReactNode;
  onTouch: () => void;
}

function Pages({ pages, turned, lifelineUses, render, onTouch }: PagesProps) {
  const { width } = useScreenSize();
  const isTurning = pages.length > 1;
  const questionId = pages.at(-1)?.question?.QuestionId;
  const shown = useRef<ViewInstance>(null);
  // The focused control was part of the previous question, or a lifeline that is now used up.
  const previousUses = useRef(lifelineUses);
  useEffect(() => {
    if (isTurning || lifelineUses < previousUses.current) moveFocusTo(shown.current);
    previousUses.current = lifelineUses;
  }, [isTurning, questionId, lifelineUses]);
  const noteTouch = () => {
    onTouch();
    return false;
  };
  return (
    <View onStartShouldSetResponderCapture={noteTouch} style={styles.pages}>
      {pages.map((page, place) => {
        const isLeaving = isTurning && place === 0;
        const way = isLeaving ? [0, -width] : [isTurning ? width : 0, 0];
        const translateX = turned.interpolate({ inputRange: [0, 1], outputRange: way });
        return (
          <Animated.View
            key={page.question?.QuestionId ?? 'none'}
            ref={isLeaving ? undefined : shown}
            tabIndex={-1}
            // The question itself has already been announced.
            {...landmark('group', t('quiz_question'))}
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

/** Shown while others in a live quiz are still answering. */
function Waiting() {
  return (
    <>
      <AnnounceAfterLoader>{t('quiz_duel_answers_collecting')}</AnnounceAfterLoader>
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
  isIntentional: boolean;
  onSend: (optionIds: Id[]) => void;
  onSendText: (text: string) => void;
}

const continuedTypes: readonly (string | undefined)[] = [
  IQuestionUType.Info,
  IQuestionUType.SingleNetPromoterScore,
  IQuestionUType.FreeText,
];

/** Sends answers that pressing an option doesn't send. In surveys, it also skips questions. */
function SendButton({ question, isSurvey, chosen, text, isBusy, isIntentional, onSend, onSendText }: SendProps) {
  if (!isSurvey && isAnsweredByPress(question)) return null;
  const isText = question.QuestionUType === IQuestionUType.FreeText;
  const isContinued = !isSurvey && !question.IsMultiple && continuedTypes.includes(question.QuestionUType);
  const isMissing = question.IsMultiple ? !chosen.length : isText && !text.trim();
  return (
    <Button
      text={isContinued ? 'quiz_continue' : 'quiz_next_question'}
      eventName="send_answer"
      disabled={isMissing}
      isBusy={isBusy}
      aria-disabled={!isIntentional}
      onPress={() => isIntentional && (isText ? onSendText(text) : onSend([...chosen]))}
      style={[styles.send, !isIntentional && styles.resting]}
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
