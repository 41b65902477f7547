/*
 * Pins the results of both savings calculators to worked figures. Object.values compares by
 * position, so the order and number of the result's fields are tested as well.
 */
import { expect, it } from 'vitest'
import { computeHaccpSavings } from '../haccpSystem/savings'
import { computeStaffPackageSavings } from '../staffPackage/savings'

// The last figure is twelve times the second plus the third and fourth: 12 * 539 + 4400 + 3000 =
// 13,868.
it.each([
  [6, 35, 2, [22, 539, 4400, 3000, 13_868]],
  [6, 35, 1, [22, 539, 2200, 1000, 9668]],
  [6, 35, 3, [22, 539, 6600, 8000, 21_068]],
  [0, 35, 0, [10, 245, 0, 1000, 3940]],
  [6, 35.5, 2, [22, 547, 4400, 3000, 13_964]],
  // half a złoty goes up
  [0, 3.5, 1, [10, 25, 2200, 1000, 3500]],
])('%s devices at %s zł and risk %s save %j', (devices, wage, risk, estimate) =>
  expect(Object.values(computeHaccpSavings(devices, wage, risk))).toEqual(estimate),
)

// Here the third counts twelve times too: 12 * (1254 + 1260) + 5000 = 35,168.
it.each([
  [15, 35, 2, [28, 1254, 1260, 5000, 35_168]],
  [15, 35, 1, [28, 1254, 1260, 1500, 31_668]],
  [15, 35, 3, [28, 1254, 1260, 12_000, 42_168]],
  [0, 35, 2, [28, 1254, 0, 5000, 20_048]],
  [15, 33, 2, [28, 1183, 1188, 5000, 33_452]],
])('%s people at %s zł and level %s save %j', (staff, rate, level, estimate) =>
  expect(Object.values(computeStaffPackageSavings(staff, rate, level))).toEqual(estimate),
)
