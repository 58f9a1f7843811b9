import type { ComponentProps, ComponentType } from 'react';
import { useSelector } from 'react-redux';
import { ChooseMember } from './ChooseMember';
import { chosenIn, type ManagerState } from './shown';

/** Whom the page shows, by name. */
export const useShown = () => useSelector(({ currentInfo }: ManagerState) => currentInfo.shown);

/** For pieces that show a team in another way than a person. */
export const useChosen = () => useSelector(({ currentInfo }: ManagerState) => chosenIn(currentInfo));

/**
 * For a piece that can only show whoever is signed in: while a manager looks at somebody else it is not there, so that
 * nothing of the manager's stands under another name.
 */
export function ofOneself<P extends object>(Piece: ComponentType<P>): ComponentType<P> {
  return function OfOneself(props: P) {
    return useChosen() ? null : <Piece {...props} />;
  };
}

const Nothing = () => null;

/** For a piece that shows persons, but no whole team. */
export function ofPersons<P extends object>(
  Piece: ComponentType<P>,
  Otherwise: ComponentType = Nothing,
): ComponentType<P> {
  return function OfPersons(props: P) {
    return useChosen() === 'team' ? <Otherwise /> : <Piece {...props} />;
  };
}

/** For what fills a page about a person: with a team chosen, it asks for one of its members. */
export const pageOfPersons = <P extends object>(
  Page: ComponentType<P>,
  words?: ComponentProps<typeof ChooseMember>,
): ComponentType<P> => ofPersons(Page, () => <ChooseMember {...words} />);
