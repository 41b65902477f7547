/*
 * Runs sign-up, sign-in, e-mailed links and codes, device checks, password changes and Google
 * sign-in from end to end, with client calls handed in memory to one application over one test
 * database. Mails are read back from files in a temporary folder, and the passing of time is
 * imitated by rewriting timestamps in the database. Database, mail folder, log and backend are
 * shared by the whole run, so the tests use addresses of their own and count the mails to them
 * exactly. Order matters in places: the partner with the code PABC, made by the first test, serves
 * later ones, and the last test reads what the others have logged.
 */
import { randomUUID } from 'node:crypto'
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Hono } from 'hono'
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest'
import { createClient } from '@/core/client/client'
import mailOperator from '@/operator/backend/jobs/mail-operator-messages'
import type { Session } from '@/core/client/session'
import { createApplication } from '../application'
import type { Backend } from '../backend'
import { type Run, service } from '../database/database'
import { readSettings } from '../settings'
import { testDatabase } from '../testing/database'
import { startMailServer } from '../testing/mailServer'
import { terminalSuffix } from './accounts'
import tidyAccounts from './jobs/tidy-accounts'

/**
 * A new folder for each run, so the mail counts below start from nothing. The server gets it as
 * DATA_FOLDER, and mailsTo reads the letters from its "mail" subfolder.
 */
const folder = mkdtempSync(join(tmpdir(), 'kelmora-sign-in-'))
const url = 'http://localhost:4700'
const password = 'Zupa-Pomidorowa-7'
const company = { full_name: 'Anna Nowak', organization_name: 'Pizzeria <Roma>', nip: '5252248481', city: 'Łódź' }
/**
 * Filled by the log function of the backend during every test and read by the last one, which
 * looks for secrets in it.
 */
const logged: string[] = []
let backend: Backend
let database: Awaited<ReturnType<typeof testDatabase>>
let server: Hono

beforeAll(async () => {
  database = await testDatabase()
  // No SMTP address is given, so letters end up as files that the tests can read. PROXIES goes
  // with the x-forwarded-for header that openBrowser sets: the tests of limits need browsers to
  // count as coming from different addresses.
  const settings = readSettings({
    DATA_FOLDER: folder,
    SECRET: randomUUID(),
    PROXIES: '1',
    OPERATOR_EMAIL: 'operator@kelmora.example',
  })
  // The level of a message is dropped, because the last test cares about the text alone. One test
  // swaps the settings inside this very object, so the application must go on using the same
  // reference.
  backend = { database, settings, log: (_level, text) => void logged.push(text) }
  server = createApplication(backend)
})

afterAll(async () => {
  await database.close()
  rmSync(folder, { recursive: true, force: true })
})

/** A browser whose tabs share one storage, as a client for each of them. */
function openBrowser(address = '10.0.0.1') {
  // What a browser remembers lives here. Another openBrowser() starts empty, which is how the
  // tests make a second device, while openTab shares this map.
  const kept = new Map<string, string>()
  const storage = {
    // A Map answers undefined for an unknown key, whereas web storage answers null.
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => void kept.set(key, value),
    removeItem: (key: string) => void kept.delete(key),
  }
  // Takes the place of the network. The address is set after the caller's headers are copied, so
  // it replaces one that was there.
  const send: typeof fetch = async (input, init) => {
    const headers = new Headers(init?.headers)
    headers.set('x-forwarded-for', address)
    return server.request((input as string).slice(url.length), { ...init, headers })
  }
  const openTab = () => createClient({ url, key: 'public-key', fetch: send, storage })
  // The browser is itself its first tab, so tests can call auth, from, call and invoke on it
  // directly.
  return { ...openTab(), openTab }
}
type Browser = ReturnType<typeof openBrowser>

/**
 * Picks files whose name contains the address and sorts by name, so the names must sort in the
 * order of sending for the last to be the newest. An address that is part of another one would
 * also count the other's mails, so test addresses must not contain each other.
 */
const mailsTo = (email: string) =>
  readdirSync(join(folder, 'mail'))
    .filter((file) => file.includes(email))
    .sort()
    .map((file) => readFileSync(join(folder, 'mail', file), 'utf8'))

/** The newest e-mail, once there are so many. */
const mailTo = (email: string, count: number) =>
  vi.waitFor(() => {
    const mails = mailsTo(email)
    expect(mails).toHaveLength(count)
    return mails.at(-1)!
  })

/** Opens the link of an e-mail as a browser does and gives what stands in the address to which it leads. */
async function follow(mail: string) {
  const link = new URL(mail.match(/http:\S+\/token\/link\?\S+/)![0])
  // a mail program looks at the page first
  expect((await server.request(link.pathname + link.search)).status).toBe(200)
  // Looking at the page leaves the link unused; this POST uses it up. The redirect is not
  // followed, so its Location can be taken apart below.
  const answer = await server.request(link.pathname, {
    method: 'POST',
    body: new URLSearchParams({ key: link.searchParams.get('key')! }),
  })
  // An answer without a Location, such as the 410 of a used link, gives an empty target and an
  // empty told instead of throwing, so callers can check the status alone.
  const [target, hash] = (answer.headers.get('location') ?? '').split('#')
  return { status: answer.status, target, told: Object.fromEntries(new URLSearchParams(hash)) }
}

let signUps = 0

/** Gives the account as the database holds it: the answer says nothing of it. */
async function signUp(email: string, metadata: Record<string, string> = company) {
  // each from a place of its own, as one place may not make many accounts
  const { auth } = openBrowser(`10.1.0.${++signUps}`)
  const { data, error } = await auth.signUp({ email, password, redirectTo: `${url}/dashboard`, metadata })
  // The same answer is required whether the address is new or already has an account. Tests that
  // sign the same address up again rely on this check.
  expect([data, error]).toEqual([{ user: { email: email.toLowerCase() } }, null])
  // Accounts are stored under the address in lower case, so a sign-up typed in capitals is looked
  // up that way too.
  const [account] = await database.run<{ id: string }>(service, 'select id from auth.users where email = $1', [
    email.toLowerCase(),
  ])
  return account!
}

/** A confirmed account with its organisation; gives the user's id. */
async function register(email: string): Promise<string> {
  // Works for a new address alone, as it waits for exactly one letter. The 303 is the redirect of
  // a link that did its work.
  const { id } = await signUp(email)
  expect((await follow(await mailTo(email, 1))).status).toBe(303)
  return id
}

