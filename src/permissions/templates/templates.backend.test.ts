/*
 * Runs the template procedures, the renewal function and direct table access against a backend
 * with two organisations, north and south, which all tests here share. Each test makes its own
 * template ids and employees, so that it does not depend on rows left by another. People act
 * through as(), which opens a connection for one person, and results are read back through the
 * same client API. Most refusals are checked by their Postgres code: 42501 for a missing
 * privilege, P0002 for no such row, 23514 for a broken check constraint.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createInvoke } from '@/core/client/functions'
import { TEMPLATE_MODULES, type TemplateModuleSettings } from '../record/templates'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
// The question mark matters when the setup failed: house is unset then, and closing it would hide
// the first error.
afterAll(() => house?.close())

/**
 * The organisation named in the calls is north unless another is given, whoever the person is. An
 * administrator of south therefore asks about north by default, which the renewal test uses.
 */
async function as(person: Person, organization = house.north.organization) {
  const connection = await house.connection(person)
  const client = { ...createData(connection), invoke: createInvoke(connection) }
  return {
    ...client,
    // Errors come back in the result and are not thrown, so a caller that does not look at error
    // goes on after a refusal.
    save: (id: string, p_modules: Partial<TemplateModuleSettings>, { name = 'Kelner', isNew = false } = {}) =>
      client.call('save_permission_template', {
        p_org_id: organization,
        p_template_id: id,
        p_name: name,
        p_description: '',
        p_modules,
        p_is_new: isNew,
      }),
    give: (p_template_id: string, { uid }: Person) =>
      client.call('admin_apply_permission_template', { p_org_id: organization, p_target_user_id: uid, p_template_id }),
    renew: (templateId: string) =>
      client.invoke('renew-permission-template', { body: { organizationId: organization, templateId } }),
    /** What a template grants, or somebody may do: the flags asked for, by module. */
    granted: async (of: { template: string } | Person) => {
      // Sorted by module name, because toEqual compares the rows in order.
      const { data } =
        'template' in of
          ? await client.from('template_modules').select().eq('template_id', of.template).order('module_name')
          : await client.from('user_permissions').select().eq('user_id', of.uid).order('module_name')
      return data!.map(({ module_name, can_edit, can_delete }) => [module_name, can_edit, can_delete])
    },
  }
}

it('saves a template as a whole, once, and only for administrators of its organisation', async () => {
  const boss = await as(house.north.admin)
  const id = randomUUID()
  const modules = { tasks: { can_view: true, can_edit: true }, haccp: { can_view: true } }
  // The same id is created twice: a repeated request has to succeed and not fail as a duplicate.
  for (const _try of [1, 2]) expect((await boss.save(id, modules, { isNew: true })).error).toBeNull()
  // somebody else changes another module meanwhile
  expect((await boss.save(id, { haccp: { can_delete: true }, pos: null })).error).toBeNull()
  // An entry replaces the stored one as a whole: haccp held can_view and now holds can_delete
  // alone. The tasks module was not mentioned in the second save and keeps can_edit. Null for pos,
  // which was not stored, is no error.
  const now = [
    ['haccp', false, true],
    ['tasks', true, false],
  ]
  expect(await boss.granted({ template: id })).toEqual(now)
  // a module without any setting of its own is open all the same
  expect((await boss.save(id, { contractors: {} })).error).toBeNull()
  expect(await boss.granted({ template: id })).toEqual([['contractors', false, false], ...now])
  expect((await boss.save(id, { contractors: null })).error).toBeNull()
  // any module that the editor offers
  const offered = (entries: object | null) => Object.fromEntries(TEMPLATE_MODULES.map((module) => [module, entries]))
  // Later spreads win: every module starts as null, then tasks and haccp get their entries back.
  // Saved after offered({}), which opens them all, this closes the rest and leaves exactly the
  // rows in now.
  const others = { ...offered(null), ...modules, haccp: { can_delete: true } }
  for (const entries of [offered({}), others]) expect((await boss.save(id, entries)).error).toBeNull()
  // what cannot be stored changes nothing
  expect((await boss.save(id, { tasks: null, pos: { pos_cash_scope: 'none' as 'all' } })).error?.code).toBe('23514')

  // Rights over employees and over giving templates are not enough to save one.
  const manager = await as(await house.north.employee({ employees: ['can_edit', 'can_apply_templates'] }))
  const stranger = await as(house.south.admin, house.south.organization)
  expect((await manager.save(id, modules)).error?.code).toBe('42501')
  // The id belongs to north, so south is told that there is no such template, even when it claims
  // to create it.
  for (const isNew of [true, false]) expect((await stranger.save(id, modules, { isNew })).error?.code).toBe('P0002')
  // Also proves that the save refused with 23514 was undone as a whole: its null for tasks came
  // with the bad pos entry, and tasks is still there.
  expect(await boss.granted({ template: id })).toEqual(now)

  expect((await boss.from('permission_templates').delete().eq('id', id)).error).toBeNull()
  // Without isNew a deleted template is not brought back by saving it.
  expect((await boss.save(id, modules)).error?.code).toBe('P0002')
})

