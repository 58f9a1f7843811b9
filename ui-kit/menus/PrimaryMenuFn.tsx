import { type IPrimaryMenuProps, PrimaryMenu } from './PrimaryMenu';

export type IPrimaryMenuFnProps<Item extends object = object> = Pick<
  IPrimaryMenuProps<Item>,
  | 'items'
  | 'valueMember'
  | 'titleMember'
  | 'activeItemValue'
  | 'onItemSelected'
  | 'showSingleItem'
  | 'renderItem'
  | 'menuContainerStyle'
>;

/** A `PrimaryMenu` with fewer props. It opens even if it is empty. */
export function PrimaryMenuFn<Item extends object>(props: IPrimaryMenuFnProps<Item>) {
  if (props.items?.length === 1 && !props.showSingleItem) return null;
  return <PrimaryMenu {...props} showSingleItem clickSingleItem />;
}