/**
 * Passes the password step and no more: the e-mailed code may still be due afterwards. Use enter
 * to get through both.
 */
async function signIn(browser: Browser, email: string): Promise<Session> {
  const { data, error } = await browser.auth.signIn({ email, password })
  expect(error).toBeNull()
  return data!
}

async function askForCode({ invoke }: Browser, email: string): Promise<string> {
  // Counted before asking, so that the wait is for one letter more. An earlier letter still on its
  // way would be mistaken for the new one, so callers first wait for those they have caused.
  const before = mailsTo(email).length
  expect((await invoke('two-factor-auth', { body: { action: 'send_code' } })).error).toBeNull()
  // The code is the line of the letter that consists of six digits and nothing else; digits within
  // a sentence do not match.
  return (await mailTo(email, before + 1)).match(/^\d{6}$/m)![0]
}

async function typeCode({ invoke }: Browser, code: string, trustDevice = false) {
  // The fingerprint is the same for every browser here, as it would be for two devices of one
  // model. Trust must therefore rest on something else, which the test with the twin checks.
  const body = { action: 'verify_code', code, deviceFingerprint: 'one model', trustDevice, trustDays: 30 } as const
  // A wrong code comes back as data with verified and error in it, not as a failed request. After
  // a request that failed, data is not there to read.
  return (await invoke('two-factor-auth', { body })).data!
}

/** Signs in and passes the e-mailed code. */
async function enter(browser: Browser, email: string, trustDevice = false): Promise<void> {
  await signIn(browser, email)
  expect(await typeCode(browser, await askForCode(browser, email), trustDevice)).toEqual({ verified: true })
}

/**
 * The measure of whether a session is open to the organisation's data: 1 once everything asked for
 * is passed, 0 while something is due. A failed request gives undefined, so it is not mistaken for
 * 0.
 */
const branchesSeen = async ({ from }: Browser) => (await from('branches').select(['id'])).data?.length

