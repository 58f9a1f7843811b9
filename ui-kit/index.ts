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
export { DotsIndicator } from './widgets/DotsIndicator';
export {
  type IKeyboardAccessoryViewProps,
  KeyboardAccessoryView,
  KeyboardAccessoryViewId,
} from './widgets/KeyboardAccessoryView';
export { createLoader, type ILoaderProps, Loader } from './widgets/Loader';
export { type IOtpFormProps, type OtpForm, OtpFormContent } from './widgets/OtpFormContent';
export { type IProgressBarProps, ProgressBar } from './widgets/ProgressBar';
export { type ISearchBarProps, SearchBar } from './widgets/SearchBar';
export { type IStoryTimerProps, StoryTimer } from './widgets/StoryTimer';
export * from './dialog';
export { Drawing, type DrawingName, Picture, type PictureName } from './pictures';
export * from './animations';
export { EmptyState, type IEmptyStateProps } from './widgets/EmptyState';
