/*
 * Runs reading, correcting and deleting against a test backend with two organisations, signing in
 * as one person after another. The modules under test import a shared client, which is replaced by
 * one object that signIn refills for each person. The single test is one story: each step builds
 * on what the former left in the database, so its order matters.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createFiles } from '@/core/client/files'
import { getPolishYesterday } from '@/core/dates'
import { type ConfirmationFilter, readConfirmations } from './confirmations'
import { type Correction, deleteReport, saveCorrection } from './correct'

/**
 * Hoisted because vi.mock moves above the imports, and its factory needs this object to exist by
 * then.
 */
const client = vi.hoisted(() => ({}) as ReturnType<typeof createData>)
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))
// Only the two modules for storing and removing files are brought in, both of them real.
vi.mock('@/core/files', async () => ({
  ...(await import('@/core/files/storePhoto')),
  ...(await import('@/core/files/storageRemove')),
}))
// Files go through unchanged, without compression.
vi.mock('@/core/files/fileCompression', () => ({ compressImage: async (file: File) => file }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
let bar: string
const day = getPolishYesterday()
beforeAll(async () => {
  house = await twoOrganisations()
  bar = crypto.randomUUID()
  await house.seed(`
    insert into cash_registers (id, organization_id, branch_id, name)
    values ('${bar}', '${house.north.organization}', '${house.north.branch}', 'Bar')`)
})
// The optional call covers a setup that failed before house was assigned.
afterAll(() => house?.close())

/**
 * Overwrites the same object rather than making a new one, so modules that already hold the client
 * act as this person from here on.
 */
async function signIn(person: Person) {
  const connection = await house.connection(person)
  Object.assign(client, createData(connection), { files: createFiles(connection) })
}

const picture = (name: string) => new File([name], name, { type: 'image/png' })
const nothing: Correction = { dropped: [], added: [], photosOnly: false }

const list = async (change: Partial<ConfirmationFilter> = {}) =>
  readConfirmations({
    branches: [house.north.branch],
    dateFrom: day,
    dateTo: day,
    page: 1,
    pageSize: 20,
    cashier: undefined,
    ...change,
  })

it('managers correct a confirmed report, and who made it keeps its photos in order', async () => {
  const { employee, admin } = house.north
  const [cashier, other, manager] = [
    await employee({ pos: ['pos_can_access_sales'] }),
    await employee({ pos: ['pos_can_access_sales'] }),
    await employee({ pos: ['pos_can_access_sales'] }),
  ]
  // The only thing that sets the manager apart from the other two employees.
  await house.seed(`update user_permissions set pos_cash_scope = 'all' where user_id = '${manager.uid}'`)
  const confirm = () =>
    client.call('submit_fiscal_report_confirmation', {
      p_cash_register_id: bar,
      p_report_date: day,
      p_fiscal_amount: 40,
      p_discrepancy_reason: 'Zwrot',
    })
  await signIn(cashier)
  expect((await confirm()).error).toBeNull()
  const [report] = (await list()).rows
  // The till has sold nothing, so the difference is 40 - 0 = 40.
  expect(report).toMatchObject({ register_name: 'Bar', confirmer_name: 'member', discrepancy: 40, photo_urls: [] })
  expect((await list({ cashier: other.uid })).total).toBe(0)

  // somebody else has the report open since before the photos came
  const photos = { ...nothing, photosOnly: true, added: [picture('a.png'), picture('b.png')] }
  expect(await saveCorrection(report!, photos)).toEqual([])
  // 42501 is the PostgreSQL code for insufficient privilege: the cashier may add photos but not
  // change the amount or delete the report.
  await expect(saveCorrection(report!, { ...nothing, amount: 1 })).rejects.toMatchObject({ code: '42501' })
  await expect(deleteReport(report!)).rejects.toMatchObject({ code: '42501' })
  // A colleague from the same branch and an admin of the other organisation. The call goes
  // straight to the backend, so the refusal must come from there.
  for (const stranger of [other, house.south.admin]) {
    await signIn(stranger)
    const p_photo_urls: string[] = []
    const changed = await client.call('update_fiscal_report_photos', {
      p_id: report!.id,
      p_photo_url: null,
      p_photo_urls,
    })
    expect(changed.error?.code).toBe('42501')
  }
  await signIn(manager)
  // This report was read before the photos came, and its photo_urls is still empty. Both photos
  // must survive the save all the same.
  await saveCorrection(report!, { ...nothing, amount: 0 })
  const corrected = (await list()).rows[0]!
  expect(corrected).toMatchObject({ fiscal_amount: 0, has_discrepancy: false, discrepancy_reason: 'Zwrot' })
  expect(corrected.photo_urls).toHaveLength(2)

  const [first, second] = corrected.photo_urls
  // With the first dropped, the second moves to the front and the new one goes to the end;
  // photo_url follows the first of the list.
  await saveCorrection(corrected, { ...nothing, dropped: [first!], added: [picture('c.webp')] })
  const after = (await list()).rows[0]!
  expect(after.photo_urls).toEqual([second, expect.stringMatching(/\.webp$/)])
  expect(after).toMatchObject({ photo_url: second, fiscal_amount: 0 })
  const files = client as unknown as { files: ReturnType<typeof createFiles> }
  // A reference is the bucket followed by the path. P0002 means no data found: the dropped photo's
  // file is gone too, not just its reference.
  const [bucket, ...path] = first!.split('/')
  expect((await files.files(bucket!).signedUrl(path.join('/'), 60)).error?.code).toBe('P0002')

  // a report opens and deletes no file but its own
  const elsewhere = `${bucket}/${house.north.organization}/voids/${crypto.randomUUID()}.jpg`
  const taken = await client.call('update_fiscal_report_photos', {
    p_id: report!.id,
    p_photo_url: elsewhere,
    p_photo_urls: [],
  })
  // 22023 stands for an invalid parameter value.
  expect(taken.error?.code).toBe('22023')

  await signIn(admin)
  await deleteReport(after)
  expect((await list({ page: null })).rows).toEqual([])
  // With the confirmation deleted, another employee can confirm the same register and day.
  await signIn(other)
  expect((await confirm()).error).toBeNull()
})