describe('an account', () => {
  it('gets its organisation when the address is confirmed, and its data after the e-mailed code', async () => {
    const email = 'anna@roma.example'
    const partner = await register('partner@example.com')
    // The partner's code is stored in capitals and the sign-up below tells it in small letters, so
    // the referral counted at the end also shows that case does not matter.
    await database.exec(`insert into partners (user_id, email, contact_name, referral_code, status)
      values ('${partner}', 'partner@example.com', 'Partner', 'PABC', 'active')`)
    const user = await signUp(email.toUpperCase(), { ...company, referral_code: 'pabc' })
    const browser = openBrowser()
    const early = await browser.auth.signIn({ email, password })
    expect(early.error).toMatchObject({ code: 'email_not_confirmed', message: 'Email not confirmed' })

    const mail = await mailTo(email, 1)
    // The tokens stand behind the # of the address. They open a session below without the password
    // being typed.
    const { target, told } = await follow(mail)
    expect([target, told.type]).toEqual([`${url}/dashboard`, 'signup'])
    expect((await follow(mail)).status).toBe(410)
    expect((await browser.auth.setSession(told as never)).data?.user.id).toBe(user.id)

    // what the pages of the sign-in need, and nothing of the organisation's data
    const { from } = browser
    expect((await from('organization_members').select(['user_id'])).data).toEqual([{ user_id: user.id }])
    expect((await from('user_roles').select(['role'])).data).toEqual([{ role: 'admin' }])
    expect((await from('profiles').select(['full_name'])).data).toEqual([{ full_name: 'Anna Nowak' }])
    expect((await from('organizations').select(['name', 'nip'])).data).toEqual([
      { name: 'Pizzeria <Roma>', nip: company.nip },
    ])
    // The organisation and its branch exist by now, yet the branch stays hidden because the
    // e-mailed code is still due.
    expect(await branchesSeen(browser)).toBe(0)
    const { data: organization } = await from('organizations').select(['id']).single()
    expect(
      (await browser.call('sync_profile_organization_id', { p_organization_id: organization!.id })).error,
    ).toBeNull()

    // what they write meanwhile, always for the user alone
    const device = { p_device_token: randomUUID(), p_device_name: 'Mac', p_user_agent: 'x', p_screen_info: '1x1' }
    const build = { p_app_version: '1', p_build_number: '1', p_platform: 'web' }
    // Both calls carry the same device token at the same moment; neither may fail because the
    // other one wrote first.
    for (const { error } of await Promise.all(
      [1, 2].map(() => browser.call('upsert_device_session', { ...device, ...build })),
    ))
      expect(error).toBeNull()
    const attempt = { success: true, verification_method: 'none' } as const
    expect((await from('login_attempts').insert({ ...attempt, user_id: user.id })).error).toBeNull()
    // The same row under another user's id is refused. 42501 is PostgreSQL's code for insufficient
    // privilege.
    expect((await from('login_attempts').insert({ ...attempt, user_id: partner })).error?.code).toBe('42501')
    expect((await from('auth_logins').insert({ user_id: user.id, platform: 'web' })).error).toBeNull()

    expect(await typeCode(browser, await askForCode(browser, email))).toEqual({ verified: true })
    expect((await from('branches').select(['name'])).data).toEqual([{ name: 'Pizzeria <Roma>' }])
    const mine = { p_organization_id: organization!.id }
    expect((await browser.call('get_user_branches', mine)).data).toMatchObject({
      all_branches: [{ name: 'Pizzeria <Roma>', status: 'active', display_order: 1 }],
      assigned_branches: [],
    })
    // Asked about himself and about the partner, who belongs to another organisation: hence true
    // and then false.
    const memberships = [user.id, partner].map((p_user_id) =>
      browser.call('check_organization_membership', { ...mine, p_user_id }),
    )
    expect((await Promise.all(memberships)).map(({ data }) => data)).toEqual([true, false])
    const [referral] = await database.run(service, 'select referral_count from partners where user_id = $1', [partner])
    expect(referral).toEqual({ referral_count: 1 })
  })

  it('of a restaurant’s guest opens no company by itself, and one when he signs it up', async () => {
    const email = 'guest@example.com'
    const redirectTo = `${url}/loyalty/auth-callback`
    await openBrowser().auth.signUp({ email, password, metadata: { full_name: 'Anna Nowak' }, redirectTo })
    await follow(await mailTo(email, 1))
    const browser = openBrowser()
    const { user } = await signIn(browser, email)
    // A select without columns still gives one empty row for each match, so the length counts the
    // memberships.
    const companies = async () =>
      (await database.run(service, 'select from organization_members where user_id = $1', [user.id])).length
    // He signed up with a name and no company, so the call that repairs accounts without an
    // organisation must leave him as he is.
    await browser.call('recreate_organization_for_orphaned_user', { p_user_id: user.id })
    expect(await companies()).toBe(0)

    // a partner had brought him before, with a company that is no more
    await database.exec(`insert into partner_referrals (partner_id, user_id, customer_email)
      select id, '${user.id}', '${email}' from partners where referral_code = 'PABC'`)
    for (const _ of [1, 2]) await signUp(email, { ...company, referral_code: 'pabc' })
    await mailTo(email, 3)
    expect(await companies()).toBe(0)
    // The first letter was used up above, so the links of the second and third are opened. Both
    // work, but the second of them finds the company already made.
    for (const mail of mailsTo(email).slice(1)) expect((await follow(mail)).status).toBe(303)
    expect(await companies()).toBe(1)
  })

  it('opens no company whose NIP nobody has', async () => {
    // The last digit of a NIP is a checksum: the first nine digits times 6, 5, 7, 2, 3, 4, 5, 6, 7
    // add up to 221 for the usual company, and 221 mod 11 is 1. With 2 at the end it no longer
    // fits.
    const metadata = { ...company, nip: '5252248482' }
    const told = { email: 'wrong@example.com', password, redirectTo: `${url}/dashboard`, metadata }
    expect((await openBrowser('10.0.0.4').auth.signUp(told)).error).toMatchObject({ code: 'nip_invalid' })
  })

  it('is one account when the form is sent twice at once, and both links work', async () => {
    const email = 'twice@example.com'
    // Both run at the same moment, so each may find no account yet. They must still end at one id,
    // with a letter each.
    const [one, other] = await Promise.all([signUp(email), signUp(email)])
    expect(one.id).toBe(other.id)
    await mailTo(email, 2)
    for (const mail of mailsTo(email)) expect((await follow(mail)).status).toBe(303)
    const joined = await database.run(service, 'select from organization_members where user_id = $1', [one.id])
    expect(joined).toHaveLength(1)
  })

  it('belongs to whoever tells another password last, also at the same moment', async () => {
    const email = 'contested@example.com'
    const { auth } = openBrowser('10.0.0.3')
    // The password is also told as the full name, so the profile later shows which of the sign-ups
    // won.
    const tell = (word: string) =>
      auth.signUp({ email, password: word, redirectTo: `${url}/dashboard`, metadata: { ...company, full_name: word } })
    const words = ['Inne-Haslo-12', password, 'Inne-Haslo-12']
    expect((await tell(password)).error).toBeNull()
    for (const { error } of await Promise.all(words.map(tell))) expect(error).toBeNull()
    await mailTo(email, 4)
    // One letter from the first call and three from the simultaneous ones are opened all at once.
    // Which links still work depends on who came last, so at least one 303 is asked for and no
    // exact number.
    const opened = await Promise.all(mailsTo(email).map(follow))
    expect(opened.filter(({ status }) => status === 303)).not.toEqual([])
    const [found, ...more] = await database.run<{ full_name: string }>(
      service,
      'select full_name from profiles join organization_members on user_id = profiles.id where email = $1',
      [email],
    )
    // One row means one profile and one organisation, however the sign-ups crossed. The name in it
    // must then be the password that works, so that nobody's data ends up behind somebody else's
    // password.
    expect(more).toEqual([])
    expect((await auth.signIn({ email, password: found!.full_name })).error).toBeNull()
  })

  it('does not show to strangers that it exists', async () => {
    const email = 'known@example.com'
    await register(email)
    // The helper checks that the answer equals that of a new account. The difference shows in the
    // letter alone, which goes to the owner of the address.
    await signUp(email)
    expect(await mailTo(email, 2)).toContain('Masz już konto')
    const { auth } = openBrowser()
    const wrong = await auth.signIn({ email, password: 'other' })
    expect(wrong.error).toMatchObject({ code: 'invalid_credentials', message: 'Invalid login credentials' })
    // The whole answer is compared, so an unknown address and a wrong password cannot be told
    // apart by code, status or message.
    expect(await auth.signIn({ email: 'nobody@example.com', password })).toEqual(wrong)
    for (const asked of ['nobody@example.com', email])
      expect(await auth.sendPasswordReset({ email: asked, redirectTo: 'https://evil.example/' })).toEqual({
        data: {},
        error: null,
      })
    // The reset was asked for with a foreign address to return to; the link leads to the
    // application's own page instead. The exact count of three also shows that one letter was sent
    // for the reset.
    expect((await follow(await mailTo(email, 3))).target).toBe(`${url}/reset-password`)
  })

  it('is made known to the operator, once and only when there is one', async () => {
    const email = 'news@example.com'
    await signUp(email)
    const { invoke } = openBrowser()
    const told = { ...company, email, phone: '', regon: '', address: '', referral_code: '' }
    // An address without an account gets the same answer without error, and telling the same one
    // twice must not make a second letter.
    for (const address of ['nobody@example.com', email, email])
      expect((await invoke('notify-new-organization', { body: { ...told, email: address } })).error).toBeNull()
    // The job is run by hand, as this is what sends the waiting messages. The name of the company
    // holds < and >, so the letter must carry them escaped.
    await mailOperator.work({ backend, run: (sql, values) => database.run(service, sql, values), due: new Date() })
    const [mail, ...more] = mailsTo('operator@kelmora.example')
    expect([mail, more]).toEqual([expect.stringContaining('Pizzeria &#60;Roma&#62;'), []])
  })

  it('goes when it is not confirmed within three hours', async () => {
    const { id } = await signUp('late@example.com')
    const { id: fresh } = await signUp('fresh@example.com')
    // One minute past the limit of 180, while the other account is new. The check reads profiles,
    // which shows that what belongs to the account goes along with it.
    await database.exec(`update auth.users set created_at = now() - interval '181 minutes' where id = '${id}'`)
    const run: Run = (sql, values) => database.run(service, sql, values)
    await tidyAccounts.work({ backend, run, due: new Date() })
    const left = await database.run(service, 'select id from profiles where id in ($1, $2)', [id, fresh])
    expect(left).toEqual([{ id: fresh }])
  })
})

