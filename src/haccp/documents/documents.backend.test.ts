/*
 * Runs against a real test backend with two organisations, to prove what the database does by
 * itself: it deletes files that no document names any more, and guards the order of a corrective
 * action's statuses. The tests share one house, so records and files of an earlier test are still
 * there in a later one. Statements run as a signed-in person where permissions matter, and as the
 * service where the test has to see or change everything.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Run, service } from '#backend/database/database'
import { type Person, type Place, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createFiles } from '@/core/client/files'
import namelessFiles from '../backend/jobs/nameless-document-files'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
afterAll(() => house?.close())

/**
 * Runs the statement in the role of a signed-in user with this person's identity, so the rules of
 * the database apply to it as they do in the application.
 */
const as = (person: Person, sql: string) => house.backend.database.run({ role: 'authenticated', ...person }, sql, [])

/**
 * Uploads a one-letter file as the admin of the place. The path begins with the branch, and a
 * failed upload ends the test here and not at a later, less clear expectation.
 */
async function store({ admin, branch }: Place, name: string): Promise<string> {
  const connection = await house.connection(admin)
  const path = `${branch}/${name}`
  expect((await createFiles(connection)('haccp_documents').upload(path, new Blob(['x']))).error).toBeNull()
  return path
}

it('removes a file with the last document that names it, and never one of another company', async () => {
  const { organization, employee } = house.north
  const cook = await employee({ haccp: ['can_view', 'can_create', 'can_edit', 'can_delete'] })
  const [first, second, shared] = await Promise.all(['1.pdf', '2.pdf', '3.pdf'].map((name) => store(house.north, name)))
  const foreign = await store(house.south, '4.pdf')
  // The document always belongs to the northern company, even when the file it names lies in a
  // branch of the southern one.
  const add = (title: string, file: string) =>
    as(
      cook,
      `insert into haccp_documents (id, organization_id, document_type, title, file_url)
      values ('${randomUUID()}', '${organization}', 'form', '${title}', '${file}')`,
    )
  // Reads the paths as the service, so that files of both companies are seen.
  const left = async () =>
    new Set(
      (await house.backend.database.run<{ path: string }>(service, 'select path from files.objects', [])).map(
        ({ path }) => path,
      ),
    )

  await add('replaced', first!)
  // Writes the same file_url back: an update that leaves the file as it was must not count as
  // letting go of it.
  await as(cook, `update haccp_documents set title = 'replaced', file_url = file_url`)
  expect((await left()).has(first!)).toBe(true)
  // The document now names 2.pdf, and since nothing else named 1.pdf, that file has to go.
  await as(cook, `update haccp_documents set file_url = '${second}'`)
  await add('old address', `https://old.example/storage/haccp_documents/${second}`)
  await add('one', shared!)
  await add('two', shared!)
  await add('not ours', foreign)
  expect(await left()).toEqual(new Set([second, shared, foreign]))
  // 2.pdf loses both its documents, one of which named it by a whole address, and goes. 3.pdf is
  // still named by 'two', and 4.pdf stays because it belongs to the other company.
  await as(cook, `delete from haccp_documents where title in ('one', 'replaced', 'not ours', 'old address')`)
  expect(await left()).toEqual(new Set([shared, foreign]))
})

it('clears away the file of a document that was never saved, a day later', async () => {
  const { organization, admin, branch } = house.north
  const files = [`${randomUUID()}.pdf`, `${randomUUID()}.a b`, `${randomUUID()}.pdf`, `${randomUUID()}.pdf`]
  const [named, old, nameless, fresh] = await Promise.all(files.map((name) => store(house.north, name)))
  // The second file is named by an old whole address, in which the space of its ending is written
  // as %20 and a query follows. The job must recognise it as the same file.
  for (const file of [named!, `https://old.example/haccp_documents/${encodeURI(old!)}?token=1`])
    await as(
      admin,
      `insert into haccp_documents (id, organization_id, document_type, title, file_url)
      values ('${randomUUID()}', '${organization}', 'form', 'x', '${file}')`,
    )
  const run: Run = (sql, values = []) => house.backend.database.run(service, sql, values)
  // Makes every file but the fresh one 25 hours old, just past the day that a file without a
  // document is given.
  await run(`update files.haccp_documents set created_at = now() - interval '25 hours' where path <> '${fresh}'`)
  await namelessFiles.work({ backend: house.backend, run, due: new Date() })
  const left = (
    await run<{ path: string }>(`select path from files.haccp_documents where path like '${branch}/%'`)
  ).map(({ path }) => path)
  // Asks only that these are among the rest, since the branch may also hold files of the test
  // before, such as 3.pdf.
  expect(left).toEqual(expect.arrayContaining([named, old, fresh]))
  expect(left).not.toContain(nameless)
})

it('takes a corrective action one step at a time, and dates each', async () => {
  const { organization, employee } = house.north
  const cook = await employee({ haccp: ['can_view', 'can_create', 'can_edit'] })
  await as(
    cook,
    `insert into haccp_corrective_actions (id, organization_id, source_type, issue_description, action_taken, status)
    values ('${randomUUID()}', '${organization}', 'audit', 'x', 'y', 'verified')`,
  )
  // The update has no condition, as there is just the one action that the cook can reach.
  const step = (status: string) => as(cook, `update haccp_corrective_actions set status = '${status}'`)
  // The action was inserted as 'verified', yet a jump to 'completed' is refused and 'in_progress'
  // is accepted next: a new action starts at the beginning, whatever status is sent.
  await expect(step('completed')).rejects.toMatchObject({ code: '55000' })
  // 'completed' comes twice on purpose: setting the status that an action already has is no error.
  for (const status of ['in_progress', 'completed', 'completed', 'verified']) await step(status)
  await expect(step('open')).rejects.toMatchObject({ code: '55000' })
  // None of the updates sent a person or a date, so these were filled in by the database.
  expect(
    await as(
      cook,
      `select verified_by, action_date is not null as done, verification_date is not null as checked
      from haccp_corrective_actions`,
    ),
  ).toEqual([{ verified_by: cook.uid, done: true, checked: true }])
})
