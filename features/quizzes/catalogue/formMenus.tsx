import type { SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { FormGroup } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type IPrimaryMenuProps, PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { type ISecondaryTabMenuProps, SecondaryTabMenu } from '#/ui-kit/menus/SecondaryTabMenu';
import { ongoing } from './formEpics';

interface Standing {
  title: string;
  value: string;
}

const standings = (finished: string): Standing[] => [
  { title: 'Devam Edenler', value: ongoing },
  { title: 'Tamamlananlar', value: finished },
];
const ofCatalogue = standings('FIN,CMP,FLR,APV');
const ofArenas = standings('FIN,FLR');

type GroupMenuProps = Omit<IPrimaryMenuProps<FormGroup>, 'titleMember' | 'valueMember'>;

/** A drop-down menu of the form groups. */
export const createFormGroupList = connectSlice(
  (menu: GroupMenuProps) => <PrimaryMenu {...menu} titleMember="Name" valueMember="FormGroupId" />,
  { items: 'formGroups', activeItemValue: 'activeFormGroupId' },
  ({ set }) => ({
    onItemSelected: ({ FormGroupId }: FormGroup) => set(myMechanicAction.setActiveFormGroupId, FormGroupId),
  }),
);

const chosenStatus = { activeItemValue: 'activeFormStatus' } as const;
const statusCalls = ({ set }: SliceApi) => ({
  onItemSelected: ({ value }: Standing) => set(myMechanicAction.setFormStatus, value),
});

/** Switches between open and finished forms, as two pills. */
export const createFormStatus = connectSlice(
  (menu: Omit<ISecondaryMenuProps<Standing>, 'items'>) => <SecondaryMenu {...menu} items={ofCatalogue} />,
  chosenStatus,
  statusCalls,
);

/** The same as two tabs, for live quizzes. */
export const createFormStatusTabs = connectSlice(
  (menu: Omit<ISecondaryTabMenuProps<Standing>, 'items'>) => <SecondaryTabMenu {...menu} items={ofArenas} />,
  chosenStatus,
  statusCalls,
);
