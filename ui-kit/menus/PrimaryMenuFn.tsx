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

/** The lighter selector: it always opens, and shows an empty list too. */
export function PrimaryMenuFn<Item extends object>(props: IPrimaryMenuFnProps<Item>) {
  if (props.items?.length === 1 && !props.showSingleItem) return null;
  return <PrimaryMenu {...props} showSingleItem clickSingleItem />;
}
