import type { ActionRecord } from '../core/actions';
import { del, withOptions, get, getList, post, wholePayload } from '../core/calls';
import { defineDomain, setter } from '../core/domain';
import { onKeyed, reducer } from '../core/reducers';
import type { DateTimeText, Id } from '../records';

// No screen uses this area yet.

interface CalendarEvent {
  EventId: Id;
  ReporterType?: string;
}

interface EventsQuery {
  CalendarId?: Id;
  BeginTime?: DateTimeText;
  EndTime?: DateTimeText;
  /** Not sent. Events without a `ReporterType` get this one. */
  ReporterType?: string;
}

// `core/calls.ts` explains the notation of query strings.
export const myCalendarApi = {
  getCurrentUserCalendar: get<{ PageNumber?: number; PageSize?: number } | void, unknown>(
    '/api/Users/Current/Calendars',
    'PageNumber PageSize',
  ),
  getCurrentUserCalendarEvents: getList<EventsQuery | void, CalendarEvent>(
    '/api/Users/Current/Events',
    'calendarId=CalendarId beginTime=BeginTime endTime=EndTime',
  ),
  getEventDetail: get<Id, unknown>('/api/Users/Current/EventDetails', 'eventId={}!'),
  saveEventDefinition: post<unknown, unknown>('/api/Events', wholePayload),
  deleteEvent: del<Id, unknown>('/api/Users/Current/Events/{}'),
};

const domain = defineDomain(
  'MYCALENDAR',
  {
    loadCurrentUserCalendar: myCalendarApi.getCurrentUserCalendar,
    loadCurrentUserCalendarEvents: withOptions(myCalendarApi.getCurrentUserCalendarEvents, {
      transformResponse: (events, query) => {
        const ReporterType = query?.ReporterType;
        if (!ReporterType) return events;
        return events.map((event) => ({ ...event, ReporterType: event.ReporterType || ReporterType }));
      },
    }),
    loadEventDetail: myCalendarApi.getEventDetail,
    saveEventDefinition: myCalendarApi.saveEventDefinition,
    deleteEvent: myCalendarApi.deleteEvent,
  },
  { setActiveEvent: setter<CalendarEvent | null>(), setActiveCalendar: setter<unknown>() },
);

export const myCalendarConst = domain.consts;
export const myCalendarAction = domain.actions;
export const myCalendarEpic = domain.epics;

/** Adds the events of each response. An event that is loaded again is replaced in its place. */
function mergeEvents(
  state: CalendarEvent[] | null,
  { payload }: ActionRecord<CalendarEvent[] | null>,
): CalendarEvent[] | null {
  if (!Array.isArray(payload) || !state?.length) return payload ?? null;
  return [...new Map([...state, ...payload].map((event) => [event.EventId, event])).values()];
}

const { loadCurrentUserCalendar, loadCurrentUserCalendarEvents, loadEventDetail, setActiveCalendar } = domain.actions;

export const myCalendarReducer = {
  events: reducer<CalendarEvent[] | null>(null, loadCurrentUserCalendarEvents),
  calendars: reducer<unknown>(null, loadCurrentUserCalendar),
  activeCalendar: reducer<unknown>(null, setActiveCalendar),
  mergedEvents: reducer<CalendarEvent[] | null>(null, onKeyed(mergeEvents, loadCurrentUserCalendarEvents)),
  eventDetail: reducer<unknown>(null, loadEventDetail),
};
