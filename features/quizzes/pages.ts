export * from './play/Quiz';
