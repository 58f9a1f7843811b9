import { myCommonReducer } from '#/data/common';
import { createScreenStore, type StateOf } from '#/data/core';
import { myMechanicReducer } from '#/data/mechanic';
import { systemReducer } from '#/shell/systemActions';

const slices = {
  currentInfo: {
    customers: myMechanicReducer.customers,
    managers: systemReducer.managers,
    countries: myCommonReducer.fieldDefinitions,
  },
};

export type DataEntryState = StateOf<typeof slices>;
export const store = createScreenStore(slices);
