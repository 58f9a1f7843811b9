export { Help } from './help/Help';
