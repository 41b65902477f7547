/*
 * Tests what a till page in Chromium can reach of the native plugins, with a printer and a small
 * web server running in the test's own process. beforeAll attaches to a blank tab and lends the
 * plugins to the localhost address before anything is loaded there. The tests share that tab, so
 * each begins with visit, which loads a fresh page, and then looks into it through evaluate.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { findBrowser } from '../platform/browser.mjs'
import { posnet, Printer } from '../platform/native/printers'
import { Chromium, type Page } from '../platform/native/till/Chromium'
import { lendPlugins, type Tell } from '../platform/native/till/lendPlugins'
import { openTcpSockets } from '../platform/native/till/tcpSocket'

const folder = mkdtempSync(join(tmpdir(), 'kelmora-till-'))
const printer = new Printer(posnet)
/** A page with a frame of its own address and one of another; both tell it what they can reach. */
const server = createServer((request, response) => {
  const [host, port] = request.headers.host!.split(':')
  const other = `http://${host === 'localhost' ? '127.0.0.1' : 'localhost'}:${port}/frame`
  response.setHeader('content-type', 'text/html')
  response.end(
    request.url === '/frame'
      ? '<script>parent.postMessage([typeof kelmoraShell, typeof kelmoraTillCall].join(), "*")</script>'
      : `<script>told = []; onmessage = ({ data }) => told.push(data)</script>
         <iframe src="${other}"></iframe><iframe src="/frame"></iframe>`,
  )
})
let browser: Chromium
let page: Page
let port: number
let tell: Tell

beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, resolve))
  port = (server.address() as AddressInfo).port
  const options = ['--headless=new', '--no-sandbox', `--user-data-dir=${folder}`, '--disable-site-isolation-trials']
  browser = new Chromium(findBrowser(), options)
  const { targetId } = await browser.send<{ targetId: string }>('Target.createTarget', { url: 'about:blank' })
  page = await browser.attach(targetId)
  // closeAll is handed over separately, so it is not among the methods that the page gets.
  const { closeAll, ...TcpSocket } = openTcpSockets()
  tell = await lendPlugins(page, `http://localhost:${port}`, { plugins: { TcpSocket } }, closeAll)
})
afterAll(async () => {
  // The listener stands before the request, so the event cannot be missed; the profile folder is
  // removed only after the browser has closed.
  const closed = new Promise((resolve) => browser.once('closed', resolve))
  await browser.send('Browser.close')
  await closed
  await printer.close()
  server.close()
  rmSync(folder, { recursive: true, force: true, maxRetries: 5 })
})

async function visit(host: string): Promise<void> {
  // Listening starts before the navigation, or a quick load could be over unnoticed.
  const loaded = new Promise((resolve) => page.once('Page.loadEventFired', resolve))
  await page.send('Page.navigate', { url: `http://${host}:${port}/` })
  await loaded
}

/**
 * Waits for a promise in the page and brings its value back as plain data, not as a handle to an
 * object there.
 */
async function evaluate(expression: string): Promise<unknown> {
  const { result } = await page.send<{ result: { value: unknown } }>('Runtime.evaluate', {
    expression,
    awaitPromise: true,
    returnByValue: true,
  })
  return result.value
}

const TCP = 'window.kelmoraShell.plugins.TcpSocket'

it('the till’s page speaks to printers in its own network, and to nothing else', async () => {
  await visit('localhost')
  const printerPort = await printer.listen(0)
  // The doubled backslashes pass through this template, so the page's own script turns them into
  // control characters.
  const spoken = await evaluate(`(async () => {
    const { client } = await ${TCP}.connect({ ipAddress: '127.0.0.1', port: ${printerPort} })
    await ${TCP}.send({ client, data: '\\x02scomm\\t#C42B\\x03', encoding: 'utf8' })
    return (await ${TCP}.read({ client, expectLen: 100, timeout: 5000 })).result
  })()`)
  expect(spoken).toBe('\x02scomm\t#C42B\x03')
  for (const ipAddress of ['8.8.8.8', 'localhost', '172.32.0.1', '10.0.0.1.example.com'])
    expect(
      await evaluate(`${TCP}.connect({ ipAddress: '${ipAddress}', port: 80 }).catch((error) => error.message)`),
    ).toContain('unreachable')
})

it('no frame and no other address gets the plugins or can call them', async () => {
  const reached = `[typeof kelmoraShell, typeof kelmoraTillCall].join()`
  const nothing = 'undefined,undefined'
  for (const [host, reaches] of [
    ['localhost', 'object,undefined'],
    ['127.0.0.1', nothing],
  ] as const) {
    await visit(host)
    expect(await evaluate(reached)).toBe(reaches)
    // The frames' messages may come after the load event, hence the polling; even the frame from
    // the page's own address must report nothing.
    await expect.poll(() => evaluate('told')).toEqual([nothing, nothing])
  }
})

it('the till’s page hears what a device says, until it stops listening', async () => {
  await visit('localhost')
  await evaluate(`(async () => {
    window.heard = []
    window.listening = await ${TCP}.addListener('question', ({ prompt }) => window.heard.push(prompt))
  })()`)
  const heard = () => evaluate('window.heard.join()')
  // Only the first call matches both the plugin and the event listened to; the next has another
  // event, the third another plugin.
  tell('TcpSocket', 'question', { prompt: 'Podpis?' })
  tell('TcpSocket', 'printout', { prompt: 'Papier' })
  tell('EServiceTerminal', 'question', { prompt: 'Napiwek?' })
  expect(await heard()).toBe('Podpis?')
  await evaluate('window.listening.remove()')
  tell('TcpSocket', 'question', { prompt: 'PIN?' })
  expect(await heard()).toBe('Podpis?')
})
