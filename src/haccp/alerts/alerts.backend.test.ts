/*
 * Runs the two alert jobs and an update of haccp_alerts against a database with two organisations,
 * north and south. The tests share that database and their order matters. The first expects only
 * its own alerts in the table, and the second relies on the settings the first has seeded for
 * north. The third keeps to south.
 */
import { randomUUID } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import type { Job } from '#backend/jobs/job'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import alertLetters from '../backend/jobs/alert-letters'
import papersDue from '../backend/jobs/papers-due'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
// The question mark covers a set-up that failed, when house was never assigned.
afterAll(() => house?.close())

const ask = <Row = Record<string, unknown>>(sql: string) => house.backend.database.run<Row>(service, sql, [])
/**
 * Runs a job once and directly, whatever its schedule, with the rights of the service. Calling it
 * twice shows that a repeat adds nothing.
 */
const work = (job: Job) =>
  job.work({
    backend: house.backend,
    run: (sql, values = []) => house.backend.database.run(service, sql, values),
    due: new Date(),
  })
/**
 * Three different wishes: documents 30 days ahead without e-mail, audits switched off,
 * temperatures without a threshold but with e-mail. There is no row for 'ddd', which the test of
 * the letters makes use of.
 */
const settings = (organization: string) =>
  `insert into haccp_alert_settings (id, organization_id, alert_type, threshold_value, is_enabled, email_notification) values
    (gen_random_uuid(), '${organization}', 'document', 30, true, false),
    (gen_random_uuid(), '${organization}', 'audit', 7, false, false),
    (gen_random_uuid(), '${organization}', 'temperature', null, true, true)`

// With a threshold of 30, a document with 31 days left is too early and one with 30 is due. One a
// day over is still told of, one 8 days over is not, nor are the inactive one and the one without
// an end date. The audit is due today but stays silent, because its setting is disabled.
it('tells once of each paper that is due, as long before as the company wants', async () => {
  const { organization } = house.north
  // The day is taken in Warsaw and not in UTC: at 23:30 UTC it is already the next day there, and
  // the 30 and 31 day cases would shift.
  const today = `(now() at time zone 'Europe/Warsaw')::date`
  await house.seed(`
    ${settings(organization)};
    insert into haccp_documents (id, organization_id, title, valid_to, is_active)
    select gen_random_uuid(), '${organization}', title, ${today} + days, active from (values
      ('in time', 31, true), ('due', 30, true), ('over', -1, true), ('long over', -8, true), ('put away', 3, false),
      ('for ever', null, true)) documents (title, days, active);
    insert into haccp_audits (id, organization_id, auditor_name, corrective_actions_required, corrective_actions_deadline)
    values (gen_random_uuid(), '${organization}', 'not wanted', true, ${today})`)
  await work(papersDue)
  await work(papersDue)
  expect(await ask('select title from haccp_alerts order by title')).toEqual([
    { title: 'Dokument traci ważność: due' },
    { title: 'Dokument traci ważność: over' },
  ])
  // A changed date makes the same document news again: moved from 30 days to 29, it gets a second
  // alert beside the first.
  await house.seed(`update haccp_documents set valid_to = ${today} + 29 where title = 'due'`)
  await work(papersDue)
  expect(await ask(`select title from haccp_alerts where title like '%due'`)).toHaveLength(2)
})

// Of five people only two may be written to. The one from elsewhere may edit, but in another
// branch, the viewer may only look, and the stranger is the admin of the other organisation.
it('writes once to those who may edit the registers of the branch, and only of what the company wants by e-mail', async () => {
  const { organization, branch, admin, employee } = house.north
  const editor = await employee({ haccp: ['can_edit'] })
  const elsewhere = await employee({ haccp: ['can_edit'] }, randomUUID())
  const viewer = await employee({ haccp: ['can_view'] })
  const people = { admin, editor, elsewhere, viewer, stranger: house.south.admin }
  // Each address begins with the person's name here, so a letter can be traced by its To line. The
  // job skips anyone who has no active employment or is a POS terminal, so both are set for
  // everybody, and only rights can make the difference.
  for (const [name, { uid }] of Object.entries(people))
    await house.seed(`update staff.people set email = '${name}@piec.example' where id = '${uid}';
      update staff.employments set employment_status = 'active', is_pos_terminal = false where user_id = '${uid}'`)
  const alert = (type: string, title: string) =>
    house.seed(`insert into haccp_alerts (id, organization_id, branch_id, alert_type, title)
      values (gen_random_uuid(), '${organization}', '${branch}', '${type}', '${title}')`)
  // Reads the whole mail folder each time, so the counts below add up over the runs: 2 letters,
  // then 4.
  const letters = () => {
    const folder = join(house.backend.settings.dataFolder, 'mail')
    return readdirSync(folder).map((file) => readFileSync(join(folder, file), 'utf8'))
  }
  await alert('temperature', 'Fridge')
  await alert('ddd', 'Mice')
  await work(alertLetters)
  await work(alertLetters)
  // Turns a letter into a string such as 'admin: Fridge'. Only the first word of the subject is
  // taken, because the branch name follows the title there.
  const heads = letters().map((letter) =>
    [/^To: .*?(\w+)@/m, /^Subject: (\w+)/m].map((head) => head.exec(letter)?.[1]).join(': '),
  )
  expect(heads).toHaveLength(2)
  // Compared as sets, since neither the query nor the folder promises an order. Mice are missing
  // because no setting asks for that type.
  expect(new Set(heads)).toEqual(new Set(['admin: Fridge', 'editor: Fridge']))
  // Two alerts waiting together make one letter for each person, not two, so 2 more letters join
  // the first 2. The subject names the older alert, Freezer.
  await alert('temperature', 'Freezer')
  await alert('temperature', 'Cellar')
  await work(alertLetters)
  expect(letters()).toHaveLength(4)
  expect(letters().filter((letter) => letter.includes('Subject: Freezer'))).toHaveLength(2)
})

it('notes who resolved an alert, whatever a caller says', async () => {
  const { organization, employee } = house.south
  const cook = await employee({ haccp: ['can_edit'] })
  await house.seed(
    `insert into haccp_alerts (id, organization_id, title) values (gen_random_uuid(), '${organization}', 'x')`,
  )
  const as = (sql: string) => house.backend.database.run({ role: 'authenticated', ...cook }, sql, [])
  // The update does not mention resolved_by, yet the row ends up with the cook's id and a time:
  // the database fills them in itself.
  await as(`update haccp_alerts set is_resolved = true, resolution_notes = 'done' where title = 'x'`)
  expect(await ask(`select resolved_by, resolved_at is not null as at from haccp_alerts where title = 'x'`)).toEqual([
    { resolved_by: cook.uid, at: true },
  ])
  // 42501 is PostgreSQL's code for insufficient privilege: a signed-in user may not write this
  // column at all, not even to empty it.
  await expect(as(`update haccp_alerts set resolved_by = null where title = 'x'`)).rejects.toMatchObject({
    code: '42501',
  })
})
