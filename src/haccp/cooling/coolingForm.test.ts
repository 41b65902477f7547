/*
 * Pins down how a cooling is dated, measured and judged. The clock stands still just after
 * midnight in Warsaw, so a typed 22:00 belongs to the day before and 00:05 to the new day. Most
 * cases go from typed entries through the schema and recordOf, and then to stateOf or
 * isNewTrouble.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { coolingSchema, emptyCooling, isNewTrouble, recordOf, stateOf } from './coolingForm'

beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-06-12T22:10:00Z') })) // ten past midnight in Warsaw
// Gives the real clock back after each case, so the frozen one does not outlive it.
afterEach(() => void vi.useRealTimers())

/**
 * Given entries override the defaults. With none, this is a cooling from 80 degrees begun at 22:00
 * and never ended, 130 minutes old on the frozen clock.
 */
const entered = (entries: object) =>
  coolingSchema.parse({
    ...emptyCooling,
    product_name: 'Bulion',
    initial_temperature: 80,
    start_time: '22:00',
    ...entries,
  })

// Both limits are inclusive: 90 minutes and 4 degrees pass, 91 minutes or 5 degrees do not. From
// 22:00 to 00:05 is 125 minutes, counted across midnight. Minutes stay null without an end time,
// even if a final temperature is there.
it.each([
  { name: 'has just begun', entries: { start_time: '00:05' }, state: 'running', minutes: null },
  { name: 'has run out of time', entries: {}, state: 'problem', minutes: null },
  {
    name: 'reaches the target in time',
    entries: { end_time: '23:30', final_temperature: 4 },
    state: 'ok',
    minutes: 90,
  },
  {
    name: 'takes a minute too long',
    entries: { end_time: '23:31', final_temperature: 3 },
    state: 'problem',
    minutes: 91,
  },
  { name: 'passes midnight', entries: { end_time: '00:05', final_temperature: 3 }, state: 'problem', minutes: 125 },
  { name: 'stays too warm', entries: { final_temperature: 5 }, state: 'problem', minutes: null },
  { name: 'ends without a temperature', entries: { end_time: '22:30' }, state: 'problem', minutes: 30 },
])('judges a cooling that $name', ({ entries, state, minutes }) => {
  const record = recordOf(entered(entries))
  expect([stateOf(record), record.time_to_cool_minutes]).toEqual([state, minutes])
})

// Without was the cooling is saved for the first time. Running out of time is not told by itself;
// a bad end is, and just once, so going from 9 to 8 degrees brings no second alert.
it.each([
  { name: 'that began in time', now: { start_time: '00:05' }, isTrouble: false },
  { name: 'that is over and too warm', now: { final_temperature: 9 }, isTrouble: true },
  { name: 'that ends too warm, after its time', was: {}, now: { final_temperature: 9 }, isTrouble: true },
  { name: 'that ends well, after its time', was: {}, now: { final_temperature: 3 }, isTrouble: false },
  { name: 'still running, with another note', was: {}, now: { notes: 'Dolane lodu' }, isTrouble: false },
  { name: 'known to be too warm', was: { final_temperature: 9 }, now: { final_temperature: 8 }, isTrouble: false },
])('tells of a cooling $name: $isTrouble', ({ was, now, isTrouble }) => {
  expect(isNewTrouble(recordOf(entered(now)), was && recordOf(entered(was)))).toBe(isTrouble)
})

it('keeps the day of a cooling, whenever it is corrected', () => {
  expect(recordOf(entered({})).start_time).toBe('2026-06-12T22:00:00')
  // The stored start gives the day, not the clock. The end of 00:10 is earlier than the start of
  // 22:00, so it moves to the following day.
  const corrected = recordOf(entered({ end_time: '00:10' }), {
    cooling_date: '2026-06-01T19:00:00Z',
    start_time: '2026-06-01T21:00:00',
    end_time: null,
  })
  expect([corrected.start_time, corrected.end_time]).toEqual(['2026-06-01T22:00:00', '2026-06-02T00:10:00'])
})

// In autumn 1:50 is 23:50 UTC, so 01:15 UTC makes 85 minutes and 01:25 makes 95, past the limit of
// 90. The start at 2:10 occurs twice that night and must be taken as the later one, 35 minutes
// before now; the earlier would give 95. In spring the wall clock suggests 145 minutes, but 85
// have passed.
it.each([
  // clocks go from 3:00 back to 2:00 at one o'clock UTC
  { start: '2026-10-25T01:50:00', now: '2026-10-25T01:15:00Z', state: 'running' },
  { start: '2026-10-25T01:50:00', now: '2026-10-25T01:25:00Z', state: 'problem' },
  { start: '2026-10-25T02:10:00', now: '2026-10-25T01:45:00Z', state: 'running' },
  // and from 2:00 on to 3:00
  { start: '2027-03-28T01:50:00', now: '2027-03-28T02:15:00Z', state: 'running' },
])('counts real minutes when the clocks change: from $start to $now', ({ start, now, state }) => {
  expect(stateOf({ ...recordOf(entered({})), start_time: start }, Date.parse(now))).toBe(state)
})

it('drops a reading without its time or temperature', () => {
  const readings = [
    { time: '22:20', temp: 41.5 },
    { time: '22:40', temp: null },
    { time: null, temp: 20 },
  ]
  // Only the reading with both values remains; half a reading is dropped without failing the form.
  expect(entered({ intermediate_readings: readings }).intermediate_readings).toEqual([readings[0]])
})
