/*
 * Checks which text key is chosen for errors that come as objects, as bare strings or as null.
 */
import { expect, test } from 'vitest'
import { dbErrorMessageKey } from './dbErrors'

// The second case fits two patterns and pins their order: permission comes before duplicate. A
// check constraint fits none, so it gives null.
test.each([
  [{ message: 'new row violates row-level security policy for table "employee_zus_info"' }, 'dbErrors.noPermission'],
  [{ message: 'permission denied after duplicate key value' }, 'dbErrors.noPermission'],
  [{ message: 'invalid input syntax for type timestamp with time zone: "x"' }, 'dbErrors.invalidDate'],
  [{ message: 'invalid input syntax for type double precision: "x"' }, 'dbErrors.invalidNumber'],
  [new TypeError('Failed to fetch'), 'dbErrors.network'],
  ['null value in column "user_id"', 'dbErrors.requiredMissing'],
  [{ message: 'violates check constraint' }, null],
  [{ message: null }, null],
  [null, null],
])('%o is told by %s', (error, key) => {
  expect(dbErrorMessageKey(error)).toBe(key)
})
