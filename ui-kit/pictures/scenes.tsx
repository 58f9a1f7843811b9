import { Circle, G, Path, Rect } from '../base/svg';
import { Ground } from './Ground';
import type { Scene, Tones } from './Scene';
import { star } from './shapes';

/** Wide pictures for empty screens, first steps and forms, 200 by 160. */

function Cup({ gold }: { gold: string }) {
  return (
    <G>
      <Path d="M-15-14h-9v4a11 11 0 0 0 11 11M15-14h9v4a11 11 0 0 1-11 11" stroke={gold} strokeWidth={4} fill="none" />
      <Path d="M-16-20h32v18a16 16 0 0 1-32 0z" fill={gold} />
      <Path d="M-11-20h6v28a16 16 0 0 1-6-10z" fill="#FFFFFF" fillOpacity={0.4} />
      <Path d="M-3 13h6v9h-6zM-13 22h26v6h-26z" fill={gold} />
      <Path d={star(3, -6, 7)} fill="#FFFFFF" />
    </G>
  );
}

const adventure = scene((tones) => (
  <>
    <Path d="M30 142L76 66l22 34 14-20 40 62z" fill={tones.main} fillOpacity={0.35} />
    <Path d="M62 142l50-92 50 92z" fill={tones.main} />
    <Path d="M112 50l17 31-9 6-8-7-9 7-8-6z" fill={tones.paper} />
    <Path
      d="M70 141c22-4 44-6 40-17s-24-8-18-19 26-4 22-20"
      stroke={tones.gold}
      strokeWidth={4}
      strokeDasharray="2 8"
      strokeLinecap="round"
      fill="none"
    />
    <Path d="M112 52V18" stroke={tones.dark} strokeWidth={4} strokeLinecap="round" />
    <Path d="M114 18h32l-8 10 8 10h-32z" fill={tones.accent} />
    <Circle cx={70} cy={138} r={7} fill={tones.accent} />
    <Circle cx={70} cy={138} r={3} fill={tones.paper} />
  </>
));

const race = scene((tones) => (
  <>
    <Rect x={40} y={104} width={40} height={38} rx={4} fill={tones.accent} />
    <Rect x={80} y={84} width={40} height={58} rx={4} fill={tones.main} />
    <Rect x={120} y={114} width={40} height={28} rx={4} fill={tones.accent} />
    <Runner x={60} y={104} coat={tones.main} tones={tones} />
    <Runner x={100} y={84} coat={tones.accent} tones={tones} />
    <Runner x={140} y={114} coat={tones.main} tones={tones} />
    <G transform="translate(100 14) scale(.55)">
      <Cup gold={tones.gold} />
    </G>
  </>
));

function Runner({ x, y, coat, tones }: { x: number; y: number; coat: string; tones: Tones }) {
  return (
    <G transform={`translate(${x} ${y})`}>
      <Path d="M-9-26l-8-11M9-26l8-11" stroke={coat} strokeWidth={5} strokeLinecap="round" />
      <Path d="M-11 0v-18a11 11 0 0 1 22 0V0z" fill={coat} stroke={tones.paper} strokeWidth={1.5} />
      <Circle cx={0} cy={-37} r={8} fill="#F2C6A0" />
      <Path d="M-8-38a8 8 0 0 1 16 0c-5-3-11-3-16 0z" fill={tones.dark} />
    </G>
  );
}

const prizes = scene((tones) => (
  <>
    <G transform="translate(100 52)">
      <Cup gold={tones.gold} />
    </G>
    <Rect x={58} y={92} width={84} height={50} rx={6} fill={tones.main} />
    <Rect x={92} y={92} width={16} height={50} fill={tones.accent} />
    <Path d="M46 74l8-14 44 18v14zM154 74l-8-14-44 18v14z" fill={tones.main} />
    <Path d="M46 74l8-14 44 18v14zM154 74l-8-14-44 18v14z" fill="#FFFFFF" fillOpacity={0.25} />
    <Path d={star(60, 40, 8)} fill={tones.gold} />
    <Path d={star(144, 36, 9)} fill={tones.gold} />
    <Circle cx={76} cy={24} r={4} fill={tones.accent} />
    <Circle cx={126} cy={18} r={3.5} fill={tones.main} />
  </>
));