describe('the e-mailed code', () => {
  it('is not asked for where the account was made and its link opened, and is where a stranger’s link leads', async () => {
    const [home, phone] = [openBrowser('10.2.0.1'), openBrowser('10.2.0.2')]
    // The sign-up is made at home in both cases; the browser passed in is the one that receives
    // the tokens of the link. Only that differs between the two halves of the test.
    const confirm = async (email: string, browser: Browser) => {
      await home.auth.signUp({ email, password, redirectTo: `${url}/dashboard`, metadata: company })
      const { told } = await follow(await mailTo(email, 1))
      return { told, session: (await browser.auth.setSession(told as never)).data }
    }
    const { session } = await confirm('home@example.com', home)
    expect([session?.confirmed_here, await branchesSeen(home)]).toEqual([true, 1])
    // whoever is sent the tokens of that sign-in is not let in by them
    const stolen = await phone.auth.setSession(session!)
    expect(stolen.data).not.toHaveProperty('confirmed_here')

    // the page would count its day anew each time, and not ask for the code before the session is closed to it
    await database.exec("update auth.sessions set created_at = created_at - interval '5 hours'")
    expect((await home.auth.refreshSession()).data).not.toHaveProperty('confirmed_here')

    const elsewhere = await confirm('elsewhere@example.com', phone)
    expect(elsewhere.session).not.toHaveProperty('confirmed_here')
    expect(await branchesSeen(phone)).toBe(0)
  })

  it('counts before the mail server confirms its letter, and not once that is refused', async () => {
    const email = 'slow@example.com'
    await register(email)
    const browser = openBrowser()
    await signIn(browser, email)
    const former = await askForCode(browser, email)
    // Without this the next request for a code would be refused with 429, as it comes right after
    // the former one.
    await database.exec("delete from auth.tries where key like 'code for %'")

    // Does nothing until the mail server hears the letter; then it becomes the function that
    // answers with the refusal. Until it is called, the sending hangs, and that is the state to be
    // tested.
    let refuse = () => {}
    const slow = await startMailServer((said) =>
      said.includes('Subject') ? new Promise((resolve) => (refuse = () => resolve('554 refused'))) : undefined,
    )
    const { settings } = backend
    // Changes the shared object in place so that the running application sees the slow mail
    // server. The settings must be put back afterwards, or the letters of later tests would not
    // reach the folder.
    Object.assign(backend, { settings: { ...settings, smtpUrl: slow.url } })
    // Not awaited here: the answer comes after refuse(), and waiting for it now would block the
    // test for good.
    const sending = browser.invoke('two-factor-auth', { body: { action: 'send_code' } })
    // Read from what went over the wire, as no file is written. Lines there end with a carriage
    // return, which $ does not match before, hence the lookahead.
    const sent = await vi.waitFor(() => slow.heard.join('').match(/^\d{6}(?=\r)/m)![0])
    // The new code has taken the place of the former one although its letter is not confirmed yet.
    expect((await typeCode(browser, former)).error).toBe('Nieprawidłowy kod')
    refuse()
    expect((await sending).error?.status).toBe(503)
    Object.assign(backend, { settings })
    slow.close()
    // The refusal has undone the change: the code of the refused letter is void, and the former
    // one counts again.
    expect((await typeCode(browser, sent)).error).toBe('Nieprawidłowy kod')
    expect(await typeCode(browser, former)).toEqual({ verified: true })
  })

  it('works once, on the sign-in that asked for it, within few tries', async () => {
    const email = 'codes@example.com'
    await register(email)
    // Two sign-ins of one account, the second in the hands of somebody who knows the password.
    const [mine, stolen] = [openBrowser(), openBrowser('10.0.0.2')]
    await signIn(mine, email)
    await signIn(stolen, email)
    const code = await askForCode(mine, email)
    const again = await mine.invoke('two-factor-auth', { body: { action: 'send_code' } })
    expect(again.error).toMatchObject({ status: 429, message: expect.stringContaining('Poczekaj') })

    // The other sign-in gets a code at once although the account asked a moment ago, so the wait
    // is not one for the whole account. Its code does not replace the one sent for the first
    // sign-in.
    await askForCode(stolen, email)
    expect(await typeCode(stolen, code)).toMatchObject({ verified: false })
    // Makes sure that the wrong guess is not by chance the code that was sent.
    const wrong = code === '000000' ? '000001' : '000000'
    // Four misses must leave room for the right code as the fifth try, which then works a single
    // time.
    for (let tries = 0; tries < 4; tries++) expect((await typeCode(mine, wrong)).error).toBe('Nieprawidłowy kod')
    expect(await typeCode(mine, code)).toEqual({ verified: true })
    expect(await typeCode(mine, code)).toMatchObject({ verified: false })

    // The try with the other sign-in's code above was the first, this is the second, and five more
    // make seven. The eighth is certain to be past the limit, and nothing has been opened by then.
    const second = await typeCode(stolen, 'none')
    for (let tries = 0; tries < 5; tries++) await typeCode(stolen, wrong)
    expect(second.error).toBe('Nieprawidłowy kod')
    expect((await typeCode(stolen, wrong)).error).toContain('Zbyt wiele')
    expect(await branchesSeen(stolen)).toBe(0)
  })

  it('is not asked for again in the same browser for a day, nor for 30 days where the user wants it so', async () => {
    const email = 'again@example.com'
    const id = await register(email)
    const browser = openBrowser()
    await enter(browser, email, true)
    await browser.auth.signOut()
    await signIn(browser, email)
    expect(await branchesSeen(browser)).toBe(1)

    // Two days are past the one day for which a browser is remembered, so the next sign-in starts
    // closed. The 30 days chosen with trustDevice still hold, but the page has to ask with
    // check_device before they open the session.
    await database.exec(`update auth.sessions set code_passed_at = now() - interval '2 days' where user_id = '${id}'`)
    await signIn(browser, email)
    expect(await branchesSeen(browser)).toBe(0)
    const check = { body: { action: 'check_device', deviceFingerprint: 'one model' } } as const
    expect((await browser.invoke('two-factor-auth', check)).data).toEqual({ trusted: true })
    expect(await branchesSeen(browser)).toBe(1)

    // another device of the same model has the same fingerprint
    const twin = openBrowser()
    await signIn(twin, email)
    expect((await twin.invoke('two-factor-auth', check)).data).toEqual({ trusted: false })
  })
})

