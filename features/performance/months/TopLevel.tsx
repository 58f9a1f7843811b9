import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { plainNumber } from '#/data/core';
import type { Mission } from '#/data/records';
import { levelToPass } from './levelToPass';
import { type Column, Figures } from './Figures';
import { byPriority, inOrder, results, targetAmount, unitOf } from './monthRules';

/** The tasks of the highest level of a limitless mission. */
export function TopLevel({ mission }: { mission: Mission }) {
  const [open, setOpen] = useState(0);
  const tasks = inOrder(byPriority(levelToPass(mission)?.Partitions).at(-1)?.Tasks);
  if (!tasks.length) return null;
  return (
    <View style={styles.list}>
      {tasks.map((task, index) => {
        const isOpen = open === index;
        const unit = unitOf(task);
        const columns: Column[] = [
          ['AYLIK HEDEF', `${unit}${task.ThresholdValue ? targetAmount(task.ThresholdValue) : 0}`],
          // Shows the predicted value, unlike the other lists.
          ['GERÇEKLEŞEN', `${unit}${plainNumber(results(task).predicted ?? 0)}`],
        ];
        if (isOpen) columns.push(['AY SONU TAHMİNİ HBO', `${unit}${plainNumber(task.Stat?.Percentage ?? 0)}`]);
        return (
          <Figures
            key={task.MissionTaskId}
            name={task.Name}
            columns={columns}
            isShaded={index % 2 === 0}
            isOpen={isOpen}
            onToggle={() => setOpen(isOpen ? -1 : index)}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { marginHorizontal: 8, borderWidth: 1, borderColor: '#E3E8EF', borderRadius: 12, overflow: 'hidden' },
});