const salesTracking = scene((tones) => (
  <>
    <Rect x={68} y={18} width={64} height={124} rx={12} fill={tones.dark} />
    <Rect x={73} y={26} width={54} height={108} rx={7} fill={tones.paper} />
    <Rect x={80} y={34} width={40} height={20} rx={4} fill={tones.main} />
    <Path d="M86 44h16" stroke={tones.paper} strokeWidth={4} strokeLinecap="round" />
    <G fill={tones.accent}>
      <Rect x={82} y={92} width={8} height={20} rx={2} fillOpacity={0.5} />
      <Rect x={96} y={80} width={8} height={32} rx={2} fillOpacity={0.75} />
      <Rect x={110} y={66} width={8} height={46} rx={2} />
    </G>
    <Path d="M82 122h36" stroke={tones.soft} strokeWidth={5} strokeLinecap="round" />
    <Circle cx={146} cy={104} r={17} fill={tones.gold} />
    <Path
      d="M139 104l5 5 9-10"
      stroke={tones.paper}
      strokeWidth={4.5}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
    <Rect x={38} y={62} width={42} height={26} rx={7} fill={tones.paper} stroke={tones.main} strokeWidth={2.5} />
    <Path
      d="M46 78l8-7 6 5 12-10"
      stroke={tones.main}
      strokeWidth={3}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  </>
));

const departure = scene((tones) => (
  <>
    <Path d="M40 142c4-12 16-16 26-12 4-12 24-14 32-4 8-10 28-8 32 4 10-4 24 0 28 12z" fill={tones.soft} />
    <Path d="M88 116c2 14 8 22 12 30 4-8 10-16 12-30z" fill={tones.gold} />
    <Path d="M82 84l-16 22 2 14 16-8zM118 84l16 22-2 14-16-8z" fill={tones.accent} />
    <Path d="M100 16c18 16 26 44 18 96H82C74 60 82 32 100 16z" fill={tones.paper} stroke={tones.main} strokeWidth={3} />
    <Path d="M100 16c8 7 14 17 17 28H83c3-11 9-21 17-28z" fill={tones.main} />
    <Circle cx={100} cy={66} r={10} fill={tones.main} />
    <Circle cx={100} cy={66} r={5.5} fill={tones.paper} />
    <Path d="M82 112h36v6H82z" fill={tones.main} />
  </>
));

const newPassword = scene((tones) => (
  <>
    <Path d="M100 22l44 14v36c0 34-18 56-44 68-26-12-44-34-44-68V36z" fill={tones.main} />
    <Path d="M100 22l44 14v36c0 34-18 56-44 68z" fill="#FFFFFF" fillOpacity={0.15} />
    <Path d="M87 72V62a13 13 0 0 1 26 0v10" stroke={tones.paper} strokeWidth={6} fill="none" />
    <Rect x={78} y={70} width={44} height={36} rx={8} fill={tones.paper} />
    <Circle cx={100} cy={85} r={5} fill={tones.accent} />
    <Path d="M100 87v9" stroke={tones.accent} strokeWidth={4.5} strokeLinecap="round" />
    <Rect x={112} y={114} width={66} height={24} rx={12} fill={tones.paper} stroke={tones.accent} strokeWidth={3} />
    <G fill={tones.dark}>
      <Circle cx={128} cy={126} r={3.5} />
      <Circle cx={140} cy={126} r={3.5} />
      <Circle cx={152} cy={126} r={3.5} />
      <Circle cx={164} cy={126} r={3.5} />
    </G>
  </>
));

const statistics = scene((tones) => (
  <>
    <Rect x={36} y={36} width={128} height={100} rx={12} fill={tones.paper} stroke={tones.main} strokeWidth={3} />
    <Circle cx={76} cy={82} r={24} stroke={tones.soft} strokeWidth={11} fill="none" />
    <Path d="M76 58a24 24 0 1 1-22 34" stroke={tones.main} strokeWidth={11} strokeLinecap="round" fill="none" />
    <G strokeWidth={8} strokeLinecap="round">
      <Path d="M118 66h30M118 84h30M118 102h30" stroke={tones.soft} />
      <Path d="M118 66h24" stroke={tones.accent} />
      <Path d="M118 84h14" stroke={tones.main} />
      <Path d="M118 102h28" stroke={tones.gold} />
    </G>
    <Path d={star(76, 82, 9)} fill={tones.gold} />
  </>
));