describe('the verification of the device', () => {
  const email = 'waiter@example.com'
  // The token is registered below as a device of the branch; that of the phone is not registered
  // anywhere. The tests in this group share the account, the branch and what earlier ones leave
  // behind.
  const till = { p_device_token: 'a1b2c3d4e5f6', p_device_name: 'Tablet' }
  const phone = randomUUID()
  let id: string
  let branch: string

  beforeAll(async () => {
    id = await register(email)
    // The branch came into being with the organisation when the address was confirmed, so it is
    // looked up rather than made.
    const [row] = await database.run<{ id: string; organization_id: string }>(
      service,
      `select id, organization_id from branches where organization_id =
        (select organization_id from profiles where id = $1)`,
      [id],
    )
    branch = row!.id
    // With require_device_code_for_login the e-mailed code alone no longer opens the data: a
    // trusted device or a code shown by one is needed besides.
    await database.exec(`
      insert into registered_devices (organization_id, branch_id, device_token, device_name)
        values ('${row!.organization_id}', '${branch}', '${till.p_device_token}', 'Kasa');
      update profiles set require_device_code_for_login = true where id = '${id}'`)
  })

  it('takes the code that a trusted device of the branch shows', async () => {
    const [tablet, telephone] = [openBrowser(), openBrowser()]
    await enter(tablet, email)
    // Asking with the registered token does more than answer: it verifies this session, as the
    // branch seen next shows.
    expect((await tablet.call('check_device_trust', till)).data).toMatchObject([
      { is_trusted: true, branch_id: branch },
    ])
    expect(await branchesSeen(tablet)).toBe(1)

    await enter(telephone, email)
    expect(await branchesSeen(telephone)).toBe(0)
    // a device is trusted by its token: nobody learns that of another one
    expect((await telephone.from('verified_sessions').select(['device_token'])).data).toEqual([])
    const asked = { p_user_id: id, p_device_token: phone }
    const claimed = { p_branch_id: branch, p_gps_status: 'not_required', p_duration_hours: 24, p_device_token: phone }
    // The page names the kind of verification itself, so each claim has to be refused when nothing
    // on the server bears it out.
    for (const p_verification_type of ['trusted_device', 'device_code', 'gps'])
      expect((await telephone.call('create_verified_session', { p_verification_type, ...claimed })).error?.code).toBe(
        '42501',
      )
    // An unverified session gets an empty list instead of a code; otherwise the phone could show
    // itself the code it is asked for.
    expect((await telephone.call('generate_totp_code', { p_branch_id: branch })).data).toEqual([])

    const shown = await tablet.call('generate_totp_code', { p_branch_id: branch })
    const code = shown.data![0]!.code

    // One more than the right code, kept to six digits: 123456 gives "123457", and 999999 wraps
    // round to "000000".
    const wrong = String((Number(code) + 1) % 1_000_000).padStart(6, '0')
    const refused = await telephone.call('verify_totp_code_any_branch', { ...asked, p_code: wrong })
    expect(refused.data).toMatchObject([{ is_valid: false }])
    const accepted = await telephone.call('verify_totp_code_any_branch', { ...asked, p_code: code })
    expect(accepted.data).toMatchObject([{ is_valid: true, matched_branch_id: branch }])
    expect(await branchesSeen(telephone)).toBe(1)
    expect((await telephone.call('check_device_code_session', asked)).data).toMatchObject([
      { has_active_session: true },
    ])

    // a new sign-in in that browser is verified already, until the user signs out by hand
    await signIn(telephone, email)
    expect(await branchesSeen(telephone)).toBe(1)
    await telephone.call('invalidate_verified_session', {})
    expect(await branchesSeen(telephone)).toBe(0)

    // Takes effect on a session that is already open: the tablet loses its data at once, without a
    // new sign-in. The device stays inactive for the tests that follow.
    await database.exec(`update registered_devices set is_active = false where branch_id = '${branch}'`)
    expect(await branchesSeen(tablet)).toBe(0)
    expect((await tablet.call('get_verified_session', {})).data).toMatchObject([{ is_expired: true }])
  })

  it('limits the tries at branch codes', async () => {
    const browser = openBrowser()
    await signIn(browser, email)
    const guess = { p_user_id: id, p_device_token: phone, p_code: 'x' }
    const answers = []
    // The refusal comes as a message in the row, not as an error. Looking at the last of seven
    // answers leaves open at which try the limit begins.
    for (let tries = 0; tries < 7; tries++)
      answers.push((await browser.call('verify_totp_code_any_branch', guess)).data![0]!.message)
    expect(answers.at(-1)).toContain('Zbyt wiele prób')
    // The user's id is an argument of the call, so somebody else's has to be refused, or tries
    // could be made in his name.
    expect((await browser.call('verify_totp_code_any_branch', { ...guess, p_user_id: randomUUID() })).error?.code).toBe(
      '42501',
    )
  })

  it('opens few modules to whoever is elsewhere, or only claims to be at the branch', async () => {
    const browser = openBrowser()
    await enter(browser, email)
    // Clears what the tests before have verified, so that access has to come from the position
    // alone.
    await database.exec(`delete from verified_sessions where user_id = '${id}'`)
    await database.exec(`update branches set latitude = 51.7592, longitude = 19.456 where id = '${branch}'`)
    const session = { p_verification_type: 'gps', p_device_token: phone, p_branch_id: null, p_duration_hours: 24 }
    const at = async (p_latitude: number) =>
      (await browser.call('check_location_based_login_access', { p_user_id: id, p_latitude, p_longitude: 19.456 }))
        .data![0]!

    // 51.7692 − 51.7592 is 0.01 of a degree of latitude, about 1112 metres, which is told as 1100.
    // The 51.7595 used further down is 0.0003 away, about 33 metres, and counts as being there.
    expect(await at(51.7692)).toMatchObject({ can_login: false, branch_id: branch, distance: 1100 })
    const outside = { ...session, p_gps_status: 'outside_location' }
    expect((await browser.call('create_verified_session', outside)).error?.code).toBe('42501')
    // From outside, a session can be had only if some module is marked as open there. One such
    // permission turns the refusal above into a yes.
    await database.exec(`insert into user_permissions (user_id, organization_id, module_name, has_access,
      available_outside_location) select '${id}', organization_id, 'tasks', true, true from branches where id = '${branch}'`)
    expect((await browser.call('create_verified_session', outside)).error).toBeNull()
    const state = () =>
      database.run(
        service,
        'select outside_location from auth.sessions where user_id = $1 and verified_until > now()',
        [id],
      )
    expect(await state()).toContainEqual({ outside_location: true })

    expect(await at(51.7595)).toMatchObject({ can_login: true })
    const inside = () => browser.call('create_verified_session', { ...session, p_gps_status: 'in_location' })
    // The position is told by the page and can be made up. As long as the profile requires a
    // device code, it is not enough, and the session stays marked as outside.
    expect((await inside()).error?.code).toBe('42501')
    expect(await state()).toContainEqual({ outside_location: true })
    await database.exec(`update profiles set require_device_code_for_login = false where id = '${id}'`)
    expect((await inside()).error).toBeNull()
    expect(await state()).not.toContainEqual({ outside_location: true })
    // Put back, as the account is shared with the next test.
    await database.exec(`update profiles set require_device_code_for_login = true where id = '${id}'`)
  })

  it('holds in another browser of the device only as long as where it was passed', async () => {
    const [first, second] = [openBrowser(), openBrowser()]
    await enter(first, email)
    await enter(second, email)
    const token = 'f1e2d3c4b5a6'
    // Numbers the two newest sessions by age: place 1 is the first browser, place 2 the second.
    // The hours are place × 12 − 10, so the first holds a device code for the token for 2 hours,
    // and the second a mere outside position, without a token, for 14.
    await database.exec(`insert into verified_sessions (user_id, browser, device_token, verification_type, gps_status, expires_at)
      select '${id}', browser, case place when 1 then '${token}' end, case place when 1 then 'device_code' else 'gps' end,
        case place when 1 then 'not_required' else 'outside_location' end, now() + make_interval(hours => place::int * 12 - 10)
      from (select browser, row_number() over (order by created_at) as place from (
        select browser, created_at from auth.sessions where user_id = '${id}' order by created_at desc limit 2) newest) both_of`)
    const device = { p_device_token: token, p_device_name: 'Kasa', p_user_agent: 'x', p_screen_info: '1x1' }
    const build = { p_app_version: '1', p_build_number: '1', p_platform: 'android' }
    // The second browser now tells the same token and takes over what the first has passed. Its
    // end must come along too: 2 hours are within the 3 checked below, while 14 or a fresh full
    // term would not be.
    expect((await second.call('upsert_device_session', { ...device, ...build })).error).toBeNull()
    const [session] = await database.run(
      service,
      `select verified_until < now() + interval '3 hours' as is_short from auth.sessions
       where user_id = $1 order by created_at desc limit 1`,
      [id],
    )
    expect(session).toEqual({ is_short: true })
  })
})