it('gives a changed template to those who still have it, and to nobody else', async () => {
  const boss = await as(house.north.admin)
  // The waiter starts with a reports right and the guard with one for tasks. The first has to be
  // gone once a template is given, the second has to stay untouched.
  const [waiter, cook, guard] = [
    await house.north.employee({ employees: ['can_delete'], reports: ['can_edit'] }),
    await house.north.employee({}),
    await house.north.employee({ tasks: ['can_delete'] }),
  ]
  const [sales, kitchen] = [randomUUID(), randomUUID()]
  await boss.save(sales, { employees: { can_edit: true }, tasks: { can_edit: true } }, { isNew: true })
  await boss.save(kitchen, { haccp: { can_edit: true } }, { isNew: true })
  await boss.give(sales, waiter)
  await boss.give(sales, cook)
  // The second template takes the place of the first, so the cook no longer counts as someone who
  // has sales.
  await boss.give(kitchen, cook)
  // Set by hand after the template was given, to see which of these flags a renewal keeps.
  await boss
    .from('user_permissions')
    .update({
      can_apply_templates: true,
      allowed_template_ids: [kitchen],
      google_reviews_can_access_reports: false,
      pos_can_skip_shift_open: true,
    })
    .eq('user_id', waiter.uid)
    .eq('module_name', 'employees')

  // Saving changes the template alone. The waiter keeps the old rights until somebody renews them,
  // as the check after the refusals shows.
  await boss.save(sales, { employees: { can_delete: true }, tasks: null })
  for (const person of [waiter, guard, house.south.admin])
    expect((await (await as(person)).renew(sales)).error?.code).toBe('42501')
  expect(await boss.granted(waiter)).toEqual([
    ['employees', true, false],
    ['tasks', true, false],
  ])
  // One person and not two: the waiter still has sales, the cook has moved on to kitchen.
  expect((await boss.renew(sales)).data).toEqual({ updatedCount: 1 })
  expect(await boss.granted(waiter)).toEqual([['employees', false, true]])
  expect(await boss.granted(cook)).toEqual([['haccp', true, false]])
  expect(await boss.granted(guard)).toEqual([['tasks', false, true]])
  // single() fails unless exactly one row is left, so it also relies on the tasks row being gone.
  const { data } = await boss.from('user_permissions').select().eq('user_id', waiter.uid).single()
  expect(data).toMatchObject({
    allowed_template_ids: [kitchen],
    can_apply_templates: true,
    google_reviews_can_access_reports: true,
    // no template knows it
    pos_can_skip_shift_open: true,
  })
})

it('takes away by a template what is there unless it is taken away', async () => {
  const boss = await as(house.north.admin)
  const waiter = await house.north.employee({})
  const id = randomUUID()
  // The renewal above set such a flag back to true although the template did not mention it. To
  // take it away, a template has to say false.
  const closed = { google_reviews_can_access_reports: false, google_reviews_can_access_business_profile: false }
  expect((await boss.save(id, { google_reviews: closed }, { isNew: true })).error).toBeNull()
  await boss.give(id, waiter)
  expect((await boss.from('user_permissions').select().eq('user_id', waiter.uid).single()).data).toMatchObject(closed)
})

it('shows a template to those who may give it, but none of another organisation', async () => {
  const boss = await as(house.north.admin)
  const id = randomUUID()
  await boss.save(id, { tasks: { can_view: true } }, { isNew: true })
  // Both places put the same id on the list of an employee who may give templates. For south that
  // must open nothing, as the template belongs to north.
  const seenBy = async (place: typeof house.north) => {
    const person = await place.employee({ employees: ['can_apply_templates'] })
    const { from } = await as(place.admin)
    const allowed = { allowed_template_ids: [id] }
    expect((await from('user_permissions').update(allowed).eq('user_id', person.uid)).error).toBeNull()
    return (await (await as(person)).from('permission_templates').select(['id'])).data
  }
  expect(await seenBy(house.north)).toEqual([{ id }])
  expect(await seenBy(house.south)).toEqual([])
})
