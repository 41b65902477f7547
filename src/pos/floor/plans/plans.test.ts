/*
 * Checks the rules of a floor plan without rendering anything: where a moved table comes to rest,
 * where a new one is put and how it is numbered, and which entries of the room and table forms are
 * refused. The cases of moving and placing share one room and one table size, so their expected
 * places follow from these two.
 */
import { expect, it } from 'vitest'
import { FLOOR_PLAN_FORM_SCHEMA, newFloorPlan, newTable, tableSchemaWithout } from './entries'
import { freePlace, movedTo } from './moving'

const room = { width: 1200, height: 800 }
const table = { width: 80, height: 80 }

// Positions are a table's top left corner, so the furthest x is 1200 - 80 = 1120; moving 1000 by
// 500 ends there.
it.each([
  ['beyond the right wall it stops there', { x: 1000, y: 100 }, { x: 500, y: 0 }, false, { x: 1120, y: 100 }],
  ['the grid comes before the wall', { x: 1100, y: 100 }, { x: 35, y: 0 }, true, { x: 1120, y: 100 }],
  ['it snaps to the nearest line', { x: 100, y: 100 }, { x: 49, y: 51 }, true, { x: 140, y: 160 }],
  ['it never leaves to the left', { x: 10, y: 10 }, { x: -90, y: -90 }, false, { x: 0, y: 0 }],
])('a moved table: %s', (_, from, by, isOnGrid, expected) => {
  expect(movedTo(from, by, table, room, isOnGrid)).toEqual(expected)
})

it('a new table covers none and takes the first free number', () => {
  // `placed` is declared further down, which works because this callback runs only after the
  // module has been evaluated.
  const first = { ...table, ...placed(freePlace([], table, room)) }
  const second = freePlace([first], table, room)
  expect(second.x).toBeGreaterThan(first.position_x + first.width)
  expect(newTable(['1', '2', '4']).table_number).toBe('3')
})

const placed = ({ x, y }: { x: number; y: number }) => ({ position_x: x, position_y: y })

it.each([
  [{ width: 399 }, ['width']],
  [{ width: 3001, height: 2001 }, ['width', 'height']],
  [{ name: ' ' }, ['name']],
  [{ background_image_url: 'javascript:alert(1)' }, ['background_image_url']],
  [{ background_image_url: '' }, []],
])('a room with %o is wrong at %o', (change, wrong) => {
  // The change is spread last so that it also overrides the valid name; `error` is absent on
  // success, hence the fallback to an empty list.
  const checked = FLOOR_PLAN_FORM_SCHEMA.safeParse({ ...newFloorPlan, name: 'Sala', ...change })
  expect(checked.error?.issues.map(({ path }) => path[0]) ?? []).toEqual(wrong)
})

it('refuses a number that another table has', () => {
  const schema = tableSchemaWithout(['1', '2'])
  expect(schema.safeParse({ ...newTable([]), table_number: ' 2 ' }).success).toBe(false)
  expect(schema.safeParse({ ...newTable(['1', '2']) }).success).toBe(true)
})