describe('a session', () => {
  it('is renewed by five tabs at once, and ended when an old token turns up later', async () => {
    const email = 'tabs@example.com'
    const id = await register(email)
    const browser = openBrowser()
    const first = await signIn(browser, email)
    // Five clients over one storage, so all of them send the same refresh token at the same
    // moment. One of them changes it, and the other four must not be thrown out for coming just
    // after.
    const tabs = [browser, ...Array.from({ length: 4 }, browser.openTab)]
    const renewed = await Promise.all(tabs.map(({ auth }) => auth.refreshSession()))
    expect(renewed.map(({ error }) => error)).toEqual([null, null, null, null, null])
    for (const { auth } of tabs) expect((await auth.refreshSession()).error).toBeNull()

    const thief = openBrowser('10.0.0.9')
    // Puts the last renewal beyond the short time in which an outdated token is put down to tabs
    // crossing each other. The first token has been followed by several others by now.
    await database.exec(`update auth.sessions set renewed_at = now() - interval '3 minutes' where user_id = '${id}'`)
    expect((await thief.auth.setSession(first)).error).toMatchObject({ status: 401 })
    // The owner is signed out too, because the server cannot tell which of the two holds the
    // tokens rightly.
    expect((await browser.auth.refreshSession()).error).toMatchObject({ status: 401 })
    // the access token is good for hours yet: it is refused all the same
    expect((await browser.from('branches').select(['id'])).error).toMatchObject({ status: 401, code: 'PGRST301' })
    expect((await browser.invoke('two-factor-auth', { body: { action: 'send_code' } })).error?.message).toBe(
      'Unauthorized',
    )
  })

  it('outlives an answer that was lost for longer than a moment', async () => {
    const email = 'patchy@example.com'
    const id = await register(email)
    const browser = openBrowser()
    const { refresh_token } = await signIn(browser, email)
    const later = () =>
      database.exec(`update auth.sessions set renewed_at = now() - interval '9 minutes' where user_id = '${id}'`)
    const body = JSON.stringify({ grant: 'refresh', refresh_token })
    // Sent past the client, so the new tokens are lost and the browser still holds the old ones,
    // as after a broken connection.
    expect((await server.request('/auth/v1/token', { method: 'POST', body })).status).toBe(200)
    await later()
    // the access token of before is still in use
    expect((await browser.auth.getUser()).error).toBeNull()
    // Nine minutes are longer than the three that ended the session in the test before. The
    // difference is that nobody has used the token that followed this one.
    expect((await browser.auth.refreshSession()).error).toBeNull()
    expect((await browser.auth.getUser()).error).toBeNull()
    await later()
    // The same old token that was just accepted is now refused: the browser has meanwhile got an
    // answer and used the tokens in it.
    expect((await server.request('/auth/v1/token', { method: 'POST', body })).status).toBe(401)
  })

  it('ends with the sign-out, and with the account', async () => {
    const email = 'leaving@example.com'
    const id = await register(email)
    const [browser, other] = [openBrowser(), openBrowser()]
    const session = await signIn(browser, email)
    expect((await browser.auth.getUser()).data?.email).toBe(email)
    expect(await browser.auth.signOut()).toEqual({ data: null, error: null })
    expect((await browser.auth.getSession()).data).toBeNull()
    // The tokens were copied before the sign-out. That they fail elsewhere shows that the session
    // ended on the server, not just in the storage of the browser.
    expect((await other.auth.setSession(session)).error).toMatchObject({ status: 401 })

    await signIn(other, email)
    // A ban stops the renewal of an open session as well as a new sign-in. The reason is told to
    // somebody who gives the right password.
    await database.exec(`update auth.users set banned_until = 'infinity' where id = '${id}'`)
    expect((await other.auth.refreshSession()).error).toMatchObject({ status: 401 })
    expect((await browser.auth.signIn({ email, password })).error).toMatchObject({ code: 'user_banned' })
  })

  it('cannot be guessed open', async () => {
    const email = 'guessed@example.com'
    await register(email)
    let host = 0
    // his network has more addresses than he could ever use up
    const guess = () => openBrowser(`2001:db8:5:3::${++host}`).auth.signIn({ email, password: 'guess' })
    for (let tries = 0; tries < 10; tries++) expect((await guess()).error?.code).toBe('invalid_credentials')
    // The refused guesses must not count against the account. Ten that were let through and sixty
    // that were not would otherwise reach the 60 at which, as the next test shows, an unknown
    // browser is shut out, and the owner could not sign in below.
    for (let tries = 0; tries < 60; tries++)
      expect((await guess()).error).toMatchObject({ status: 429, code: 'over_request_rate_limit' })
    await signIn(openBrowser(), email)
    // the server's clock was an hour ahead and has been set back
    await database.exec(`update auth.tries set since = since + interval '1 hour'`)
    expect((await guess()).error?.code).toBe('invalid_credentials')
  })

  it('is open to its owner while strangers guess everywhere, in the browser that knows him', async () => {
    const email = 'besieged@example.com'
    await register(email)
    const own = openBrowser()
    await signIn(own, email)
    // Signing out ends the session, but the browser is still known as one in which the owner has
    // signed in.
    await own.auth.signOut()
    // Fills the count for the whole account, as if strangers had used it up. An unknown browser is
    // then refused even with the right password.
    await database.exec(`insert into auth.tries values ('sign-in of ${email}', 60, now())`)
    expect((await openBrowser().auth.signIn({ email, password })).error?.status).toBe(429)
    // The known browser has ten tries of its own apart from that count. Once they are gone, it too
    // is refused with the right password.
    for (let tries = 0; tries < 10; tries++)
      expect((await own.auth.signIn({ email, password: 'guess' })).error?.code).toBe('invalid_credentials')
    expect((await own.auth.signIn({ email, password })).error?.status).toBe(429)
    // The pattern matches the count of the browser alone, as its key goes on with " in ". The full
    // count of the account stays, so the sign-in below still depends on the browser being known.
    await database.exec(`delete from auth.tries where key like 'sign-in of ${email} in %'`)
    await signIn(own, email)
  })
})

