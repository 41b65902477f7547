import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Browser, BrowserContextOptions, Page } from 'playwright-core'
import { askBackend } from '../../e2e/backend'
import { letterTo } from '../../e2e/letters'
import { runServer } from '../../e2e/server'
import { signInByCode } from '../../e2e/signInByCode'
import { answerQuestions, signInToTill } from '../../e2e/till'

/** A Friday evening, late enough in the month for its figures to say something. */
const MOMENT = '2027-01-22T18:40:20+01:00'
/** When the pictures are taken: the sample has been made by then. */
const LOOK = '2027-01-22T18:40:50+01:00'

export interface Restaurant {
  /** A page of its own for somebody, who has already signed in. */
  open: (who: 'owner' | 'till' | 'guest', options: BrowserContextOptions) => Promise<Page>
  /** the sample's own id in an address */
  addressOf: (address: string) => string
  close: () => Promise<void>
}

/** What an owner has done by the evening: seen to the cold room that is too warm, and sent the invoices. */
async function putInOrder(office: Page): Promise<void> {
  await askBackend(office, 'haccp_temperature_readings', {
    action: 'update',
    values: { alert_acknowledged: true, corrective_action: 'Towar przeniesiony do mroźni, serwis będzie o 20:00.' },
    where: [
      ['is_alert', 'eq', true],
      ['alert_acknowledged', 'eq', false],
    ],
  })
  await askBackend(office, 'haccp_alerts', {
    action: 'update',
    values: { is_resolved: true, is_read: true },
    where: [
      ['severity', 'eq', 'warning'],
      ['is_resolved', 'eq', false],
    ],
  })
  for (const number of ['FV/2027/01/001', 'FV/2027/01/003', 'FV/2027/01/004', 'FV/2027/01/006']) {
    await office.goto('/dashboard/invoices')
    await office.getByText(number).click({ force: true })
    await office.getByRole('button', { name: 'Wyślij do KSeF' }).click()
    await office.getByText(/^W KSeF od/).waitFor()
  }
}

/** A server with a fresh sample restaurant, in which it is always the same evening. */
export async function openRestaurant(browser: Browser): Promise<Restaurant> {
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-pictures-'))
  const clock = new URL('./platform/pictures/sameEvening.mjs', `file://${process.cwd()}/`).href
  const server = await runServer({
    DATA_FOLDER: folder,
    DATABASE_URL: '',
    // nobody else may come in: what is random there is always the same
    HOST: '127.0.0.1',
    MOMENT,
    NODE_OPTIONS: `--import ${clock}`,
  })
  const close = async () => {
    await server.stop()
    rmSync(folder, { recursive: true, force: true })
  }
  try {
    return { ...(await enter(browser, server.url, folder)), close }
  } catch (error) {
    await close()
    throw error
  }
}

async function enter(browser: Browser, baseURL: string, folder: string): Promise<Omit<Restaurant, 'close'>> {
  const password = readFileSync(join(folder, 'sample-accounts.txt'), 'utf8').match(/password for all: (\S+)/)![1]!
  const visitor = async (options?: BrowserContextOptions) => {
    const context = await browser.newContext({
      baseURL,
      locale: 'pl-PL',
      timezoneId: 'Europe/Warsaw',
      reducedMotion: 'reduce',
      ...options,
    })
    await context.clock.setFixedTime(LOOK)
    // the question has been answered on an earlier day
    await context.addInitScript(() => localStorage.setItem('kelmora_cookie_consent', 'true'))
    // telephones have one
    await context.addInitScript(() => {
      window.NDEFReader = class extends EventTarget {
        scan = () => Promise.resolve()
      }
    })
    return context
  }

  const office = await signInByCode(
    { visitor, password, mailTo: (address, since) => letterTo(folder, address, since) },
    'magda@piec.example',
  )
  const [branch] = await askBackend<{ id: string }[]>(office, 'branches', {
    action: 'read',
    select: ['id'],
    where: [['name', 'eq', 'Piec na Lipowej']],
  })
  await putInOrder(office)
  const till = await (await visitor()).newPage()
  await answerQuestions(till)
  await signInToTill(till, password)
  await till.locator('.k-tile').first().waitFor()
  const signedIn = {
    owner: await office.context().storageState(),
    till: await till.context().storageState({ indexedDB: true }),
    guest: undefined,
  }
  await office.context().close()
  await till.context().close()

  return {
    async open(who, options) {
      const context = await visitor({ ...options, storageState: signedIn[who] })
      if (who !== 'guest')
        await context.addInitScript((id) => sessionStorage.setItem('global_selected_branch', id), branch!.id)
      const page = await context.newPage()
      if (who === 'till') await answerQuestions(page)
      return page
    },
    addressOf: (address) => address.replaceAll('{branch}', branch!.id),
  }
}
