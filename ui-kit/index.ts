export * from './base';
export { activeRouteName, hexIsLight, navigate, navigateBack, navigationRef, reset, type RouteName } from './navigation';
export * from './theme';
export { connectSlice } from './connectSlice';
export { HtmlView, type HtmlViewProps } from './html/HtmlView';
export { plainTextOf } from './html/parseHtml';
export { type IPrimaryMenuProps, PrimaryMenu } from './menus/PrimaryMenu';
export { type ISecondaryMenuProps, SecondaryMenu } from './menus/SecondaryMenu';
export { type ISecondaryTabMenuProps, SecondaryTabMenu } from './menus/SecondaryTabMenu';
export { createCurrentUserToolbar, type IMainToolbarProps, MainToolbar } from './toolbar/MainToolbar';
export { createEarnedScores, createRemainingScores, type IScoreListProps, ScoreList } from './values/ScoreList';
export { type IValueInfosProps, ValueInfos } from './values/ValueInfos';
export { type IUserImageProps, UserImage } from './people/UserImage';
export { Carousel, type CarouselHandle, type CarouselProps, type PageOffset } from './widgets/Carousel';
export { DotsIndicator } from './widgets/DotsIndicator';
export {
  type IKeyboardAccessoryViewProps,
  KeyboardAccessoryView,
  KeyboardAccessoryViewId,
} from './widgets/KeyboardAccessoryView';
export { createLoader, type ILoaderProps, Loader } from './widgets/Loader';
export { InfoTip, type InfoTipProps } from './widgets/InfoTip';
export { type IOtpFormProps, type OtpForm, OtpFormContent } from './widgets/OtpFormContent';
export { PageDots, type PageDotsProps } from './widgets/PageDots';
export { type IProgressBarProps, ProgressBar } from './widgets/ProgressBar';
export { type ISearchBarProps, SearchBar } from './widgets/SearchBar';
export { type IStoryTimerProps, StoryTimer } from './widgets/StoryTimer';
export { Tip, type TipProps, useTipTimer } from './widgets/Tip';
export * from './dialog';
export { Drawing, type DrawingName, EmptyPicture, Picture, type PictureName } from './pictures';
export * from './animations';
export { EmptyState, type IEmptyStateProps } from './widgets/EmptyState';
