import type { ComponentProps, ComponentType } from 'react';
import { useSelector } from 'react-redux';
import { ChooseMember } from './ChooseMember';
import { viewedKindOf, type ManagerState } from './viewedParty';

/** Whom the page shows, by name. */
export const useViewedParty = () => useSelector(({ currentInfo }: ManagerState) => currentInfo.viewedParty);

/** For pieces that show a team in another way than a person. */
export const useViewedKind = () => useSelector(({ currentInfo }: ManagerState) => viewedKindOf(currentInfo));

/**
 * For a piece that can only show whoever is signed in: while a manager looks at somebody else it is not there, so that
 * nothing of the manager's stands under another name.
 */
export function selfOnly<P extends object>(Component: ComponentType<P>): ComponentType<P> {
  return function SelfOnly(props: P) {
    return useViewedKind() ? null : <Component {...props} />;
  };
}

const Nothing = () => null;

/** For a piece that shows persons, but no whole team. */
export function personOnly<P extends object>(
  Component: ComponentType<P>,
  Fallback: ComponentType = Nothing,
): ComponentType<P> {
  return function PersonOnly(props: P) {
    return useViewedKind() === 'team' ? <Fallback /> : <Component {...props} />;
  };
}

/** For what fills a page about a person: with a team chosen, it asks for one of its members. */
export const personScreen = <P extends object>(
  Component: ComponentType<P>,
  words?: ComponentProps<typeof ChooseMember>,
): ComponentType<P> => personOnly(Component, () => <ChooseMember {...words} />);
