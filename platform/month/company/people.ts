/*
 * Takes on employees with the rights of their job. The owner creates the account and enters one
 * row of rights for each module, and only then does the new person come in and, if there is one,
 * set a PIN. Other code finds a person's name by id through nameOf.
 */
import type { Insert } from '@/core/client/tables'
import { given, password, Person } from '../person'
import type { Site } from '../letters'
import type { World } from '../world'
import type { Company } from './signUp'

/**
 * Keyed by module; a name that the table does not know fails to compile.
 */
type Rights = Partial<Record<Insert<'user_permissions'>['module_name'], Partial<Insert<'user_permissions'>>>>

/**
 * Shared by every job but the manager's. An empty object still counts: hire makes a row with
 * access for each key, whatever is in it.
 */
const worksHere = {
  schedules: {},
  work_hours: { scope_own_records: true },
  tasks: {},
  trainings: {},
  equipment: {},
  haccp: { can_create: true },
}

/** What each job may do, as an administrator ticks it for a new employee. */
export const jobs = {
  cashier: {
    ...worksHere,
    pos: {
      pos_can_access_sales: true,
      pos_can_access_cashier_shifts: true,
      pos_can_access_cashier_reports: true,
      pos_can_access_tables: true,
      pos_can_manage_reservations: true,
    },
  },
  cook: { ...worksHere, pos: { pos_can_access_kitchen: true } },
  storekeeper: {
    ...worksHere,
    inventory: {
      can_create: true,
      can_edit: true,
      inventory_can_do_inventory_count: true,
      inventory_can_access_b2b: true,
      inventory_b2b_can_sell: true,
      inventory_b2b_can_order: true,
      inventory_b2b_can_receive: true,
    },
  },
  manager: {
    schedules: { can_create: true, can_edit: true, can_delete: true },
    work_hours: { can_create: true, can_edit: true, employee_visibility_scope: 'branch' },
    cash_registers: { can_create: true, can_edit: true, cash_registers_can_manage: true },
    daily_reports: { can_create: true, can_edit: true },
    expenses: { can_create: true, can_edit: true },
    contractors: { can_create: true, can_edit: true },
    inventory: { can_create: true, can_edit: true },
    haccp: { can_create: true, can_edit: true },
    pos: { pos_can_access_sales: true, pos_can_access_reports: true, pos_cash_scope: 'all' },
  },
} satisfies Record<string, Rights>

/**
 * Gives back the id itself when nobody has it, as with an owner, who is not among the people that
 * openBakery returns.
 */
export const nameOf = ({ people }: Pick<World, 'people'>, id: string): string =>
  Object.values(people).find((person) => person.id === id)?.name ?? id

/** Adds an employee with the rights of a job, who comes in and sets a PIN for shared tills. */
export async function hire(
  server: Site,
  { owner, organization }: Company,
  fullName: string,
  job: keyof typeof jobs,
  branchIds: string[],
  pin?: string,
): Promise<Person> {
  // Anything but plain letters, digits and underscores turns into a dot, Polish letters too: Marek
  // Żuk becomes marek.uk, followed by four characters of the organisation's id. Two names in a
  // company must not come out the same.
  const email = `${fullName.toLowerCase().replace(/\W+/g, '.')}.${organization.slice(0, 4)}@example.com`
  const unknown = {
    phone: null,
    addressStreet: null,
    addressCity: null,
    addressState: null,
    addressPostalCode: null,
    addressCountry: null,
    addressVoivodeship: null,
    addressCounty: null,
    addressMunicipality: null,
    citizenship: null,
    department: null,
    idNumber: null,
    idDocumentType: null,
    birthDate: null,
    pesel: null,
  }
  // The job is only the position here. Everybody joins with the role of a member, even a manager,
  // whose further rights come from the rows below.
  const told = { email, password, fullName, organizationId: organization, branchIds, position: job }
  const body = { ...unknown, ...told, role: 'member' } as const
  const { userId } = await given(owner.client.invoke('add-team-member', { body }))
  // A cashier gets seven rows, six from worksHere and one for pos.
  const records = Object.entries(jobs[job] as Rights).map(([module_name, rights]) => ({
    user_id: userId,
    organization_id: organization,
    module_name: module_name as Insert<'user_permissions'>['module_name'],
    has_access: true,
    ...rights,
  }))
  // Entered by the owner before the person comes in, so that the rights are there from the first
  // sign-in.
  for (const record of records) await given(owner.client.from('user_permissions').insert(record).select(['id']))
  const person = await new Person(server, fullName, email, password, pin).comesIn()
  // Set through the person's own client, so it has to follow the sign-in; cooks, storekeepers and
  // the manager are hired without a PIN.
  if (pin) await given(person.client.call('set_cashier_pin', { p_organization_id: organization, p_pin: pin }))
  return person
}
