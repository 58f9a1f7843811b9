import { Circle, Ellipse, G, Path, Rect } from '../base/svg';
import { Ground } from './Ground';
import type { Scene, Tones } from './Scene';
import { star } from './shapes';

/**
 * Pictures for screens without rows. A dashed line surrounds the gap where something is missing. All are 160 by 120 and
 * stand at a height of 104.
 */
const scene = (render: Scene['render']): Scene => ({
  width: 160,
  height: 120,
  render: (tones) => (
    <>
      <Ground {...tones} />
      {render(tones)}
    </>
  ),
});

/** The outline of something that is missing. */
const Gap = ({ d, main }: { d: string; main: string }) => (
  <Path
    d={d}
    fill="#FFFFFF"
    fillOpacity={0.88}
    stroke={main}
    strokeOpacity={0.7}
    strokeWidth={2}
    strokeDasharray="4 4"
    strokeLinecap="round"
    strokeLinejoin="round"
  />
);

const Light = ({ d }: { d: string }) => <Path d={d} fill="#FFFFFF" fillOpacity={0.28} />;

const round = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0z`;

/** A target that nobody has hit yet. */
const missions = scene(({ main, dark, accent, paper }) => (
  <>
    <Path d="M62 86L52 104M98 86l10 18" stroke={dark} strokeWidth={5} strokeLinecap="round" />
    {[main, paper, main, paper, accent].map((fill, index) => (
      <Circle key={index} cx={80} cy={58} r={37 - index * 7.5} fill={fill} />
    ))}
    <Light d="M43 58a37 37 0 0 1 37-37v7a30 30 0 0 0-30 30z" />
    <Gap d="M106 40l18-12 2-11 12-6-1 9 8 4-12 6-9-1z" main={main} />
  </>
));

/** A stall with empty shelves. */
const market = scene(({ main, dark, accent, paper }) => (
  <>
    <Path d="M46 40v64M114 40v64" stroke={dark} strokeWidth={5} strokeLinecap="round" />
    <Gap d="M56 50h18v18H56zM87 54h14v14H87z" main={main} />
    <Rect x={46} y={68} width={68} height={5} fill={main} />
    <Gap d="M70 82h20v18H70z" main={main} />
    <Rect x={46} y={99} width={68} height={5} fill={main} />
    {[0, 1, 2, 3, 4].map((index) => (
      <Path
        key={index}
        d={`M${40 + index * 16} 22h16v16a8 8 0 0 1-16 0z`}
        fill={index % 2 ? paper : index === 2 ? accent : main}
      />
    ))}
    <Rect x={38} y={18} width={84} height={6} rx={3} fill={dark} />
  </>
));

/** A purse without its voucher. */
const vouchers = scene(({ main, dark, accent }) => (
  <>
    <Gap d="M55 24h50v11a6 6 0 0 0 0 12v20H55V47a6 6 0 0 0 0-12z" main={main} />
    <Path d={star(80, 43, 8)} fill={accent} />
    <Rect x={42} y={60} width={76} height={44} rx={7} fill={main} />
    <Light d="M49 60h62a7 7 0 0 1 7 7v2H42v-2a7 7 0 0 1 7-7z" />
    <Rect x={97} y={75} width={27} height={16} rx={8} fill={dark} />
    <Circle cx={107} cy={83} r={3.5} fill={accent} />
  </>
));

/** An empty podium. */
const ranking = scene(({ main, accent }) => (
  <>
    <Rect x={36} y={80} width={30} height={24} rx={3} fill={main} fillOpacity={0.7} />
    <Rect x={94} y={88} width={30} height={16} rx={3} fill={main} fillOpacity={0.5} />
    <Rect x={64} y={66} width={32} height={38} rx={3} fill={main} />
    <Light d="M64 69a3 3 0 0 1 3-3h26a3 3 0 0 1 3 3v2H64z" />
    <Path d={star(80, 85, 8)} fill={accent} />
    <Gap d={`${round(80, 38, 9)}M67 64a13 13 0 0 1 26 0z`} main={main} />
    <Gap d={`${round(51, 56, 7.5)}M40 78a11 11 0 0 1 22 0z`} main={main} />
    <Gap d={`${round(109, 64, 7.5)}M98 86a11 11 0 0 1 22 0z`} main={main} />
  </>
));

const medal = scene(({ main, accent, dark }) => (
  <>
    <Path
      d="M52 104V24a6 6 0 0 1 6-6h44"
      stroke={dark}
      strokeWidth={5}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
    <Rect x={38} y={99} width={30} height={5} rx={2.5} fill={dark} />
    <Path d="M84 18h16l10 36H96z" fill={main} />
    <Path d="M116 18h-16L90 54h14z" fill={accent} />
    <Gap d={round(100, 70, 19)} main={main} />
    <Gap d={star(100, 70, 9)} main={main} />
  </>
));

/** A plinth without its cup. */
const cup = scene(({ main, dark, accent }) => (
  <>
    <Rect x={58} y={74} width={44} height={30} rx={4} fill={main} />
    <Light d="M58 78a4 4 0 0 1 4-4h8v30h-8a4 4 0 0 1-4-4z" />
    <Rect x={52} y={100} width={56} height={4} rx={2} fill={dark} />
    <Rect x={68} y={85} width={24} height={8} rx={4} fill={accent} />
    <Gap
      d="M62 24h36v14a18 18 0 0 1-14 17v10h6v6H70v-6h6V55a18 18 0 0 1-14-17zM62 29H51c0 12 5 17 13 18M98 29h11c0 12-5 17-13 18"
      main={main}
    />
  </>
));

const notifications = scene(({ main, accent, dark }) => (
  <>
    <Path d="M80 20v8" stroke={dark} strokeWidth={6} strokeLinecap="round" />
    <Path d="M70 88a10 10 0 0 0 20 0z" fill={dark} />
    <Path d="M80 24c17 0 26 12 26 28v18l8 14a3 3 0 0 1-3 4H49a3 3 0 0 1-3-4l8-14V52c0-16 9-28 26-28z" fill={main} />
    <Light d="M80 24c-17 0-26 12-26 28v18l-8 14a3 3 0 0 0 3 4h13V52c0-16 6-26 18-28z" />
    <Gap d={round(108, 32, 11)} main={main} />
    <Path
      d="M120 50h9l-9 10h9M133 34h6l-6 7h6"
      stroke={accent}
      strokeWidth={3}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  </>
));

/** Blank quiz cards. */
const quiz = scene(({ main, accent, paper }) => (
  <>
    <Rect x={40} y={32} width={46} height={68} rx={7} fill={accent} transform="rotate(-14 63 66)" />
    <Rect x={48} y={29} width={50} height={73} rx={7} fill={main} transform="rotate(-5 73 66)" />
    <Rect x={54} y={26} width={54} height={78} rx={7} fill={paper} stroke={main} strokeWidth={3} />
    <Gap d="M67 54a14 14 0 1 1 21 12c-4 2-4 5-4 9h-7c0-8 1-11 6-14a6 6 0 1 0-9-7zM77 82h7v7h-7z" main={main} />
  </>
));

const Board = ({ main, dark, paper }: Tones) => (
  <>
    <Rect x={50} y={24} width={60} height={80} rx={7} fill={main} />
    <Rect x={56} y={32} width={48} height={66} rx={3} fill={paper} />
    <Rect x={68} y={18} width={24} height={12} rx={5} fill={dark} />
  </>
);

const survey = scene((tones) => (
  <>
    <Board {...tones} />
    {[44, 60, 76].map((y) => (
      <G key={y}>
        <Gap d={`M61 ${y}h9v9h-9z`} main={tones.main} />
        <Rect x={76} y={y + 2} width={y === 60 ? 16 : 22} height={5} rx={2.5} fill={tones.soft} />
      </G>
    ))}
    <Path d="M118 46h9v40l-4.5 10-4.5-10z" fill={tones.accent} />
    <Path d="M118 86h9l-4.5 10z" fill={tones.dark} />
  </>
));

const talk = (sign: Scene['render']) =>
  scene((tones) => (
    <>
      <Path
        d="M42 26h52a9 9 0 0 1 9 9v26a9 9 0 0 1-9 9H66L52 82V70H42a9 9 0 0 1-9-9V35a9 9 0 0 1 9-9z"
        fill={tones.main}
      />
      <Light d="M42 26h10v44H42a9 9 0 0 1-9-9V35a9 9 0 0 1 9-9z" />
      {sign(tones)}
      <Gap
        d="M84 60h34a8 8 0 0 1 8 8v16a8 8 0 0 1-8 8h-4v10l-11-10H84a8 8 0 0 1-8-8V68a8 8 0 0 1 8-8z"
        main={tones.main}
      />
    </>
  ));

const feedback = talk(({ paper }) => (
  <Path d="M48 41h40M48 52h22" stroke={paper} strokeWidth={5} strokeLinecap="round" />
));

const kudos = talk(({ paper }) => (
  <Path d="M68 62C57 54 53 49 53 43a7.5 7.5 0 0 1 15-3 7.5 7.5 0 0 1 15 3c0 6-4 11-15 19z" fill={paper} />
));

const newsFeed = scene(({ main, soft, paper, accent }) => (
  <>
    <Path d="M104 44h14v50a10 10 0 0 1-20 0z" fill={main} fillOpacity={0.6} />
    <Path
      d="M42 28h62v66a10 10 0 0 0 10 10H52a10 10 0 0 1-10-10z"
      fill={paper}
      stroke={main}
      strokeWidth={3}
      strokeLinejoin="round"
    />
    <Rect x={50} y={36} width={46} height={10} rx={3} fill={main} />
    <Gap d="M51 54h20v20H51z" main={main} />
    <Path d="M79 56h16M79 65h16M79 74h10M52 86h43" stroke={soft} strokeWidth={4.5} strokeLinecap="round" />
    <Circle cx={90} cy={41} r={2.5} fill={accent} />
  </>
));

/** A socket without its light bulb. */
const tips = scene(({ main, dark, accent }) => (
  <>
    <Gap d="M80 20a26 26 0 0 1 15 47c-4 3-5 6-5 10H70c0-4-1-7-5-10a26 26 0 0 1 15-47z" main={main} />
    <Rect x={67} y={80} width={26} height={8} rx={4} fill={main} />
    <Rect x={69} y={90} width={22} height={7} rx={3.5} fill={dark} />
    <Path d="M73 99h14l-3 5h-8z" fill={dark} />
    <Path d="M44 46h-9M125 46h-9M54 20l-6-6M106 20l6-6" stroke={accent} strokeWidth={4} strokeLinecap="round" />
  </>
));

/** A magnifying glass with nothing under it. */
const help = scene(({ main, dark, paper }) => (
  <>
    <Path d="M100 80l20 20" stroke={dark} strokeWidth={10} strokeLinecap="round" />
    <Circle cx={78} cy={58} r={34} fill={main} />
    <Circle cx={78} cy={58} r={26} fill={paper} />
    <Gap d="M66 50a12 12 0 1 1 18 11c-3 2-4 4-4 7h-5c0-6 1-8 5-11a6 6 0 1 0-9-6zM75 73h5v6h-5z" main={main} />
    <Light d="M44 58a34 34 0 0 1 34-34v8a26 26 0 0 0-26 26z" />
  </>
));

/** A player without an opponent. */
const duels = scene(({ main, accent, gold }) => (
  <>
    <Circle cx={52} cy={52} r={13} fill={accent} />
    <Path d="M30 104V92a22 22 0 0 1 44 0v12z" fill={main} />
    <Light d="M30 104V92a22 22 0 0 1 14-20v32z" />
    <Gap d={`${round(108, 52, 13)}M86 103V92a22 22 0 0 1 44 0v11z`} main={main} />
    <Path d="M84 22L70 44h9l-3 16 14-22h-9z" fill={gold} />
  </>
));

const outfitContest = scene(({ main, dark, accent }) => (
  <>
    <Path d="M36 104V24h88v80" stroke={dark} strokeWidth={5} strokeLinecap="round" strokeLinejoin="round" fill="none" />
    <Path
      d="M80 42v-6a5 5 0 1 0-5-5M80 42l22 14H58z"
      stroke={accent}
      strokeWidth={4}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
    <Gap d="M66 55h28l16 12-8 11-6-4v26H64V74l-6 4-8-11z" main={main} />
  </>
));

const grading = scene(({ main, accent, dark }) => (
  <>
    <Path d="M42 22v78h80" stroke={dark} strokeWidth={5} strokeLinecap="round" strokeLinejoin="round" fill="none" />
    <Rect x={51} y={78} width={16} height={20} rx={3} fill={main} />
    <Gap d="M75 60h16v36H75zM99 38h16v58H99z" main={main} />
    <Path
      d="M56 62l20-16 12 6 24-26"
      stroke={accent}
      strokeWidth={4}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  </>
));

/** A team with a missing member. */
const member = scene(({ main, accent }) => (
  <>
    <G fill={main} fillOpacity={0.55}>
      <Circle cx={46} cy={58} r={10} />
      <Path d="M28 104V92a18 18 0 0 1 36 0v12zM96 104V92a18 18 0 0 1 36 0v12z" />
      <Circle cx={114} cy={58} r={10} />
    </G>
    <Gap d={`${round(80, 42, 13)}M57 103V84a23 23 0 0 1 46 0v19z`} main={main} />
    <Path d="M74 84h12M80 78v12" stroke={accent} strokeWidth={4.5} strokeLinecap="round" />
  </>
));

const prizes = scene(({ main, accent, dark }) => (
  <>
    <Gap d={star(80, 32, 15)} main={main} />
    <Path d="M44 66l-12-12 30-6 14 12zM116 66l12-12-30-6-14 12z" fill={main} fillOpacity={0.6} />
    <Rect x={46} y={62} width={68} height={42} rx={4} fill={main} />
    <Ellipse cx={80} cy={63} rx={30} ry={5} fill={dark} fillOpacity={0.55} />
    <Rect x={74} y={68} width={12} height={36} fill={accent} />
    <Light d="M46 66a4 4 0 0 1 4-4h6v42h-6a4 4 0 0 1-4-4z" />
  </>
));

/** An open, empty box. */
const info = scene(({ main, dark }) => (
  <>
    <Gap d="M66 22h28v26H66z" main={main} />
    <Path d="M48 62L34 50l28-6 18 14zM112 62l14-12-28-6-18 14z" fill={main} fillOpacity={0.6} />
    <Path d="M48 60h64v40a4 4 0 0 1-4 4H52a4 4 0 0 1-4-4z" fill={main} />
    <Path d="M48 60h64l-14 8H62z" fill={dark} fillOpacity={0.45} />
    <Light d="M48 60l14 8v36H52a4 4 0 0 1-4-4z" />
    <Rect x={88} y={88} width={16} height={8} rx={2} fill="#FFFFFF" fillOpacity={0.6} />
  </>
));

/** For failed requests: an unplugged cable. */
const lost = scene(({ main, accent, dark, gold }) => (
  <>
    <Path
      d="M8 102c30 0 12-44 32-44M152 102c-30 0-12-44-32-44"
      stroke={dark}
      strokeWidth={5}
      strokeLinecap="round"
      fill="none"
    />
    <Path d="M42 42h14a10 10 0 0 1 10 10v12a10 10 0 0 1-10 10H42a4 4 0 0 1-4-4V46a4 4 0 0 1 4-4z" fill={main} />
    <Path d="M66 51h9M66 65h9" stroke={dark} strokeWidth={4.5} strokeLinecap="round" />
    <Path d="M118 42h-14a10 10 0 0 0-10 10v12a10 10 0 0 0 10 10h14a4 4 0 0 0 4-4V46a4 4 0 0 0-4-4z" fill={accent} />
    <Path d="M95 51h6M95 65h6" stroke="#FFFFFF" strokeWidth={4.5} strokeLinecap="round" />
    <Light d="M42 42h14a10 10 0 0 1 10 10H38v-6a4 4 0 0 1 4-4zM118 42h-14a10 10 0 0 0-10 10h28v-6a4 4 0 0 0-4-4z" />
    <Path d="M84 36l3-11M76 36l-6-9M84 80l3 11M76 80l-6 9" stroke={gold} strokeWidth={4} strokeLinecap="round" />
  </>
));

export const emptyScenes = {
  missions,
  market,
  vouchers,
  ranking,
  medal,
  cup,
  prizes,
  notifications,
  quiz,
  survey,
  feedback,
  kudos,
  newsFeed,
  tips,
  help,
  duels,
  outfitContest,
  grading,
  member,
  info,
  lost,
} satisfies Record<string, Scene>;

export type EmptyName = keyof typeof emptyScenes;
