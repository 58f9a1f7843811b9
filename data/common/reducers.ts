import type {
  App,
  AuthInfo,
  CodeValue,
  FieldDefinition,
  Id,
  ParamDefinition,
  PeriodDefinition,
  Unit,
} from '../records';
import type { ActionRecord } from '../core/actions';
import { on, reducer } from '../core/reducers';
import type { PingResult } from './actions';
import { actions as a } from './actions';

/** One part of the response to `loadAuthInfo`. */
export const authInfo = <K extends keyof AuthInfo>(part: K) =>
  reducer<NonNullable<AuthInfo[K]> | null>(
    null,
    on((_state, { payload }: ActionRecord<AuthInfo | null>) => payload?.[part] ?? null, a.loadAuthInfo),
  );

export const slices = {
  connectionStatus: reducer<PingResult | null>(null, a.setConnectionStatus),
  units: reducer<Unit[] | null>(null, a.loadUnits),
  userApps: reducer<App[] | null>(null, a.loadUserApps, a.loadCurrentUserApps),
  app: authInfo('App'),
  userInfo: authInfo('User'),
  activeActivityPeriodCode: reducer<Id | null>('', a.setActiveActivityPeriodCode),
  activeBadgePeriodCode: reducer<Id | null>('', a.setActiveBadgePeriodCode),
  periods: reducer<PeriodDefinition[] | null>(null, a.loadPeriodDefinitionByParam),
  channels: reducer<CodeValue[] | null>(null, a.loadCurrentUserChannels),
  params: reducer<ParamDefinition[] | null>(null, a.loadCurrentUserParams),
  fieldDefinitions: reducer<FieldDefinition[] | null>(null, a.loadFieldDefinitions),
};
