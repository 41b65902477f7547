/** The list of events is a tab of the tasks. */
export const EVENTS = '/dashboard/tasks?tab=events'
export const NEW_EVENT = '/dashboard/events/new'
export const eventPath = (id: string) => `/dashboard/events/${id}`
