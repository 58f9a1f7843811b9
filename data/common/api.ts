import { map } from 'rxjs';
import type {
  App,
  AuthInfo,
  CodeValue,
  FieldDefinition,
  Id,
  ParamDefinition,
  Period,
  PeriodDefinition,
  Unit,
  UserFieldValue,
  VersionInfo,
} from '../records';
import { get, getRaw, getList, post, wholePayload, wrapCall } from '../core/calls';
import { shareBetweenStores } from '../core/shareBetweenStores';

export interface Upload {
  /** Has one part, named "image". */
  file: FormData;
  /** Where the picture is used: "user", "announcement", "feedback". */
  referenceType: string;
}

export interface LogEntry {
  Tag: string;
  ReferenceKey: string;
  ReferenceType: string;
}

const upload = post<Upload, string>('/api/Upload', ({ file }) => file, {
  query: 'rt=referenceType!',
  headers: { 'Content-Type': 'multipart/form-data' },
});

const periodDefinitions = (param: string) => getList<void, PeriodDefinition>(`/api/PeriodDefinitions/Param/${param}`);

// `core/calls.ts` explains the notation of query strings.
export const api = {
  getUnits: getList<void, Unit>('/api/Units'),
  getCurrentUserApps: getList<void, App>('/api/Users/Current/Apps'),
  getAuthInfo: shareBetweenStores(get<void, AuthInfo>('/api/AuthInfo')),
  getLastMonths: getList<{ PeriodDefinitionId: Id; PeriodCount: number }, Period>(
    '/api/Periods/{PeriodDefinitionId}',
    'periodCount=PeriodCount!',
  ),
  getActivityPeriodDefinitionsByParam: periodDefinitions('ActivityPeriod'),
  getEvaluationPeriodDefinitionsByParam: periodDefinitions('EvaluationPeriod'),
  getBadgePeriodDefinitionsByParam: periodDefinitions('BadgePeriod'),
  getScorePeriodDefinitionsByParam: periodDefinitions('ScorePeriod'),
  getPeriodDefinitionsByParam: getList<string, PeriodDefinition>('/api/PeriodDefinitions/Param/{}'),
  /** For fields that no other screen shows, such as push tokens. For others, use `changeUserFields`. */
  saveUserFields: post<UserFieldValue[], unknown>('/api/Users/Current/FieldValue', wholePayload),
  getCurrentUserChannels: getList<string, CodeValue>('/api/Users/Current/Channels/{}'),
  uploadImage: wrapCall(upload, (payload: Upload) =>
    upload(payload).pipe(
      map((blobId) => {
        if (typeof blobId !== 'string') throw new Error('The response contains no id of the picture');
        return blobId;
      }),
    ),
  ),
  getVersionInfo: getRaw<string, VersionInfo>('/api/VersionInfo', '', {
    headers: (version) => ({ AppVersion: version }),
  }),
  loggerLog: post<LogEntry, unknown>('/api/Users/Current/Logger/Log', wholePayload),
  getCurrentUserParam: shareBetweenStores(
    getList<{ ReferenceType: string; ReferenceKey?: Id | null }, ParamDefinition>(
      '/api/Users/Current/ParamDefinitions/{ReferenceType}',
      'referenceKey=ReferenceKey',
    ),
  ),
  getFieldDefinitions: getList<string, FieldDefinition>('/api/Activities/FieldDefinitions', 'code={}!'),
  getUserApps: getList<void, App>('/api/Apps'),
};
