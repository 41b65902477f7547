/*
 * Pins formatSeconds at null, zero, under a minute, whole minutes and minutes with seconds.
 */
import { expect, it } from 'vitest'
import { formatSeconds } from './formats'

it('says a time as people say it', () => {
  expect([null, 0, 42, 75, 120, 301].map(formatSeconds)).toEqual([
    '—',
    '0 s',
    '42 s',
    '1 min 15 s',
    '2 min',
    '5 min 1 s',
  ])
})
