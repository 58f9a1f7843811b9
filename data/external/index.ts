import { post, wholePayload } from '../core/calls';
import { defineDomain } from '../core/domain';
import { invalidatesTags } from '../core/tags';
import { withRestartWarning } from '../core/withRestartWarning';
import type { Result } from '../records';

export const externalApi = {
  /** Converts points into money in the sister app's wallet. */
  saveTalqoraInstruction: invalidatesTags(
    withRestartWarning(post<{ Point: number }, Result>('/api/Talqora/Instructions', wholePayload)),
    'balance',
  ),
};

const domain = defineDomain(
  'TALQORA',
  { saveTalqoraInstructions: externalApi.saveTalqoraInstruction },
  {},
  // These constants, types and epics have names that don't follow from those above. Keep them, typos included.
  {
    constants: { saveTalqoraInstructions: 'TalqoraInstructions' },
    types: { TalqoraInstructions: 'TALQORA/INSTRUCTIONS' },
  },
);

export const externalConst = domain.consts;
export const externalAction = domain.actions;
export const externalEpic = domain.epics;
export const externalReducer = {};
