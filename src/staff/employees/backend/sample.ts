import { addAccount } from '#backend/auth/accounts'
import { hashPassword } from '#backend/auth/secrets'
import type { SampleRoom } from '#backend/sample/sample'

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
const selling = {
  ...reading,
  can_create: true,
  can_edit: true,
  pos_can_access_sales: true,
  pos_can_access_tables: true,
}
const managed = ['branches', 'employees', 'schedules', 'work_hours', 'tasks', 'daily_reports', 'haccp', 'reports']
const bought = ['cash_registers', 'invoices', 'expenses', 'contractors', 'shopping_lists', 'inventory', 'equipment']

/** Somebody who runs one branch, people at the till, on the floor and in the kitchen. */
const staff = [
  {
    word: 'manager',
    email: 'tomek@piec.example',
    name: 'Tomasz Wilk',
    position: 'kierownik, Piec na Wodnej',
    works: [1],
    rights: {
      dashboard: everything,
      ...Object.fromEntries([...managed, ...bought].map((module) => [module, everything])),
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
    position: 'kasjerka, Piec na Lipowej',
    works: [0],
    rights: { dashboard: reading, pos: selling, tasks: reading, schedules: reading, work_hours: reading },
  },
  {
    word: 'waiter',
    email: 'kuba@piec.example',
    name: 'Jakub Sikora',
    position: 'kelner, oba lokale',
    works: [0, 1],
    rights: { dashboard: reading, pos: selling, schedules: reading },
  },
  {
    word: 'cook',
    email: 'iga@piec.example',
    name: 'Iga Malinowska',
    position: 'kucharka, Piec na Lipowej',
    works: [0],
    rights: {
      dashboard: reading,
      pos: { ...reading, pos_can_access_kitchen: true },
      haccp: { ...everything, can_delete: false },
    },
  },
]

export default {
  after: ['organisation'],
  async fill({ run, insert, organization, branches, people, password }) {
    const organization_id = organization
    for (const { word, email, name, position, works, rights } of staff) {
      const passwordHash = await hashPassword(password)
      const account = { email, passwordHash, confirmed: true, fullName: name, organizationId: organization }
      const user_id = (await addAccount(run, account))!
      people[word] = user_id
      await insert('organization_members', [{ organization_id, user_id }])
      await run('update profiles set position = $2 where id = $1', [user_id, position])
      await insert('user_roles', [{ organization_id, user_id, role: 'member' }])
      await insert(
        'employee_branches',
        works.map((index) => ({ organization_id, user_id, branch_id: branches[index] })),
      )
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
    }
  },
} satisfies SampleRoom
