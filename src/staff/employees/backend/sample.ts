/*
 * Fills the sample organization with eight people, each given in turn an account, a membership, a
 * position, a role, branches, permissions and a contract. The constants above the fill hold what
 * differs between them, and word ties a person to his entry in rates and to his id in people.
 * Numbers in works are indexes into branches, so the first two branches must be there before this
 * runs. The sanitary records come last because they read ids which the loop has collected.
 */
import { addAccount } from '#backend/auth/accounts'
import { hashPassword } from '#backend/auth/secrets'
import type { SampleRoom } from '#backend/sample/sample'

/**
 * These objects are sets of flags for one module; fill spreads them into a row of
 * user_permissions, so their keys must be names of its columns.
 */
const everything = {
  has_access: true,
  can_view: true,
  can_create: true,
  can_edit: true,
  can_delete: true,
  // people, tasks and hours of the own branches
  employee_visibility_scope: 'branch',
}
const reading = { has_access: true, can_view: true }
/** The schedule, and the own profile, where one says when one can work. */
const working = { tasks: reading, schedules: reading, employees: reading }
/**
 * Grants no can_delete; the manager has it because his pos rights spread everything before this.
 */
const selling = {
  ...reading,
  can_create: true,
  can_edit: true,
  pos_can_access_sales: true,
  pos_can_access_tables: true,
}
/**
 * Module names, as they go to module_name; the manager gets the full set of flags for each of
 * these and of the bought ones.
 */
const managed = ['branches', 'employees', 'schedules', 'work_hours', 'tasks', 'daily_reports', 'haccp', 'reports']
const bought = [
  'cash_registers',
  'invoices',
  'expenses',
  'contractors',
  'shopping_lists',
  'inventory',
  'equipment',
  'vehicles',
]

/** Everybody sees who works with him and what he is to do; who runs a branch, also what goes on there. */
const dashboard = { ...reading, dashboard_show_schedule: true, dashboard_show_upcoming_tasks: true }
const managersDashboard = {
  ...everything,
  ...dashboard,
  dashboard_show_cash: true,
  dashboard_show_equipment: true,
  dashboard_show_inventory_alerts: true,
  dashboard_show_vehicle_alerts: true,
  dashboard_show_missing_timesheets: true,
  dashboard_show_replacement_requests: true,
}

/** Somebody who runs one branch, people at the till, on the floor and in the kitchen. */
const staff = [
  {
    word: 'manager',
    email: 'tomek@piec.example',
    name: 'Tomasz Wilk',
    position: 'kierownik',
    works: [1],
    rights: {
      dashboard: managersDashboard,
      ...Object.fromEntries([...managed, ...bought, 'trainings'].map((module) => [module, everything])),
      google_reviews: { ...everything, google_reviews_branch_scope: 'assigned' },
      pos: {
        ...everything,
        ...selling,
        pos_can_access_config: true,
        pos_can_access_reports: true,
        pos_cash_scope: 'all',
      },
    },
  },
  {
    word: 'cashier',
    email: 'ola@piec.example',
    name: 'Aleksandra Zawada',
    position: 'kasjerka',
    works: [0],
    rights: { dashboard, pos: selling, ...working, work_hours: reading, trainings: reading },
  },
  {
    word: 'waiter',
    email: 'kuba@piec.example',
    name: 'Jakub Sikora',
    position: 'kelner',
    works: [0, 1],
    rights: { dashboard, pos: selling, ...working },
  },
  {
    word: 'cook',
    email: 'iga@piec.example',
    name: 'Iga Malinowska',
    position: 'kucharka',
    works: [0],
    rights: {
      dashboard,
      pos: { ...reading, pos_can_access_kitchen: true },
      ...working,
      haccp: { ...everything, can_delete: false },
      trainings: reading,
      // to say what is broken
      equipment: reading,
    },
  },
  ...[
    { word: 'baker', name: 'Adam Gajda', position: 'pizzer', works: [0] },
    { word: 'helper', name: 'Nina Kurek', position: 'pomoc kuchenna', works: [0] },
    { word: 'driver', name: 'Marek Lis', position: 'dostawca', works: [0] },
    { word: 'secondBaker', name: 'Ewa Dudek', position: 'pizzerka', works: [1] },
  ].map((person) => ({
    ...person,
    email: `${person.name.split(' ')[0]!.toLowerCase()}@piec.example`,
    rights: { dashboard, ...working, work_hours: reading, trainings: reading },
  })),
]

