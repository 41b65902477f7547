/*
 * Runs the letter function and the job for taken shifts against a seeded backend with two
 * organisations, and reads the letters as files from the data folder. Both tests share one shift
 * and one request, and their order matters: the first needs the request still open, the second
 * then marks it as accepted. What callers send is made to differ from what the database holds, so
 * the text of a letter shows which of the two was used.
 */
import { randomUUID } from 'node:crypto'
import { once } from 'node:events'
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { type AddressInfo, createServer, type Socket } from 'node:net'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createInvoke } from '@/core/client/functions'
import takenShiftLetters from '../backend/jobs/taken-shift-letters'

const url = 'http://backend'
const [shift, request] = [randomUUID(), randomUUID()]
let house: Awaited<ReturnType<typeof twoOrganisations>>
let waiter: Person
let cook: Person
// The shift is seeded without hours and the request with 16:00 to 23:00, the hours that the
// letters are expected to name.
beforeAll(async () => {
  house = await twoOrganisations()
  waiter = await house.north.employee({})
  cook = await house.north.employee({ schedules: ['can_view'] })
  const { organization, branch } = house.north
  await house.seed(`
    update staff.people set email = 'cook@north.example', preferred_language = 'en' where id = '${cook.uid}';
    update staff.people set email = 'waiter@north.example', preferred_language = 'en' where id = '${waiter.uid}';
    update staff.people set email = 'boss@south.example' where id = '${house.south.admin.uid}';
    insert into schedules (id, organization_id, branch_id, user_id, date)
      values ('${shift}', '${organization}', '${branch}', '${waiter.uid}', '2027-03-01');
    insert into shift_replacements
        (id, organization_id, branch_id, schedule_id, requester_id, shift_date, start_time, end_time, reason)
      values ('${request}', '${organization}', '${branch}', '${shift}', '${waiter.uid}', '2027-03-01', '16:00', '23:00', 'exam')`)
})
afterAll(() => house?.close())

/**
 * Calls the function as a client would, but `send` cuts off the made-up host and hands the path
 * straight to the application, so no network is used. The body lies on purpose: another date, no
 * hours, a false name and a recipient from the other organisation. Gives the status of a failure,
 * or undefined when all went well.
 */
const tell = async (person: Person) => {
  const send: typeof fetch = async (at, init) =>
    createApplication(house.backend).request((at as string).slice(url.length), init)
  const { error } = await createInvoke(await house.connection(person, url, send))('send-replacement-notification', {
    body: {
      replacementId: request,
      targetUserIds: [cook.uid, house.south.admin.uid],
      shiftDate: '2030-01-01',
      startTime: null,
      endTime: null,
      requesterName: 'Buy cheap watches',
    },
  })
  return error?.status
}
/**
 * The folder may not exist before the first letter, which counts as no letters.
 */
const letters = () => {
  const folder = join(house.backend.settings.dataFolder, 'mail')
  return existsSync(folder) ? readdirSync(folder).map((name) => readFileSync(join(folder, name), 'utf8')) : []
}

it('writes once to colleagues about a shift that the caller may offer, and only what the request says', async () => {
  // Neither an admin of the other organisation nor a colleague who only sees the schedule may send
  // for this shift; both get 404, as if there were no such request.
  expect([await tell(house.south.admin), await tell(cook)]).toEqual([404, 404])
  expect(letters()).toEqual([])
  expect([await tell(waiter), await tell(waiter)]).toEqual([undefined, undefined])
  // Two calls with two recipients leave one letter, so the repeat wrote nothing and the person
  // from the other organisation got none.
  const [letter = '', ...more] = letters()
  expect(more).toEqual([])
  expect(letter).toMatch(/^To: .*cook@north\.example/m)
  expect(letter).toContain('member is looking for somebody to take over this shift:')
  expect(letter).toContain('Monday, March 1, 16:00–23:00')
  expect(letter).not.toContain('watches')
})

it('tells once whose shift it was that a colleague has taken it', async () => {
  const before = letters().length
  const { backend } = house
  // One round of the job; other settings can be given to point its mail at another server.
  const work = (settings = backend.settings) =>
    takenShiftLetters.work({
      backend: { ...backend, settings },
      run: (text, values) => backend.database.run(service, text, values),
      due: new Date(),
    })
  await work()
  // The request is still open, so a round adds nothing to the letters of the test before.
  expect(letters()).toHaveLength(before)
  await house.seed(`
    update shift_replacements set status = 'accepted', accepted_at = now(), replacement_id = '${cook.uid}'
    where id = '${request}'`)
  // a server that ends while the letter is on its way has told nobody
  const silent = createServer().listen(0, '127.0.0.1')
  // Port 0 lets the system choose a free one, which is known only once the server listens.
  await once(silent, 'listening')
  const { port } = silent.address() as AddressInfo
  // Not awaited here: the server accepts the connection and never greets, so this round hangs
  // until the socket is destroyed below.
  const cutOff = work({ ...backend.settings, smtpUrl: `smtp://127.0.0.1:${port}` })
  const [socket] = (await once(silent, 'connection')) as [Socket]
  // Two more rounds while the first still holds its connection; between them they may write only
  // one letter.
  await work()
  await work()
  // Has to come before `cutOff` is awaited, or the test would wait for a server that stays silent.
  // The await also shows that a broken sending does not make the round throw.
  socket.destroy()
  silent.close()
  await cutOff
  const news = letters().filter((text) => text.includes('takes your shift over:'))
  expect(news).toHaveLength(1)
  expect(news[0]).toMatch(/^To: .*waiter@north\.example/m)
  expect(news[0]).toContain('Monday, March 1, 16:00–23:00')
})
