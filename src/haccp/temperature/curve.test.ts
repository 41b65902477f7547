/*
 * Checks how readings become drawable pieces: cutAtBounds with crossings worked out by hand for a
 * range of 2 to 6, and runsOf with many and with few readings.
 */
import { expect, it } from 'vitest'
import { cutAtBounds, type Point, runsOf } from './curve'

it.each<[string, Point[], Point[][], Point[][]]>([
  [
    'leaves and returns',
    [
      [0, 4],
      [1, 8],
      [2, 4],
    ],
    [
      [
        [0, 4],
        [0.5, 6],
      ],
      [
        [1.5, 6],
        [2, 4],
      ],
    ],
    [
      [
        [0.5, 6],
        [1, 8],
        [1.5, 6],
      ],
    ],
  ],
  [
    'falls through the whole range',
    [
      [0, 8],
      [8, 0],
    ],
    [
      [
        [2, 6],
        [6, 2],
      ],
    ],
    [
      [
        [0, 8],
        [2, 6],
      ],
      [
        [6, 2],
        [8, 0],
      ],
    ],
  ],
  [
    'stays on a bound',
    [
      [0, 6],
      [1, 6],
    ],
    [
      [
        [0, 6],
        [1, 6],
      ],
    ],
    [],
  ],
])('cuts a curve that %s', (_, points, inside, outside) => {
  expect(cutAtBounds(points, 2, 6)).toEqual({ inside, outside })
})

it('leaves a gap where a thermometer was silent, but joins what people measured now and then', () => {
  // Fourteen readings are too many to count as taken by hand. The usual pause is 1, so up to 4 is
  // joined and the 9 from 11 to 20 splits; three readings stay together despite a pause of 8.
  const hours = [...Array.from({ length: 12 }, (_, hour) => hour), 20, 21]
  const lengths = (at: number[]) => runsOf(at.map((hour): Point => [hour, 4])).map((run) => run.length)
  expect(lengths(hours)).toEqual([12, 2])
  expect(lengths([0, 1, 9])).toEqual([3])
})
