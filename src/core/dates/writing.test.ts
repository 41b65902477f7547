/*
 * Checks the written forms of days, spans and months in Polish, English and Ukrainian.
 */
import { expect, it } from 'vitest'
import { titleDay, writeDay, writeDays, writeMoment, writeMonth } from './writing'

// The texts are written while this table is built, before a test runs. 22:05 UTC on 12 June is
// already 00:05 on the 13th in Poland, and 29 February closes the month only because 2028 is a
// leap year.
it.each([
  [writeDay('2026-06-12', 'pl'), '12 czerwca 2026'],
  [writeDay('2026-06-12', 'en', { weekday: true, begins: true }), 'Friday, 12 June 2026'],
  [writeDay('2026-06-12', 'pl', { weekday: true, year: false }), 'piątek, 12 czerwca'],
  [writeDay('2026-06-12', 'pl', { brief: true }), '12 cze 2026'],
  [writeMoment('2026-06-12T22:05:00Z', 'pl'), '13 czerwca 2026, 00:05'],
  [titleDay('2026-06-12', 'pl'), 'Piątek, 12 czerwca 2026'],
  [titleDay('2026-06-12', 'pl', 'wczoraj'), 'Wczoraj, 12 czerwca 2026'],
  [titleDay('2026-06-12', 'uk', 'вчора'), 'Вчора, 12 червня 2026'],
  [writeDays('2026-06-01', '2026-06-12', 'pl'), '1–12 czerwca 2026'],
  [writeDays('2026-06-12', '2026-06-12', 'pl'), '12 czerwca 2026'],
  [writeDays('2028-02-01', '2028-02-29', 'pl'), 'Luty 2028'],
  [writeMonth('2026-06', 'uk', { brief: true }), 'Черв. 2026'],
])('writes %s', (written, expected) => expect(written).toBe(expected))
