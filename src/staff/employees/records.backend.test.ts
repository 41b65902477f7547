/*
 * Checks who may write and read an employee's insurance data, contracts, pay and attachments,
 * using the app's own data and file clients over a connection opened for each person. The cook is
 * employed in both organisations, which shows whether the data of one employer stays apart from
 * that of the other. The second test builds up in order: the contract comes first, then its rate
 * and attachments, then the reading of the pay.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createFiles } from '@/core/client/files'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let cook: Person
/** May edit the basic data of everybody. */
let secretary: Person

beforeAll(async () => {
  house = await twoOrganisations()
  cook = await house.north.employee({})
  secretary = await house.north.employee({ employees: ['can_view', 'can_edit'] })
  // Without a condition this reaches every permission row that exists by now, so the secretary
  // sees everybody but edits basic data only. People made later are not affected.
  await house.seed(`
    update user_permissions set employee_visibility_scope = 'all', edit_scope = 'basic';
    insert into organization_members (user_id, organization_id) values ('${cook.uid}', '${house.south.organization}');
    insert into staff.employments (user_id, organization_id) values ('${cook.uid}', '${house.south.organization}')`)
})
afterAll(() => house?.close())

async function as(person: Person) {
  return createData(await house.connection(person))
}
/**
 * Sends only the changed fields; a row for the same person and employer is updated, so fields left
 * out keep their values.
 */
const noted = async (person: Person, organization: string, changes: object) => {
  const row = { user_id: cook.uid, organization_id: organization, ...changes }
  return (await as(person))
    .from('employee_zus_info')
    .upsert(row, { onConflict: ['user_id', 'organization_id'] })
    .select(['zus_status', 'tax_office'])
    .single()
}

it('keeps what changed quickly one after the other in one row for each employer', async () => {
  const { north, south } = house
  // Both writes start at once with no row there yet, so one must merge into what the other has
  // inserted instead of failing or clearing it.
  await Promise.all([
    noted(secretary, north.organization, { zus_status: 'student' }),
    noted(secretary, north.organization, { tax_office: 'Urząd Skarbowy w Pile' }),
  ])
  const other = await noted(south.admin, south.organization, { zus_status: 'bez_zus' })
  expect(other.data).toEqual({ zus_status: 'bez_zus', tax_office: null })
  const { data } = await (await as(north.admin)).from('employee_zus_info').select(['zus_status', 'tax_office'])
  expect(data).toEqual([{ zus_status: 'student', tax_office: 'Urząd Skarbowy w Pile' }])
  expect((await noted(cook, north.organization, { zus_status: 'bez_zus' })).error?.code).toBe('42501')
})

it('leaves contracts and pay to those who may edit everything', async () => {
  const contract = {
    user_id: cook.uid,
    organization_id: house.north.organization,
    contract_type: 'umowa_zlecenie' as const,
    start_date: '2027-01-01',
  }
  const add = async (person: Person) =>
    (await as(person)).from('employee_contracts').insert(contract).select(['id']).single()
  expect((await add(secretary)).error?.code).toBe('42501')
  const { data } = await add(house.north.admin)
  const rate = { contract_id: data!.id, rate_name: 'kuchnia', hourly_rate: 34.5 }
  expect((await (await as(secretary)).from('contract_hourly_rates').insert(rate)).error?.code).toBe('42501')
  expect((await (await as(house.north.admin)).from('contract_hourly_rates').insert(rate)).error).toBeNull()
  // personnel staff keep the papers of others, and leave their own to administrators
  const personnel = await house.north.employee({ employees: ['can_view', 'can_edit'] })
  // Only the visibility is widened: made after the general update, this person does not have the
  // edit scope 'basic' from it.
  await house.seed(`update user_permissions set employee_visibility_scope = 'all' where user_id = '${personnel.uid}'`)
  const own = await (
    await as(house.north.admin)
  )
    .from('employee_contracts')
    .insert({ ...contract, user_id: personnel.uid })
    .select(['id'])
    .single()
  const files = createFiles(await house.connection(personnel))('contract-attachments')
  // Tells separately whether the file and its row were accepted, since each has its own rule. The
  // contract's id is part of the path.
  const keep = async (contract_id: string) => {
    const file_path = `${contract.organization_id}/${contract_id}/scan.pdf`
    const stored = await files.upload(file_path, new Blob(['x']))
    const row = { contract_id, organization_id: contract.organization_id, file_name: 'scan.pdf', file_path }
    return [
      stored.error === null,
      (await (await as(personnel)).from('contract_attachments').insert(row)).error === null,
    ]
  }
  expect([await keep(data!.id), await keep(own.data!.id)]).toEqual([
    [true, true],
    [false, false],
  ])

  // No filter is given, so the answer shows just what the reader's rights let through.
  const read = async (person: Person) =>
    (await (await as(person)).from('contract_hourly_rates').select(['hourly_rate'])).data
  expect(await read(cook)).toEqual([{ hourly_rate: 34.5 }])
  expect(await read(house.south.admin)).toEqual([])
})
