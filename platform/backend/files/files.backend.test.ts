/*
 * Puts the file routes behind a real HTTP server on this machine and drives them mostly through
 * the product's own client, as people of two organisations, north and south. The house with its
 * database and data folder, the two buckets seeded at the start and the server are shared by all
 * tests. Several tests count the contents in that one folder, so a file that an earlier test
 * leaves there makes a later one fail. Tests that need other rules seed buckets or tables of their
 * own.
 */
import { randomUUID } from 'node:crypto'
import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { getRequestListener } from '@hono/node-server'
import { Hono } from 'hono'
import { afterAll, beforeAll, describe, expect, it } from 'vitest'
import { createFiles, type Files } from '@/core/client/files'
import { type Person, twoOrganisations } from '../testing/twoOrganisations'
import { service } from '../database/database'
import { refusalOf } from '../refusal'
import { fileRoutes } from './routes'

/**
 * Both are filled in beforeAll, so they may be read only inside hooks and tests, not while the
 * tests are being declared.
 */
let house: Awaited<ReturnType<typeof twoOrganisations>>
let url: string
const server = createServer()
/**
 * Gives the client of one bucket as this person sees it; null stands for somebody who is not
 * signed in.
 */
const as = async (person: Person | null, bucket: string): Promise<Files> =>
  createFiles(await house.connection(person, url))(bucket)
const text = (content: string, type = 'text/plain') => new Blob([content], { type })

