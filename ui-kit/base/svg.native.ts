export {
  Circle,
  default as Svg,
  Defs,
  Ellipse,
  G,
  Line,
  LinearGradient,
  Path,
  type PathProps,
  Rect,
  Stop,
  Text as SvgText,
} from 'react-native-svg';
