export { Market } from './market/Market';