/** Every content on disk; what is replaced, removed or broken off must leave none behind. */
const onDisk = () =>
  readdirSync(join(house.backend.settings.dataFolder, 'files'), { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => entry.name)

beforeAll(async () => {
  house = await twoOrganisations()
  // Papers has a separate right for seeing, adding, removing and changing, and a limit of
  // 2,000,000 bytes. Pictures is public, has the organisation in the second part of its paths,
  // behind "shown", and takes images only. The tests below rely on these numbers and rights.
  await house.seed(`
    select files.bucket('papers', see => 'view expenses', add => 'create expenses', remove => 'delete expenses',
      change => 'edit expenses', max_bytes => 2000000);
    select files.bucket('pictures', public => true, path => 'shown/organization', see => 'member', write => 'member',
      types => '{image/*}')`)
  const application = new Hono().route('/storage/v1', fileRoutes(house.backend))
  // Refusals keep their own status and code, which the tests compare; any other error becomes a
  // 500 with its message, so a failing test shows what went wrong.
  application.onError(
    (error) => refusalOf(error)?.toResponse() ?? Response.json({ message: error.message }, { status: 500 }),
  )
  server.on('request', getRequestListener(application.fetch))
  // Port 0 lets the system choose a free one, so the address can be put together only once the
  // server listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
})

afterAll(async () => {
  // Connections are cut first, as close by itself lets requests under way go on. The house goes
  // last because the routes work on its backend.
  server.closeAllConnections()
  server.close()
  await house.close()
})

describe('stored files', () => {
  // Each name serves as folder and as file at once, so it has to survive in the middle of a path
  // as well as at its end. "%2e%2e" is meant literally: decoded once too often, it would turn into
  // "..".
  it.each(['rachunek za żurek & 100% #1?.txt', 'a..b', '%2e%2e', "it's (1)*.pdf", '数据 …', '__proto__'])(
    'keep the name %s',
    async (name) => {
      const files = await as(house.north.admin, 'papers')
      const path = `${house.north.organization}/${name}/${name}`
      expect(await files.upload(path, text(name))).toEqual({ data: { path }, error: null })
      expect(await (await files.download(path)).data!.text()).toBe(name)
      const signed = await files.signedUrl(path, 60)
      expect(await (await fetch(signed.data!)).text()).toBe(name)
      // The list is compared whole, so a second entry in the folder would fail the test too.
      expect((await files.list(`${house.north.organization}/${name}`)).data).toMatchObject([
        { name, type: 'text/plain' },
      ])
      expect((await files.remove([path])).data).toEqual([path])
      expect(onDisk()).toEqual([])
    },
  )

  it('refuse paths that an address cannot hold or that lead elsewhere', async () => {
    const files = await as(house.north.admin, 'papers')
    const own = house.north.organization
    // One path that climbs out, one with an empty part, one with a dot, one with a backslash, one
    // with a zero character and one that is empty: all get the same code.
    for (const path of [
      `${own}/../${house.south.organization}/a`,
      `${own}//a`,
      `${own}/./a`,
      `${own}/a\\b`,
      `${own}/a\0`,
      '',
    ])
      expect((await files.upload(path, text('x'))).error, path).toMatchObject({ code: '22023' })
    // the same without the client's own look at the path
    const { fetch: send, accessToken } = await house.connection(house.north.admin, url)
    // An encoded slash must not count as a separator of the path. By the URL standard "%2e%2e" is
    // the same as "..", so the last address turns into a path of the south organisation before it
    // is sent; that is why a refusal for missing rights, 403, counts as much as a 400.
    for (const path of [`${own}%2Fa`, `${own}/..%2f..%2fa`, `${own}/%2e%2e/${house.south.organization}/a`]) {
      const headers = { authorization: `Bearer ${await accessToken()}` }
      const { status } = await send(`${url}/storage/v1/object/papers/${path}`, { method: 'POST', body: 'x', headers })
      expect([400, 403], path).toContain(status)
    }
    // The client finds nothing wrong with this path, but its first part is no organisation, so it
    // is the database's row-level security that refuses it.
    expect((await files.upload('no-organisation/a', text('x'))).error!.message).toContain('row-level security')
    expect((await (await as(house.north.admin, 'missing')).upload(`${own}/a`, text('x'))).error!.message).toBe(
      'Bucket not found',
    )
    expect(onDisk()).toEqual([])
  })

  it('are seen and changed only by those whom the bucket names', async () => {
    const path = `${house.north.organization}/bill.txt`
    const owner = await as(house.north.admin, 'papers')
    await owner.upload(path, text('42 zł'))
    // This employee may view expenses and nothing else, so reading works while removing and adding
    // are refused with 403.
    const reader = await as(await house.north.employee({ expenses: ['can_view'] }), 'papers')
    expect(await (await reader.download(path)).data!.text()).toBe('42 zł')
    expect((await reader.remove([path])).error).toMatchObject({ status: 403, code: '42501' })
    expect((await reader.upload(`${path}2`, text(''))).error).toMatchObject({ status: 403, code: '42501' })

    const cook = await house.north.employee({ haccp: ['can_view', 'can_edit'] })
    // An administrator of the other organisation, a colleague with rights to something else, and
    // nobody at all. Those who are signed in get 404, as if there were no such file; who is not
    // signed in gets 403.
    for (const stranger of [house.south.admin, cook, null]) {
      const files = await as(stranger, 'papers')
      expect((await files.download(path)).error).toMatchObject({ status: stranger ? 404 : 403 })
      // Here and in the next two lines a refusal, which has no data, is as good as an answer that
      // names nothing. What counts is that no address, name or removed path comes back.
      expect((await files.signedUrls([path], 60)).data ?? [null]).toEqual([null])
      expect((await files.list(house.north.organization)).data ?? []).toEqual([])
      expect((await files.remove([path])).data ?? []).toEqual([])
      expect((await files.upload(path, text('0 zł'), { overwrite: true })).error).toMatchObject({ code: '42501' })
    }
    // The attempts to overwrite and remove were not merely answered with an error: the content is
    // still the first one.
    expect(await (await owner.download(path)).data!.text()).toBe('42 zł')
    await owner.remove([path])
  })

  it('are no list for strangers where everybody may open them by their address', async () => {
    await house.seed(`select files.bucket('posters', see => 'anyone', write => 'admin')`)
    const { organization, admin } = house.north
    await (await as(admin, 'posters')).upload(`${organization}/summer.txt`, text('Lody'))
    // The owner's list has the file, so the empty list that the stranger gets further down cannot
    // come from an empty folder.
    expect((await (await as(admin, 'posters')).list(organization)).data).toHaveLength(1)
    const stranger = await as(house.south.admin, 'posters')
    expect(await (await stranger.download(`${organization}/summer.txt`)).data!.text()).toBe('Lody')
    expect((await stranger.list(organization)).data).toEqual([])
    await (await as(admin, 'posters')).remove([`${organization}/summer.txt`])
  })

  it('are open to those who may see or change the row that their path names, and go with it', async () => {
    const { north } = house
    // The second part of a path in scans is the id of a row in reports. Who sees a file follows
    // from who sees that row, as the bucket names no right of its own for seeing. The grant lets
    // the service delete the rows later in this test.
    await house.seed(`
      create table reports (id uuid primary key, organization_id uuid, branch_id uuid, created_by uuid);
      select access.rules('reports', see => 'view daily_reports by created_by'); grant delete on reports to service;
      select files.bucket('scans', path => 'organization/reports', add => 'view daily_reports',
        remove => 'edit daily_reports with subject in branch or view daily_reports with own subject')`)
    // The author and the colleague are held to their own records, and only the author has written
    // the report. The last two have the same rights, but the one called elsewhere is made with a
    // random id, while the report lies in north's own branch.
    const author = await north.employee({ daily_reports: ['can_view', 'scope_own_records'] })
    const colleague = await north.employee({ daily_reports: ['can_view', 'can_delete', 'scope_own_records'] })
    const elsewhere = await north.employee({ daily_reports: ['can_view', 'can_edit'] }, randomUUID())
    const manager = await north.employee({ daily_reports: ['can_view', 'can_edit'] })
    const report = randomUUID()
    await house.seed(
      `insert into reports values ('${report}', '${north.organization}', '${north.branch}', '${author.uid}')`,
    )
    const [own, foreign, far, near] = await Promise.all(
      [author, colleague, elsewhere, manager].map((person) => as(person, 'scans')),
    )
    const path = `${north.organization}/${report}/scan.pdf`

    expect((await own!.upload(path, text('pdf'))).error).toBeNull()
    expect((await foreign!.upload(`${path}2`, text('pdf'))).error).toMatchObject({ code: '42501' })
    // The two failures differ: the colleague gets an empty list and no error, the employee from
    // elsewhere a refusal. The manager comes last, for his removal succeeds and would leave the
    // others nothing to fail on.
    expect((await foreign!.remove([path])).data).toEqual([])
    expect((await far!.remove([path])).error).toMatchObject({ code: '42501' })
    expect((await near!.remove([path])).data).toEqual([path])

    // Uploaded again because the manager has just removed it. From here on only the row is
    // deleted, never the file, and still nobody finds the file or may add one under the same path.
    // The next test counts contents on disk and so would also notice one left over from here.
    await own!.upload(path, text('pdf'))
    await house.backend.database.run(service, 'delete from reports')
    for (const files of [own, foreign, near]) {
      expect((await files!.download(path)).error).toMatchObject({ status: 404 })
      expect((await files!.upload(path, text('pdf'))).error).toMatchObject({ code: '42501' })
    }
  })

  it('are replaced only when asked, and the former content goes', async () => {
    const files = await as(house.north.admin, 'papers')
    const path = `${house.north.organization}/menu.txt`
    await files.upload(path, text('old'))
    // Without overwrite a taken path is a conflict, and the refused content must not show up in
    // the next download.
    expect((await files.upload(path, text('new'))).error).toMatchObject({ status: 409, code: '23505' })
    expect(await (await files.download(path)).data!.text()).toBe('old')
    expect((await files.upload(path, text('new'), { overwrite: true })).error).toBeNull()
    expect(await (await files.download(path)).data!.text()).toBe('new')
    // Three uploads were sent, one of them refused and one replacing another, so exactly one
    // content may remain.
    expect(onDisk()).toHaveLength(1)
    await files.remove([path])
  })

  it('have copies that neither replacing nor removing the first one touches', async () => {
    const files = await as(house.north.admin, 'papers')
    const [first, second, third] = ['first', 'second', 'third'].map((name) => `${house.north.organization}/${name}`)
    const read = async (path: string) => (await files.download(path)).data?.text()
    await files.upload(first!, text('soup'))
    // Copies are made in the database alone, by the service; nothing is uploaded for them.
    for (const copy of [second, third])
      await house.backend.database.run(service, `select files.copy('papers', $1, $2)`, [first!, copy!])
    await files.upload(first!, text('salad'), { overwrite: true })
    expect(await Promise.all([first!, second!, third!].map(read))).toEqual(['salad', 'soup', 'soup'])
    await files.remove([first!, second!])
    // The salad is gone with the first file, and the second has left too, so the one content on
    // disk is the soup that the third still needs.
    expect([await read(third!), onDisk().length]).toEqual(['soup', 1])
    await files.remove([third!])
    expect(onDisk()).toEqual([])
  })

  it('keep to the size and the types of the bucket', async () => {
    const [papers, pictures] = [await as(house.north.admin, 'papers'), await as(house.north.admin, 'pictures')]
    const path = `${house.north.organization}/big`
    // One byte more than the bucket allows.
    expect((await papers.upload(path, new Blob([new Uint8Array(2_000_001)]))).error).toMatchObject({ status: 413 })
    // a body that does not tell its length
    const chunks = new Blob([new Uint8Array(2_000_001)]).stream()
    const headers = { authorization: `Bearer ${await (await house.connection(house.north.admin, url)).accessToken()}` }
    const untold = { method: 'POST', body: chunks, duplex: 'half', headers } as RequestInit
    const answered = fetch(`${url}/storage/v1/object/papers/${path}`, untold)
    // A stream is sent without a length, so the server learns the size only while it reads. It may
    // then end the connection before the client has read the answer; a fetch that fails for this
    // reason is counted as 413 as well.
    expect(
      await answered.then(
        ({ status }) => status,
        () => 413,
      ),
    ).toBe(413)
    // The organisation and the place in the path are right, so only the type is left to refuse.
    expect(
      (await pictures.upload(`shown/${house.north.organization}/a.html`, text('<b>', 'text/html'))).error,
    ).toMatchObject({ status: 415 })
    expect(onDisk()).toEqual([])
  })

  it('of a new company fill a gigabyte and no more, also when many come at once', async () => {
    const files = await as(house.south.admin, 'papers')
    const folder = house.south.organization
    const block = 4096
    // This leaves 14,788 bytes of the gigabyte. By length alone all five uploads of 1000 bytes
    // would fit, so only two passing shows that a file counts for more than its length. With one
    // block added to each file, films leaves 10,692, which holds two uploads of 5,096 but not
    // three.
    const full = 2 ** 30 - 3 * block - 2500
    // Only the row is written: the size is claimed, and no content of a gigabyte lies on the disk.
    await house.seed(`insert into files.papers (organization_id, bucket, path, content, size, type, cache_seconds)
      values ('${folder}', 'papers', '${folder}/films', gen_random_uuid(), ${full}, 'video/mp4', 0)`)
    const upload = (name: string) => files.upload(`${folder}/${name}`, new Blob([new Uint8Array(1000)]))
    // All five are sent at once, so a check that let each one see only the state before the others
    // would let too many in.
    const answers = await Promise.all(['a', 'b', 'c', 'd', 'e'].map(upload))
    expect(answers.filter(({ error }) => error === null)).toHaveLength(2)
    expect(answers.find(({ error }) => error)!.error).toMatchObject({ status: 413, code: '54000' })
    // Founded 15 days ago, the company is no longer held to the first gigabyte, and the same
    // upload that was refused before now fits.
    await house.seed(`update organizations set created_at = now() - interval '15 days' where id = '${folder}'`)
    expect((await upload('f')).error).toBeNull()
    // The names of the refused uploads are in the list too, since which two of the five went
    // through is not known beforehand.
    await files.remove(['films', 'a', 'b', 'c', 'd', 'e', 'f'].map((name) => `${folder}/${name}`))
    expect(onDisk()).toEqual([])
  })

  it('leave nothing behind when an upload breaks off', async () => {
    const headers = { authorization: `Bearer ${await (await house.connection(house.north.admin, url)).accessToken()}` }
    const abort = new AbortController()
    // A body without an end: 1000 bytes about every 20 milliseconds would need some 40 seconds to
    // reach the bucket's limit, so the upload is still under way when it is broken off.
    const body = new ReadableStream({
      async pull(controller) {
        controller.enqueue(new Uint8Array(1000))
        await new Promise((resolve) => setTimeout(resolve, 20))
      },
    })
    const path = `${house.north.organization}/half`
    const sent = fetch(`${url}/storage/v1/object/papers/${path}`, {
      method: 'POST',
      body,
      duplex: 'half',
      headers,
      signal: abort.signal,
    } as RequestInit)
    // Waits until the content has been begun on disk; broken off any earlier, the upload would
    // have nothing to leave behind and the test would prove nothing.
    await expect.poll(onDisk).toHaveLength(1)
    abort.abort()
    await expect(sent).rejects.toThrow()
    // Polled, because the client gives up at once while the server notices and clears away a
    // little later.
    await expect.poll(onDisk).toEqual([])
    expect((await (await as(house.north.admin, 'papers')).download(path)).error).toMatchObject({ status: 404 })
  })

  it('never run as a page of the product, and play in parts', async () => {
    const files = await as(house.north.admin, 'papers')
    const folder = house.north.organization
    // Uploads ten bytes under the given type and fetches them by a signed address, as a browser
    // would. Overwrite is needed because the same name is used again and again.
    const answer = async (name: string, type: string, range?: string) => {
      await files.upload(`${folder}/${name}`, text('0123456789', type), { overwrite: true, cacheSeconds: 31536000 })
      const { data } = await files.signedUrl(`${folder}/${name}`, 60)
      return fetch(data!, range ? { headers: { range } } : {})
    }
    // All of these can carry script. The last one has an image type in its parameter, so it would
    // pass a check that looked for "image/" anywhere instead of matching the type as a whole.
    for (const type of ['text/html', 'image/svg+xml', 'application/xhtml+xml', 'text/xml', 'text/html;x=image/png']) {
      const { headers } = await answer('page', type)
      expect(headers.get('content-disposition'), type).toMatch(/^attachment/)
      expect(headers.get('content-security-policy'), type).toContain('sandbox')
    }
    const whole = await answer('film.mp4', 'video/mp4')
    expect(Object.fromEntries(whole.headers)).toMatchObject({
      'content-disposition': "inline; filename*=UTF-8''film.mp4",
      'content-length': '10',
      'cache-control': 'private, max-age=31536000',
      'x-content-type-options': 'nosniff',
    })
    // Zero seconds is not a short lifetime but none: the browser is told not to store the file.
    await files.upload(`${folder}/contract.pdf`, text('pay', 'application/pdf'), { cacheSeconds: 0 })
    const contract = await fetch((await files.signedUrl(`${folder}/contract.pdf`, 60)).data!)
    expect(contract.headers.get('cache-control')).toBe('no-store')
    // Ranges of a file whose last byte is number 9. An end beyond it is cut down to 9, "-2" means
    // the last two bytes, and a start at 10 lies behind the file, which gives 416, an empty body
    // and only the size.
    for (const [range, part, told] of [
      ['bytes=2-4', '234', 'bytes 2-4/10'],
      ['bytes=7-', '789', 'bytes 7-9/10'],
      ['bytes=-2', '89', 'bytes 8-9/10'],
      ['bytes=5-99', '56789', 'bytes 5-9/10'],
      ['bytes=10-', '', 'bytes */10'],
    ] as const) {
      const response = await answer('film.mp4', 'video/mp4', range)
      expect([await response.text(), response.headers.get('content-range')]).toEqual([part, told])
      expect(response.status).toBe(part ? 206 : 416)
    }
    await files.remove([`${folder}/page`, `${folder}/film.mp4`])
  })

  it('have addresses that lapse and cannot be bent, and lasting ones in public buckets alone', async () => {
    const pictures = await as(house.north.admin, 'pictures')
    const papers = await as(house.north.admin, 'papers')
    const shown = `shown/${house.north.organization}/logo.png`
    await pictures.upload(shown, text('png', 'image/png'))
    await papers.upload(`${house.north.organization}/a`, text('a'))
    await papers.upload(`${house.north.organization}/b`, text('b'))
    // A public address comes without the server, so url is put before it; the signed ones below
    // are fetched as they are. In papers the same kind of address finds nothing, even though the
    // file is there.
    expect((await fetch(url + pictures.publicUrl(shown))).status).toBe(200)
    expect((await fetch(url + papers.publicUrl(`${house.north.organization}/a`))).status).toBe(404)

    // The path in the middle has no file. Its null keeps the place, so the answers stay in the
    // order of the paths.
    const { data } = await papers.signedUrls(
      [`${house.north.organization}/a`, 'none', `${house.north.organization}/b`],
      1,
    )
    const [first, none, second] = data!
    // whoever is given an address has it for a working hour, not for a year
    expect((await papers.signedUrl(`${house.north.organization}/a`, 3601)).error).toMatchObject({ code: '22023' })
    expect(none).toBeNull()
    const token = first!.split('?')[1]!
    // The signature covers the end, the bucket and the path. So the token of one file does not
    // open another, a later end does not fit the old signature, and an address without a token
    // opens nothing.
    const bent = [
      second!.replace(/\?.*/, `?${token}`),
      first!.replace(/token=\d+/, 'token=99999999999'),
      first!.replace(/\?.*/, ''),
    ]
    for (const address of bent) expect((await fetch(address)).status, address).toBe(403)
    expect((await fetch(first!)).status).toBe(200)
    // The same address, unchanged, must stop working merely because time passes.
    await expect.poll(async () => (await fetch(first!)).status, { timeout: 30_000 }).toBe(403)
  })
})
