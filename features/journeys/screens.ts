import { Journies } from './chapters/Journies';
import { Journey } from './Journey';
import { StartStory } from './StartStory';

export const screens = {
  Journies: () => Journies,
  Journey: () => Journey,
  StartStory: () => StartStory,
};
