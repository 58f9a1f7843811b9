import type { ActionMeta, ActionRecord } from '#/data/core';
import { on, onStage, slice } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Form, PagedResult } from '#/data/records';

/** The pages read so far as one, and the question that they answer: which group, and how far its forms have got. */
export interface HeldForms extends PagedResult<Form> {
  for?: ActionMeta['for'];
}

/** The rows stay while the same question is asked again. Another one must not find them under its title. */
const keepAnswers = (held: HeldForms | null, { meta }: ActionRecord) => (held?.for === meta?.for ? held : null);

function addPage(held: HeldForms | null, { payload, meta }: ActionRecord<PagedResult<Form> | null>): HeldForms | null {
  if (!payload) return null;
  const page = { ...payload, for: meta?.for };
  if (Number(payload.PageNumber) === 1) return page;
  // A page that follows on nothing was asked for by a list that has been reloaded since.
  const follows = held && Number(payload.PageNumber) === Number(held.PageNumber) + 1;
  return follows ? { ...page, Data: [...held.Data, ...payload.Data] } : held;
}

/** What a screen's slice holds as `userForms`: the one list that it shows. */
export const formPages = slice<HeldForms | null>(
  null,
  onStage('TriggerType', keepAnswers, myMechanicAction.loadCurrentUserForms),
  on(addPage, myMechanicAction.loadCurrentUserForms),
);
