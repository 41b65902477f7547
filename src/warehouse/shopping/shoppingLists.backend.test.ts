/*
 * Runs the shopping list against a test backend with two organisations, signing in as different
 * people to check both results and refusals. All tests share one house and one client, so rows
 * written by one test are still there for the next. Each test signs in before it uses the client,
 * since the last person signed in stays in force.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { addLowStockToShoppingList } from '../stock/toBuy/addLowStockToShoppingList'
import { missingIn, sectionsOf } from './list/sections'
import { readShoppingList } from './list/useShoppingList'
import { copyShoppingList, resetShoppingList } from './tools/wholeList'

/**
 * Hoisted because vi.mock is moved above the imports, and its factory needs this object to exist
 * by then.
 */
const client = vi.hoisted(() => ({}) as ReturnType<typeof createData>)
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
// When the setup fails, house is still undefined, and the question mark keeps a second error from
// covering the first.
afterAll(() => house?.close())

async function signIn(person: Person) {
  // The shared object is filled in place because the modules under test already hold a reference
  // to it. A new object would not reach them.
  Object.assign(client, createData(await house.connection(person)))
}

const names = (rows: { name: string }[]) => rows.map(({ name }) => name)

it('starts a list once, also when two people open it together who may only look at it', async () => {
  const { north, south } = house
  await signIn(await north.employee({ shopping_lists: ['can_view'] }))
  const place = { organizationId: north.organization, branchId: north.branch }
  // Two reads at once both find no list yet, so each may try to start it. The count below would
  // exceed 4 categories and 16 items if both succeeded.
  await Promise.all([readShoppingList(place), readShoppingList(place)])
  const { categories, items } = await readShoppingList(place)
  expect([categories.length, items.length]).toEqual([4, 16])
  await signIn(south.admin)
  // 42501 is the PostgreSQL code for insufficient privilege: an admin of one organisation gets no
  // list of the other.
  await expect(readShoppingList(place)).rejects.toMatchObject({ code: '42501' })
})

it('copies a list once, however often it is sent, and only where one manages lists', async () => {
  const { organization, branch, employee } = house.north
  const second = crypto.randomUUID()
  await house.seed(`insert into branches (id, name, organization_id) values ('${second}', 'Druga', '${organization}')`)
  const manages = ['can_view', 'can_edit', 'can_create', 'can_delete']
  const copyId = crypto.randomUUID()
  await signIn(await employee({ shopping_lists: manages }))
  // These four rights on shopping lists are not enough for this employee to copy into the second
  // branch. The refused attempt does not use up copyId, which the admin sends again below.
  await expect(copyShoppingList(copyId, branch, second, [])).rejects.toMatchObject({ code: '42501' })

  await signIn(house.north.admin)
  const source = await readShoppingList({ organizationId: organization, branchId: branch })
  const [first] = source.categories
  await copyShoppingList(copyId, branch, second, [first!.id])
  // The same id is sent a second time and still answers 1. The names read afterwards show the
  // category once, so nothing was copied twice.
  expect(await copyShoppingList(copyId, branch, second, [first!.id])).toBe(1)
  const copied = await readShoppingList({ organizationId: organization, branchId: second })
  expect(names(copied.categories)).toEqual([first!.name])
  expect(names(copied.items)).toEqual(names(source.items.filter(({ category_id }) => category_id === first!.id)))
})

