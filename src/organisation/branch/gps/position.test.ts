/*
 * Checks how readPosition turns typed texts into a position or into the key of an error message.
 */
import { expect, it } from 'vitest'
import { readPosition } from './position'

// The rows cover a decimal comma, both ends of ranges, an empty longitude read as null, an empty
// radius read as 100 and "150.7" cut to 150.
it.each([
  ['52.2297', '21.0122', '', { latitude: 52.2297, longitude: 21.0122, location_radius_meters: 100 }],
  ['52,2297', '-180', '150.7', { latitude: 52.2297, longitude: -180, location_radius_meters: 150 }],
  ['90', '', '10000', { latitude: 90, longitude: null, location_radius_meters: 10_000 }],
  ['90.5', '21', '100', { wrong: 'branchGps.badLatitude' }],
  ['52 N', '21', '100', { wrong: 'branchGps.badLatitude' }],
  ['52', '180.1', '100', { wrong: 'branchGps.badLongitude' }],
  ['52', '21', '0', { wrong: 'branchGps.badRadius' }],
  ['52', '21', '10001', { wrong: 'branchGps.badRadius' }],
])('reads latitude "%s", longitude "%s" and radius "%s"', (latitude, longitude, radius, read) => {
  expect(readPosition({ latitude, longitude, radius })).toEqual(read)
})
