export { along, type AnimationScene, turning } from './AnimationScene';
export { Lottie, type LottiePlayer, type LottieProps } from './Lottie';
