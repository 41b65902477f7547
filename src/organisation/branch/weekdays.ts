/** Days of the week as the tables of a branch count them, with the key of each name. */
export const WEEKDAYS = [
  { day: 0, name: 'common.monday' },
  { day: 1, name: 'common.tuesday' },
  { day: 2, name: 'common.wednesday' },
  { day: 3, name: 'common.thursday' },
  { day: 4, name: 'common.friday' },
  { day: 5, name: 'common.saturday' },
  { day: 6, name: 'common.sunday' },
] as const
