import { clearingRecords, compare, onSuccess } from '#/data/core';
import { myCommonAction } from '#/data/common';
import { myMechanicAction } from '#/data/mechanic';

/** Activates monthly periods, or else the first kind that the tenant has. */
const choosePeriod = onSuccess(myCommonAction.loadActivityPeriodDefinitions, (periods) => {
  const period = periods?.findLast(({ PeriodTypeCode }) => PeriodTypeCode === 'MLY') ?? periods?.[0];
  return period && myCommonAction.setActiveActivityPeriodCode.trigger(period.PeriodDefinitionId);
});

/** Only the latest grading mission counts. */
const loadGradingDetail = onSuccess(myMechanicAction.loadMissionMultipleParams, (missions) => {
  if (!missions) return null;
  const { loadCurrentUserMissionDetail } = myMechanicAction;
  const [latest] = [...missions].sort((a, b) => compare(b.BeginTime, a.BeginTime));
  return latest
    ? loadCurrentUserMissionDetail.trigger({ id: latest.MissionId, Expand: 'Nodes' })
    : clearingRecords([loadCurrentUserMissionDetail]);
});

export const figureEpics = [choosePeriod, loadGradingDetail];