/** What people are paid by the hour; who has no rate here has a salary. */
const rates: Record<string, [name: string, perHour: number][]> = {
  cashier: [['Kasa', 32]],
  waiter: [
    ['Sala', 31.4],
    ['Noc', 36],
  ],
  cook: [['Kuchnia', 34.5]],
  baker: [['Piec', 38]],
  helper: [['Kuchnia', 31.4]],
  driver: [['Dowozy', 31.4]],
  secondBaker: [['Piec', 36]],
}

export default {
  after: ['organisation'],
  async fill({ run, insert, organization, branches, people, password }) {
    const organization_id = organization
    // One person after another, since the later inserts need the user_id that addAccount has
    // returned. The keys of the row objects are taken from variable names, so renaming user_id or
    // organization_id here would rename columns.
    for (const { word, email, name, position, works, rights } of staff) {
      const passwordHash = await hashPassword(password)
      const account = { email, passwordHash, confirmed: true, fullName: name, organizationId: organization }
      const user_id = (await addAccount(run, account))!
      people[word] = user_id
      await insert('organization_members', [{ organization_id, user_id }])
      await run('update profiles set position = $2 where id = $1', [user_id, position])
      await insert('user_roles', [{ organization_id, user_id, role: 'member' }])
      // One row for each branch: the waiter, with works [0, 1], gets two, the cook one.
      await insert(
        'employee_branches',
        works.map((index) => ({ organization_id, user_id, branch_id: branches[index] })),
      )
      // One row for each module. The cashier has dashboard, pos, tasks, schedules, employees,
      // work_hours, trainings and the added settings, so eight rows. They differ in their flags,
      // as pos carries more than tasks, so insert has to accept rows with unequal keys.
      await insert(
        'user_permissions',
        // where everybody sets his language, password and PIN
        Object.entries({ ...rights, settings: reading }).map(([module_name, flags]) => ({
          organization_id,
          user_id,
          module_name,
          ...flags,
        })),
      )
      // Of these people the manager alone has no entry in rates, so he gets an empty list and with
      // it the monthly salary of 7200. The waiter has two entries, which makes him hourly with two
      // named rates.
      const perHour = rates[word] ?? []
      const pay = perHour.length ? { payment_type: 'hourly' } : { payment_type: 'monthly', salary_amount: 7200 }
      // This is an update, so a row for the user has to exist by now; without one it would change
      // nothing and raise no error. It keeps the payment type there equal to the one in the
      // contract below.
      await run('update staff.employments set payment_type = $2 where user_id = $1', [user_id, pay.payment_type])
      const [contract_id] = await insert('employee_contracts', [
        { organization_id, user_id, contract_type: 'umowa_zlecenie', start_date: '2026-01-01', ...pay },
      ])
      // The contract is inserted first because these rows carry its id. For the manager the list
      // is empty, and insert has to cope with that.
      await insert(
        'contract_hourly_rates',
        perHour.map(([rate_name, hourly_rate]) => ({ contract_id, rate_name, hourly_rate })),
      )
    }
    // who works with food has a sanitary booklet; the waiter's is to be renewed soon, the cashier's is on its way
    const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10)
    // Runs after the loop, when people holds both ids. inDays(6) adds six times 86,400,000
    // milliseconds to the present and keeps the first ten characters, which is the UTC day, so the
    // waiter's certificate stays six days from its end whenever the sample is filled.
    await insert('employee_sanepid_info', [
      {
        organization_id,
        user_id: people.waiter,
        is_required: true,
        has_certificate: 'tak',
        certificate_to_date: inDays(6),
      },
      { organization_id, user_id: people.cashier, is_required: true, has_certificate: 'w_trakcie' },
    ])
  },
} satisfies SampleRoom