describe('an address', () => {
  it('that is none is refused at once, however long, and counts as a try', async () => {
    // About 64,000 characters that look like an address up to the second @ at the very end. A
    // pattern that tries many ways of splitting the dots would take very long to give up on it.
    const email = `a@${'.a'.repeat(32_000)}@`
    const headers = { 'x-forwarded-for': '10.0.0.7', 'content-type': 'application/json' }
    const ask = (path: string) =>
      server.request(`/auth/v1/${path}`, { method: 'POST', headers, body: JSON.stringify({ email, password }) })
    const began = performance.now()
    const statuses: number[] = []
    for (let tries = 0; tries < 31; tries++) statuses.push((await ask('recover')).status)
    // Invalid addresses use up tries as well: thirty are answered with 400 and the next with 429.
    // Signing up has a count of its own, so it still answers 400 below.
    expect(statuses).toEqual([...Array<number>(30).fill(400), 429])
    expect((await ask('signup')).status).toBe(400)
    // each of them used to take a second
    expect(performance.now() - began).toBeLessThan(5000)
  })

  it('is the new one once its owner has opened the link, unless somebody else has it', async () => {
    const [email, next, taken] = ['old-name@example.com', 'new-name@example.com', 'neighbour@example.com']
    await register(email)
    await register(taken)
    const browser = openBrowser()
    const change = (newEmail: string) =>
      browser.invoke('change-email', { body: { action: 'change_own_email', newEmail } })
    await signIn(browser, email)
    // The password alone is not enough to move the account to another address; the e-mailed code
    // has to be passed first.
    expect((await change(next)).error).toMatchObject({ status: 403 })
    expect(await typeCode(browser, await askForCode(browser, email))).toEqual({ verified: true })

    expect((await change(email.toUpperCase())).data?.error).toMatch('taki sam')
    // Both answers are alike, so the one who asks does not learn that the neighbour's address is
    // in use. What differs is the link: the one sent there gives 410.
    const answers = [await change(taken), await change(next)]
    expect(answers[0]).toEqual(answers[1])
    expect((await follow(await mailTo(taken, 2))).status).toBe(410)
    expect((await browser.auth.getUser()).data?.email).toBe(email)
    // This link answers with a page instead of the 303 by which a sign-up link leads back with
    // tokens. From now on the old address is unknown to the sign-in.
    expect((await follow(await mailTo(next, 1))).status).toBe(200)
    expect((await openBrowser().auth.signIn({ email, password })).error?.code).toBe('invalid_credentials')
    await signIn(openBrowser(), next)
  })
})

