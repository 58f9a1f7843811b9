import type { ComponentProps, ComponentType } from 'react';
import { useSelector } from 'react-redux';
import { ChooseMember } from './ChooseMember';
import { viewedKindOf, type ManagerState } from './viewedParty';

/** Returns the team and the member that the screen shows. */
export const useViewedParty = () => useSelector(({ currentInfo }: ManagerState) => currentInfo.viewedParty);

/** For components that show a team differently from a person. */
export const useViewedKind = () => useSelector(({ currentInfo }: ManagerState) => viewedKindOf(currentInfo));

/**
 * Hides a component that can only show the signed-in user while a manager views somebody else. Otherwise the manager's
 * own data would appear under another name.
 */
export function selfOnly<P extends object>(Component: ComponentType<P>): ComponentType<P> {
  return function SelfOnly(props: P) {
    return useViewedKind() ? null : <Component {...props} />;
  };
}

const Nothing = () => null;

/** Replaces a component that can't show a whole team. */
export function personOnly<P extends object>(
  Component: ComponentType<P>,
  Fallback: ComponentType = Nothing,
): ComponentType<P> {
  return function PersonOnly(props: P) {
    return useViewedKind() === 'team' ? <Fallback /> : <Component {...props} />;
  };
}

/** For the content of a screen about one person: asks managers who have chosen a team for one of its members. */
export const personScreen = <P extends object>(
  Component: ComponentType<P>,
  texts?: ComponentProps<typeof ChooseMember>,
): ComponentType<P> => personOnly(Component, () => <ChooseMember {...texts} />);
