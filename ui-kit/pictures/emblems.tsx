import { Circle, G, Path, Rect } from '../base/svg';
import type { Scene } from './Scene';
import { star } from './shapes';

/** Square pictures that stand in for people, levels and empty lists. */

const person: Scene = {
  width: 100,
  height: 100,
  render: ({ main, soft }) => (
    <>
      <Circle cx={50} cy={50} r={50} fill={soft} />
      <G fill={main} fillOpacity={0.55}>
        <Circle cx={50} cy={39} r={17} />
        <Path d="M17.5 88a32.5 27 0 0 1 65 0A50 50 0 0 1 17.5 88z" />
      </G>
    </>
  ),
};

const group: Scene = {
  width: 100,
  height: 100,
  render: ({ main, soft }) => (
    <>
      <Circle cx={50} cy={50} r={50} fill={soft} />
      <G fill={main} fillOpacity={0.35}>
        <Circle cx={26} cy={43} r={10} />
        <Circle cx={74} cy={43} r={10} />
        <Path d="M7 76a19 19 0 0 1 38 0zM55 76a19 19 0 0 1 38 0z" />
      </G>
      <Circle cx={50} cy={40} r={14} fill={soft} stroke={soft} strokeWidth={5} />
      <G fill={main}>
        <Circle cx={50} cy={40} r={13} fillOpacity={0.7} />
        <Path d="M26 79a24 22 0 0 1 48 0z" fillOpacity={0.7} stroke={soft} strokeWidth={3} />
      </G>
    </>
  ),
};

const targetActive: Scene = {
  width: 100,
  height: 100,
  render: ({ main, accent, paper, gold }) => (
    <>
      <Circle cx={50} cy={50} r={49} fill={main} fillOpacity={0.15} />
      <Circle cx={50} cy={50} r={40} fill={main} />
      <Circle cx={50} cy={50} r={30} fill={paper} />
      <Circle cx={50} cy={50} r={21} fill={accent} />
      <Path d={star(50, 50, 14)} fill={gold} />
    </>
  ),
};

const emptyList: Scene = {
  width: 100,
  height: 100,
  render: ({ main, dark, accent }) => (
    <G stroke={dark} strokeWidth={2.4} strokeLinecap="round" strokeLinejoin="round" fill="none">
      <Rect x={26} y={10} width={56} height={66} rx={7} fill={main} fillOpacity={0.12} />
      <Rect x={16} y={20} width={56} height={68} rx={7} fill={main} fillOpacity={0.28} />
      <Path d="M38 37h24M38 54h24M38 71h14" />
      <Circle cx={28} cy={37} r={3.4} fill={accent} />
      <Circle cx={28} cy={54} r={3.4} fill={accent} />
      <Circle cx={28} cy={71} r={3.4} />
    </G>
  ),
};

export const emblems = { person, group, targetActive, emptyList };
