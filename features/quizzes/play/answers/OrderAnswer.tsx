/*
 * Turns drags and single steps of rows into a new order of option ids. Rows report their heights
 * after layout, and a drag uses these to find the place under the moved row. Until the drop, only
 * `drag` changes and the other rows shift to make room; the drop clears it and passes the whole
 * order to the parent, whose `chosen` then decides the order of the rows.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSameId } from '#/data/core';
import { IQuestionUType } from '#/data/form';
import type { Id, QuestionOption } from '#/data/records';
import type { AnswerProps } from './AnswerProps';
import { moved, placeAfter, placeIn } from './dragOrder';
import { OrderRow } from './OrderRow';

export const rowGap = 10;

const ranked: readonly (string | undefined)[] = [IQuestionUType.Ranking, IQuestionUType.RankingChoice];

/** Lets the user drag the options into an order. */
export function OrderAnswer({ question, chosen, onChoose }: AnswerProps) {
  const options = inOrder(question.QuestionOptions ?? [], chosen);
  // Kept by id, so heights stay right after a reorder. A ref, because a new measurement needn't
  // render anything.
  const heights = useRef(new Map<Id, number>());
  const [drag, setDrag] = useState<{ from: number; to: number; height: number } | null>(null);

  // Each height includes the gap, since a row passes both: 48 high counts as 58.
  const heightsNow = () => options.map((option) => (heights.current.get(option.QuestionOptionId) ?? 0) + rowGap);
  const dragTo = (from: number, way: number) => {
    const all = heightsNow();
    const to = placeAfter(all, from, way);
    // Moves come in quick succession, so render only when the target place changes. The start of a
    // drag, with a `way` of 0, always sets the state because `drag` is still null.
    if (drag?.from !== from || drag.to !== to) setDrag({ from, to, height: all[from] ?? 0 });
  };
  const drop = (from: number, to: number) => {
    setDrag(null);
    // A row dropped where it began, or a step beyond either end, reports no answer.
    if (to !== from) onChoose(moved(options, from, to).map((option) => option.QuestionOptionId));
  };

  return (
    <View style={styles.list}>
      {options.map((option, index) => {
        // If a 58 high row is dragged from place 0 to 1, the row at index 1 gets place 0 and
        // shifts by (0 - 1) * 58 = -58.
        const place = drag ? placeIn(drag, index) : index;
        return (
          <OrderRow
            key={option.QuestionOptionId}
            option={option}
            position={place + 1}
            count={options.length}
            isRanked={ranked.includes(question.QuestionUType)}
            isHeld={drag?.from === index}
            shift={drag ? (place - index) * drag.height : null}
            onHeight={(height) => heights.current.set(option.QuestionOptionId, height)}
            onDrag={(way) => dragTo(index, way)}
            // After a quick movement, the last render may be out of date, so find the place again.
            onDrop={(way) => drop(index, placeAfter(heightsNow(), index, way))}
            onStep={(step) => drop(index, Math.min(Math.max(index + step, 0), options.length - 1))}
          />
        );
      })}
    </View>
  );
}

/** Options without a place follow in their original order. */
function inOrder(options: readonly QuestionOption[], chosen: readonly Id[]): QuestionOption[] {
  // Ids without a matching option are dropped. With options 1, 2, 3 and `chosen` 3, 1, the result
  // is 3, 1, 2. `chosen` must not repeat an id, or its row would appear twice.
  const placed = chosen.flatMap((id) => options.find((option) => isSameId(option.QuestionOptionId, id)) ?? []);
  return [...placed, ...options.filter((option) => !placed.includes(option))];
}

const styles = StyleSheet.create({ list: { gap: rowGap } });