it('asks for what is missing where somebody has begun, and resets what was chosen', async () => {
  const { organization, branch, employee, admin } = house.north
  const place = { organizationId: organization, branchId: branch }
  const fills = await employee({ shopping_lists: ['can_view', 'can_edit'] })
  await signIn(fills)
  const { categories, items } = await readShoppingList(place)
  const [one, other] = categories
  // Completes the first item of a category with quantity 0, which shows that a zero counts as
  // filled in.
  const fill = (category: string) =>
    client
      .from('shopping_list_items')
      .update({ quantity: 0, status: 'completed', updated_at: new Date().toISOString() })
      .eq('id', items.find(({ category_id }) => category_id === category)!.id)
  await fill(one!.id)
  await fill(other!.id)
  const fromStock = { organization_id: organization, branch_id: branch, name: 'Mąka', quantity: 2 }
  await client.from('shopping_list_items').insert(fromStock)
  await client.from('shopping_list_notes').insert({ organization_id: organization, branch_id: branch, notes: 'Pilne' })
  const state = async () =>
    sectionsOf(await readShoppingList(place)).map((section) => [section.filled, missingIn(section).length])
  // Each pair is the filled and the missing items of a section. The first two categories have one
  // of four items filled, so 3 are missing. The next two are untouched and ask for nothing. The
  // last section holds the item without a category, filled with 2.
  expect(await state()).toEqual([
    [1, 3],
    [1, 3],
    [0, 0],
    [0, 0],
    [1, 0],
  ])
  // Rights to view and edit are enough to fill in the list, but not to reset it.
  await expect(resetShoppingList(place, [], { withNote: false })).rejects.toMatchObject({ code: '42501' })

  await signIn(admin)
  // Only the first category goes back to zeros, while the second category and the item without a
  // category keep their amounts.
  await resetShoppingList(place, [one!.id], { withNote: false })
  expect(await state()).toEqual([
    [0, 0],
    [1, 3],
    [0, 0],
    [0, 0],
    [1, 0],
  ])
  const template = { organization_id: organization, branch_id: branch, template_text: 'Faktura na firmę' }
  await client.from('shopping_list_note_templates').insert(template)
  await resetShoppingList(place, [], { withNote: true })
  // No chosen category means all of them. Ten zeros are five sections of two numbers, so the item
  // without a category is still listed, only without its amount.
  expect((await state()).flat()).toEqual(Array(10).fill(0))
  expect((await client.from('shopping_list_notes').select(['notes'])).data).toEqual([{ notes: 'Faktura na firmę' }])
})

it('tells what runs low, at the minimum too, to people who do not see the warehouse', async () => {
  const { organization, branch, employee } = house.north
  // Burrata is exactly at its minimum and Sól is below it with no branch of its own, so both are
  // expected. The others drop out in turn: above the minimum, no minimum at all, not active, and
  // in another branch.
  await house.seed(`
    insert into inventory_products (organization_id, branch_id, name, unit, is_active, current_quantity, min_quantity) values
      ('${organization}', '${branch}', 'Burrata', 'kg', true, 5, 5),
      ('${organization}', null, 'Sól', 'kg', true, 4.2, 5),
      ('${organization}', '${branch}', 'Ser', 'kg', true, 6, 5),
      ('${organization}', '${branch}', 'Bez minimum', 'kg', true, -1, null),
      ('${organization}', '${branch}', 'Usunięty', 'kg', false, 0, 5),
      ('${organization}', '${crypto.randomUUID()}', 'Cudzy', 'kg', true, 0, 5)`)
  await signIn(await employee({ shopping_lists: ['can_view'] }))
  const { data } = await client.call('get_low_stock', { p_organization_id: organization, p_branch_id: branch })
  expect(names(data!)).toEqual(['Burrata', 'Sól'])

  // two people at the same moment, and what somebody has written by hand
  const add = () => addLowStockToShoppingList(organization, branch, data!)
  await expect(add()).rejects.toMatchObject({ code: '42501' })
  await signIn(await employee({ shopping_lists: ['can_view', 'can_edit'] }))
  await client.from('shopping_list_items').insert({ organization_id: organization, branch_id: branch, name: 'SÓL' })
  // Both calls run together, and their results must add up to the two products, however the work
  // is split between them.
  const [one, other] = await Promise.all([add(), add()])
  expect(one + other).toBe(2)
  const listed = () =>
    client.from('shopping_list_items').select(['quantity', 'status']).in('name', ['Burrata', 'SÓL']).order('name')
  // Burrata lacks 5 - 5 = 0 and stays pending. Sól lacks 5 - 4.2 = 0.8, which is listed as 1 and
  // completed. It lands in the row written by hand as SÓL, so names match regardless of case.
  const lacking = [
    { quantity: 0, status: 'pending' },
    { quantity: 1, status: 'completed' },
  ]
  expect((await listed()).data).toEqual(lacking)

  // the next shopping begins with an empty list
  await signIn(house.north.admin)
  await resetShoppingList({ organizationId: organization, branchId: branch }, [], { withNote: false })
  await signIn(await employee({ inventory: ['can_edit'] }))
  // Someone with only the right to edit the inventory may add as well. The reset emptied the
  // amounts but kept both rows, so the first call fills SÓL again and the second finds nothing
  // left to do.
  expect([await add(), await add()]).toEqual([1, 0])
  // Burrata is already listed and lacks 0, so its amount stays null after the reset.
  expect((await listed()).data).toEqual([{ quantity: null, status: 'pending' }, lacking[1]])
})
