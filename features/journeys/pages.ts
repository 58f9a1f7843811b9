export { Journies } from './chapters/Journies';
export { Journey } from './Journey';
export { StartStory } from './StartStory';
