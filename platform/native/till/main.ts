// npm run till: the till in a window of its own, which reaches the printers of this place.
import { mkdirSync } from 'node:fs'
import { basename, join, resolve } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { browserHere, findBrowser } from '../../browser.mjs'
import { posnet } from '../printers'
import { Chromium } from './Chromium'
import { lendPlugins } from './lendPlugins'
import { openNovitusPrinter } from './novitusPrinter'
import { openPaperWindow } from './paperWindow'
import { startPracticePrinters } from './practicePrinters'
import { openTerminals } from './practiceTerminals'
import { openTcpSockets } from './tcpSocket'

/**
 * The first argument wins, then PUBLIC_URL, then this computer at PORT or 4700.
 */
const address = new URL(process.argv[2] ?? process.env.PUBLIC_URL ?? `http://localhost:${process.env.PORT ?? 4700}`)
// the public site has its first page there
if (address.pathname === '/') address.pathname = '/dashboard'
/**
 * `findWindow` knows the first window by this title, which the start page below bears.
 */
const TITLE = 'Kelmora'
const folder = resolve(process.env.DATA_FOLDER ?? 'data', 'till')
mkdirSync(folder, { recursive: true })

/** Whoever fetched this file from the server installs his browser himself. */
const isFetched = basename(process.argv[1] ?? '') === 'till.js'
const CHROME = 'https://www.google.com/chrome'
function browserOfTheHouse(): string {
  const found = browserHere()
  if (found) return found
  console.error(`Brakuje przeglądarki Chrome. Zainstaluj ją ze strony ${CHROME} i otwórz okno kasy jeszcze raz.`)
  process.exit(1)
}

const browser = new Chromium(isFetched ? browserOfTheHouse() : findBrowser(), [
  `--user-data-dir=${join(folder, 'browser')}`,
  `--app=data:text/html,<title>${TITLE}</title>`,
  '--start-maximized',
  '--no-first-run',
  '--no-default-browser-check',
  // the sandbox does not start for root
  ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
])
/**
 * Listens before anything is awaited, so a browser that ends early is noticed too.
 */
const isClosed = new Promise<void>((done) => browser.once('closed', () => done()))
// A signal only asks the browser to close; the process then ends by way of `isClosed`, as when the
// window is closed by hand.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const)
  process.on(signal, () => void browser.send('Browser.close').catch(() => undefined))

/** The first window, once it has loaded: before, it obeys no command. */
async function findWindow(): Promise<string> {
  // Has no limit of its own: if the browser ends first, the race at the end of the file stops
  // waiting for it.
  for (;;) {
    const { targetInfos } = await browser.send<{ targetInfos: { title: string; targetId: string }[] }>(
      'Target.getTargets',
    )
    const found = targetInfos.find(({ title }) => title === TITLE)
    if (found) return found.targetId
    await wait(50)
  }
}

let hasWindow = false
async function open(): Promise<void> {
  const page = await browser.attach(await findWindow())
  hasWindow = true
  // `closeAll` is split off because `lendPlugins` offers the page every key of a plugin as an
  // operation.
  const { closeAll: closeSockets, ...TcpSocket } = openTcpSockets()
  const { closeAll: leavePrinter, ...NovitusPrinter } = openNovitusPrinter()
  const printers = await startPracticePrinters(join(folder, 'printers.json'), openPaperWindow(browser))
  const list = printers.map(({ printer, port }) => `${printer.model.name} ${port}`).join(', ')
  console.log(`Printers to practise with, on 127.0.0.1: ${list}`)
  // Undefined where the posnet printer found no free port; the page then gets no practice printer.
  const practice = printers.find(({ printer }) => printer.model === posnet)
  const practicePrinter = practice && { ip: '127.0.0.1', port: practice.port }
  const terminals = await openTerminals(browser, folder)
  if (terminals.port) console.log(`A card terminal to practise with, on 127.0.0.1: ${terminals.port}`)
  const plugins = { TcpSocket, NovitusPrinter, ...terminals.plugins }
  // Whatever a page has opened ends with it: after a reload the new page starts without the
  // sockets and printer line of the old one.
  const tell = await lendPlugins(page, address.origin, { plugins, practicePrinter }, () => {
    closeSockets()
    leavePrinter()
    terminals.closeAll()
  })
  // Needs `tell`, and comes before the navigation so that no event of the first page is missed.
  await terminals.hear(tell)
  // Other windows, such as the one for paper, would keep the browser alive after the till's own is
  // gone, so the end of this target closes them all.
  await browser.send('Target.setDiscoverTargets', { discover: true })
  browser.on('Target.targetDestroyed', ({ targetId }: { targetId: string }) => {
    if (targetId === page.targetId) void browser.send('Browser.close').catch(() => undefined)
  })

  // nothing lies behind the first page
  page.once('Page.loadEventFired', () => void page.send('Page.resetNavigationHistory').catch(() => undefined))
  let isTold = false
  // A failed navigation does not throw but answers with `errorText`, for instance while the server
  // is still starting. It is tried again every two seconds, and the waiting is announced once.
  while ((await page.send<{ errorText?: string }>('Page.navigate', { url: address.href })).errorText) {
    if (!isTold) console.log(`Waiting for ${address.href} …`)
    isTold = true
    await wait(2000)
  }
}

await Promise.race([
  isClosed,
  open().catch(async (error: unknown) => {
    // The browser is closed before the error is printed; a browser that has already ended, or
    // refuses the command, does not hold this up.
    await Promise.race([isClosed, browser.send('Browser.close').catch(() => undefined)])
    console.error(error instanceof Error ? error.message : error)
  }),
])
// `open` is done as soon as the page is on its way, so the process stays here for as long as the
// window is used.
await isClosed
if (!hasWindow)
  console.error(
    isFetched
      ? `Okno kasy się nie otworzyło. Zamknij inne okna Kelmory. Jeśli to nie pomoże, zainstaluj Chrome: ${CHROME}`
      : `Chromium opened no window: it needs a screen, and ${folder} to itself.`,
  )
// Ends the process even if servers or timers are still open; the code is 1 where no window was
// ever attached.
process.exit(hasWindow ? 0 : 1)
