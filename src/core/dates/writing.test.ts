import { expect, it } from 'vitest'
import { titleDay, writeDay, writeDays, writeMonth } from './writing'

it.each([
  [writeDay('2026-06-12', 'pl'), '12 czerwca 2026'],
  [writeDay('2026-06-12', 'en', { weekday: true, begins: true }), 'Friday, 12 June 2026'],
  [writeDay('2026-06-12', 'pl', { weekday: true, year: false }), 'piątek, 12 czerwca'],
  [titleDay('2026-06-12', 'pl'), 'Piątek, 12 Czerwca 2026'],
  [titleDay('2026-06-12', 'pl', 'wczoraj'), 'Wczoraj, 12 Czerwca 2026'],
  [writeDays('2026-06-01', '2026-06-12', 'pl'), '1–12 czerwca 2026'],
  [writeDays('2026-06-12', '2026-06-12', 'pl'), '12 czerwca 2026'],
  [writeDays('2028-02-01', '2028-02-29', 'pl'), 'Luty 2028'],
  [writeMonth('2026-06', 'uk', 'short'), 'Черв. 2026'],
])('writes %s', (written, expected) => expect(written).toBe(expected))
