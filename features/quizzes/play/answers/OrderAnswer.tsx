import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSameId } from '#/data/core';
import { IQuestionUType } from '#/data/form';
import type { Id, QuestionOption } from '#/data/records';
import type { AnswerProps } from './AnswerProps';
import { moved, placeAfter, shiftOf } from './dragOrder';
import { OrderRow } from './OrderRow';

export const rowGap = 10;

const ranked: readonly (string | undefined)[] = [IQuestionUType.Ranking, IQuestionUType.RankingChoice];

/** The options in an order that a finger changes. */
export function OrderAnswer({ question, chosen, onChoose }: AnswerProps) {
  const options = inOrder(question.QuestionOptions ?? [], chosen);
  const heights = useRef(new Map<Id, number>());
  const [drag, setDrag] = useState<{ from: number; to: number; height: number } | null>(null);

  const heightsNow = () => options.map((option) => (heights.current.get(option.QuestionOptionId) ?? 0) + rowGap);
  const dragTo = (from: number, way: number) => {
    const all = heightsNow();
    const to = placeAfter(all, from, way);
    if (drag?.from !== from || drag.to !== to) setDrag({ from, to, height: all[from] ?? 0 });
  };
  const drop = () => {
    setDrag(null);
    if (drag && drag.to !== drag.from) onChoose(moved(options, drag.from, drag.to).map((option) => option.QuestionOptionId));
  };

  return (
    <View style={styles.list}>
      {options.map((option, index) => (
        <OrderRow
          key={option.QuestionOptionId}
          option={option}
          // While a row is held, its badge already shows the place that it would take.
          position={drag?.from === index ? drag.to + 1 : index + 1}
          isRanked={ranked.includes(question.QuestionUType)}
          isHeld={drag?.from === index}
          shift={drag ? shiftOf(index, drag) : null}
          onHeight={(height) => heights.current.set(option.QuestionOptionId, height)}
          onDrag={(way) => dragTo(index, way)}
          onDrop={drop}
          onStep={(step) => {
            const to = index + step;
            if (to >= 0 && to < options.length) onChoose(moved(options, index, to).map((one) => one.QuestionOptionId));
          }}
        />
      ))}
    </View>
  );
}

/** What has not been given a place yet follows as it came. */
function inOrder(options: readonly QuestionOption[], chosen: readonly Id[]): QuestionOption[] {
  const placed = chosen.flatMap((id) => options.find((option) => isSameId(option.QuestionOptionId, id)) ?? []);
  return [...placed, ...options.filter((option) => !placed.includes(option))];
}

const styles = StyleSheet.create({ list: { gap: rowGap } });
