/** What a day shows before it is opened: its events, and beside them two of its tasks at least, where it has so many. */
export function inSightFirst<Entry>(events: readonly Entry[], tasks: readonly Entry[], places = 3): Entry[] {
  const forTasks = Math.min(tasks.length, events.length ? places - 1 : places)
  const forEvents = places - forTasks
  return [
    ...events.slice(0, forEvents),
    ...tasks.slice(0, forTasks),
    ...events.slice(forEvents),
    ...tasks.slice(forTasks),
  ]
}