describe('a password', () => {
  it('of a shared till is changed by nobody who stands there', async () => {
    const { id } = await signUp('till@example.com')
    // An ordinary account is turned into a till by giving it an address with the suffix for
    // terminals. It has to be marked as confirmed too, because its link was not opened and the
    // sign-in would be refused.
    const till = `kasa${terminalSuffix(backend)}`
    await database.exec(`update auth.users set email = '${till}', email_confirmed_at = now() where id = '${id}'`)
    const browser = openBrowser()
    await signIn(browser, till)
    const body = { action: 'change_password', newPassword: 'Żurek-Na-Zakwasie-8' } as const
    expect((await browser.invoke('manage-password', { body })).error).toMatchObject({ status: 403 })
    await signIn(openBrowser(), till)
  })

  it('is set anew by a link, which signs out everybody else', async () => {
    const email = 'forgetful@example.com'
    const id = await register(email)
    const [thief, browser] = [openBrowser(), openBrowser()]
    // The thief has passed both steps, so his session is fully open and must be closed by the
    // change of the password.
    await enter(thief, email)
    const newPassword = 'Żurek-Na-Zakwasie-8'
    const change = (by: Browser, chosen: string) =>
      by.invoke('manage-password', { body: { action: 'change_password', newPassword: chosen } })
    await signIn(browser, email)
    // Signed in by password without the code: that is too little to choose a new one.
    expect((await change(browser, newPassword)).error).toMatchObject({ status: 403 })

    // signs that no answer's head can hold must not use the link up
    await browser.auth.sendPasswordReset({ email, redirectTo: `${url}/reset-password?od=ł\n` })
    // The third letter: the first confirmed the address, and the second brought the code to the
    // thief's sign-in. In the target the line break is gone and ł is written as %C5%82, so it fits
    // into a header.
    const { told, target } = await follow(await mailTo(email, 3))
    expect(target).toBe(`${url}/reset-password?od=%C5%82`)
    const heard: string[] = []
    browser.auth.onChange((event) => heard.push(event))
    await browser.auth.setSession(told as never)
    // Exactly one event is expected: a page that also heard of an ordinary sign-in could lead the
    // user away from the form for the new password.
    expect(heard).toEqual(['PASSWORD_RECOVERY'])
    // A session from the link needs no code, but the rules for passwords still hold. The current
    // one counts among those used lately, and both refusals come as data, leaving the session
    // usable for another attempt.
    expect((await change(browser, password)).data).toMatchObject({ error: expect.stringContaining('ostatnich 6') })
    expect((await change(browser, 'short')).data).toMatchObject({ success: false })
    // the thief has had codes sent until no more were
    await database.exec(`insert into auth.tries values ('codes for ${id}', 20, now())
      on conflict (key) do update set count = excluded.count`)
    // Changing the password also clears the used-up count of codes. Otherwise askForCode below
    // would be refused, and the thief could keep the owner out.
    expect((await change(browser, newPassword)).data).toEqual({ success: true })
    expect((await thief.from('branches').select(['id'])).error).toMatchObject({ status: 401 })
    expect((await browser.auth.signIn({ email, password })).error?.code).toBe('invalid_credentials')
    expect((await browser.auth.signIn({ email, password: newPassword })).error).toBeNull()
    await askForCode(browser, email)

    const expiry = async () =>
      (await browser.invoke('manage-password', { body: { action: 'check_password_expiry' } })).data
    expect(await expiry()).toEqual({ password_change_required: false, days_until_expiry: 30 })
    // Thirty days is the whole term, so the change is due on that very day, with none left.
    await database.exec(`update auth.users set password_changed_at = now() - interval '30 days' where id = '${id}'`)
    expect(await expiry()).toEqual({ password_change_required: true, days_until_expiry: 0 })
  })
})

describe('another sign-in service', () => {
  it('brings new people, who get an organisation, and opens no account with a password', async () => {
    await register('owner@example.com')
    const browser = openBrowser()
    // Walks the redirects as a browser would: to the start, which sets a cookie, to the form of
    // the service, back with its answer, and on to the page where the user lands.
    const enterBy = async (email: string) => {
      const { data } = await browser.auth.providerAddress({
        provider: 'google',
        redirectTo: `${url}/dashboard`,
        metadata: { referral_code: 'pabc', plan: 'haccp' },
      })
      const visit = (address: string, init?: RequestInit) => server.request(address.slice(url.length), init)
      const start = await visit(data!.url)
      // Keeps the name and value before the first semicolon; the attributes behind it are not sent
      // back by a browser.
      const cookie = start.headers.get('set-cookie')!.split(';')[0]!
      const body = new URLSearchParams({ email, name: 'Jan Kowalski' })
      const form = await visit(start.headers.get('location')!, { method: 'POST', body })
      const back = form.headers.get('location')!
      // Coming back without the cookie fails, so nobody can be made to finish a sign-in that was
      // begun in another browser. The failed attempt must not use the answer up, as the same
      // address is opened again with the cookie.
      expect((await visit(back)).headers.get('location')).toBe(`${url}/auth?failed=`)
      return (await visit(back, { headers: { cookie } })).headers.get('location')!
    }
    // The address has an account with a password, so it is not opened on the word of the other
    // service.
    expect(await enterBy('owner@example.com')).toBe(`${url}/auth?failed=google`)
    const [target, hash] = (await enterBy('jan@example.com')).split('#')
    expect(target).toBe(`${url}/dashboard`)
    const { data } = await browser.auth.setSession(Object.fromEntries(new URLSearchParams(hash)) as never)
    expect(data?.user).toMatchObject({ app_metadata: { provider: 'google' }, email: 'jan@example.com' })

    const p_user_id = data!.user.id
    // Two tabs may ask at once. Both must get the id of the same organisation, which bears the
    // user's name because no company was told.
    const made = await Promise.all(
      [1, 2].map(() => browser.call('recreate_organization_for_orphaned_user', { p_user_id })),
    )
    expect(made[0]).toEqual(made[1])
    expect((await browser.from('organizations').select(['id', 'name'])).data).toEqual([
      { id: made[0]!.data, name: 'Jan Kowalski' },
    ])
    // what brought him went along to the other service and back
    const read = (sql: string) => database.run(service, sql, ['jan@example.com'])
    expect(
      await read(`select customer_name from partner_referrals where customer_email = $1 and status = 'registered'`),
    ).toEqual([{ customer_name: 'Jan Kowalski' }])
    const news = {
      company: 'Jan Kowalski',
      name: 'Jan Kowalski',
      email: 'jan@example.com',
      plan: 'haccp',
      referral_code: 'pabc',
    }
    // One row in spite of the two calls: the operator hears of the organisation once, with the
    // plan and the code chosen before leaving for the other service.
    expect(await read(`select told from operator_messages where told ->> 'email' = $1`)).toEqual([{ told: news }])
  })
})

it('never logs codes, tokens or passwords', () => {
  // Has to run last, as it judges what all tests before have logged. The line about SMTP_URL
  // proves that messages were gathered at all; with an empty log the check below would pass
  // without meaning. "eyJ" is how JSON Web Tokens begin, and "Zupa" begins the password used here.
  const said = logged.join('\n')
  expect(said).toContain('SMTP_URL')
  expect(said).not.toMatch(/\b\d{6}\b(?!Z)|eyJ|key=|Zupa/)
})