const welcome = scene((tones) => (
  <>
    <Runner x={62} y={140} coat={tones.accent} tones={tones} />
    <Runner x={138} y={140} coat={tones.accent} tones={tones} />
    <G transform="translate(100 140) scale(1.35)">
      <Runner x={0} y={0} coat={tones.main} tones={tones} />
    </G>
    <Path d="M30 30q70 30 140 0" stroke={tones.dark} strokeWidth={2} fill="none" />
    {[44, 66, 89, 111, 134, 156].map((x, index) => (
      <Path
        key={x}
        d={`M${x - 8} ${44 - Math.abs(x - 100) * 0.16}h16l-8 15z`}
        fill={[tones.main, tones.gold, tones.accent][index % 3]}
      />
    ))}
  </>
));

/** Returns a number from 0 to 1 that looks random, but is the same on every render. */
function scattered(seed: number): number {
  const value = Math.sin(seed * 12.9898) * 43758.5453;
  return value - Math.floor(value);
}

const confettiPieces = Array.from({ length: 60 }, (_, index) => ({
  x: scattered(index + 1) * 196 + 2,
  y: scattered(index + 101) * 156 + 2,
  turn: scattered(index + 201) * 180,
  tone: (['main', 'accent', 'gold'] as const)[index % 3]!,
}));

const confetti: Scene = {
  width: 200,
  height: 160,
  render: (tones) => (
    <>
      {confettiPieces.map(({ x, y, turn, tone }, index) =>
        index % 5 === 0 ? (
          <Circle key={index} cx={x} cy={y} r={2.2} fill={tones[tone]} />
        ) : (
          <Rect
            key={index}
            x={-1.6}
            y={-3.5}
            width={3.2}
            height={7}
            rx={1}
            fill={tones[tone]}
            transform={`translate(${x} ${y}) rotate(${turn})`}
          />
        ),
      )}
    </>
  ),
};

/** Two speech bubbles: a question and its answer. */
const question = scene((tones) => (
  <>
    <Path
      d="M38 34h76a12 12 0 0 1 12 12v42a12 12 0 0 1-12 12H76l-18 18v-18H38a12 12 0 0 1-12-12V46a12 12 0 0 1 12-12z"
      fill={tones.main}
    />
    <Path
      d="M66 58a12 12 0 1 1 17 11c-4 2-6 4-6 9"
      stroke={tones.paper}
      strokeWidth={7}
      strokeLinecap="round"
      fill="none"
    />
    <Circle cx={77} cy={89} r={4.5} fill={tones.paper} />
    <Path
      d="M118 78h44a10 10 0 0 1 10 10v26a10 10 0 0 1-10 10h-4v14l-14-14h-26a10 10 0 0 1-10-10V88a10 10 0 0 1 10-10z"
      fill={tones.accent}
    />
    <Path
      d="M128 101l8 8 17-17"
      stroke={tones.paper}
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  </>
));

const sound = scene((tones) => (
  <>
    <Path
      d="M48 66h22l30-26a4 4 0 0 1 7 3v74a4 4 0 0 1-7 3L70 94H48a8 8 0 0 1-8-8V74a8 8 0 0 1 8-8z"
      fill={tones.main}
    />
    <Path
      d="M122 62a26 26 0 0 1 0 36M136 48a46 46 0 0 1 0 64M150 35a65 65 0 0 1 0 90"
      stroke={tones.accent}
      strokeWidth={7}
      strokeLinecap="round"
      fill="none"
    />
  </>
));

const ideas = scene((tones) => (
  <>
    <Path d="M100 24a38 38 0 0 1 22 69c-4 3-6 7-6 12H84c0-5-2-9-6-12a38 38 0 0 1 22-69z" fill={tones.gold} />
    <Path
      d="M88 60l12 10 12-10M100 70v34"
      stroke={tones.paper}
      strokeWidth={5}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
    <Rect x={84} y={110} width={32} height={9} rx={4} fill={tones.dark} />
    <Rect x={88} y={123} width={24} height={9} rx={4} fill={tones.dark} />
    <Path d="M44 62H32M168 62h-12M58 24l-8-8M142 24l8-8" stroke={tones.main} strokeWidth={5} strokeLinecap="round" />
  </>
));

function scene(render: Scene['render']): Scene {
  return {
    width: 200,
    height: 160,
    render: (tones) => (
      <>
        <G transform="translate(0 12) scale(1.25)">
          <Ground {...tones} />
        </G>
        {render(tones)}
      </>
    ),
  };
}

export const scenes = {
  adventure,
  race,
  prizes,
  salesTracking,
  departure,
  newPassword,
  statistics,
  welcome,
  confetti,
  question,
  sound,
  ideas,
};
