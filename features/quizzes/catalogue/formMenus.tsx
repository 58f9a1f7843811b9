import type { SliceApi } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { FormGroup } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { type IPrimaryMenuProps, PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { type ISecondaryTabMenuProps, SecondaryTabMenu } from '#/ui-kit/menus/SecondaryTabMenu';
import { openStatuses } from './formEpics';

interface StatusTab {
  title: string;
  value: string;
}

const statusTabs = (finished: string): StatusTab[] => [
  { title: 'Devam Edenler', value: openStatuses },
  { title: 'Tamamlananlar', value: finished },
];
const quizTabs = statusTabs('FIN,CMP,FLR,APV');
const liveQuizTabs = statusTabs('FIN,FLR');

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
const statusProps = ({ set }: SliceApi) => ({
  onItemSelected: ({ value }: StatusTab) => set(myMechanicAction.setFormStatus, value),
});

/** Switches between open and finished forms, as two pills. */
export const createFormStatus = connectSlice(
  (menu: Omit<ISecondaryMenuProps<StatusTab>, 'items'>) => <SecondaryMenu {...menu} items={quizTabs} />,
  chosenStatus,
  statusProps,
);

/** The same as two tabs, for live quizzes. */
export const createFormStatusTabs = connectSlice(
  (menu: Omit<ISecondaryTabMenuProps<StatusTab>, 'items'>) => <SecondaryTabMenu {...menu} items={liveQuizTabs} />,
  chosenStatus,
  statusProps,
);
