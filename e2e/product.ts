import { cpSync, mkdtempSync, readFileSync, readdirSync, rmSync, statSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { type Browser, type BrowserContext, type BrowserContextOptions, chromium } from 'playwright-core'
import { inject } from 'vitest'
import { findBrowser } from '../platform/browser.mjs'
import { type RunningServer, runServer } from './server'

export interface Product {
  server: RunningServer
  browser: Browser
  /** the password of the sample restaurant's accounts */
  password: string
  /** A browser of its own: nothing kept from another one. */
  visitor: (options?: BrowserContextOptions) => Promise<BrowserContext>
  /** The newest e-mail to the address that was written after the given moment. */
  mailTo: (address: string, since: number) => Promise<string>
  /** Starts the server anew on the same port and data, after a stop or a kill; other settings make a new release. */
  restart: (settings?: Record<string, string>) => Promise<void>
  close: () => Promise<void>
}

/** The built product with a copy of the sample restaurant, or with nothing in it. */
export async function startProduct({ empty = false, settings = {} as Record<string, string> } = {}): Promise<Product> {
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-road-'))
  if (!empty) cpSync(inject('sampleFolder'), folder, { recursive: true })
  const environment = { DATA_FOLDER: folder, ...(empty ? { SAMPLE: 'off' } : {}), ...settings }
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--disable-quic'],
  })
  const accounts = empty ? '' : readFileSync(join(folder, 'sample-accounts.txt'), 'utf8')
  const product: Product = {
    server: await runServer(environment),
    browser,
    password: accounts.match(/password for all: (\S+)/)?.[1] ?? '',
    visitor: (options) => browser.newContext({ baseURL: product.server.url, locale: 'pl-PL', ...options }),
    async mailTo(address, since) {
      const mail = join(folder, 'mail')
      for (let tries = 0; tries < 100; tries++) {
        const letters = readdirSync(folder).includes('mail') ? readdirSync(mail).map((name) => join(mail, name)) : []
        const found = letters
          .filter((file) => statSync(file).mtimeMs >= since)
          .sort((a, b) => statSync(b).mtimeMs - statSync(a).mtimeMs)
          .map((file) => readFileSync(file, 'utf8'))
          .find((text) => text.includes(address))
        if (found) return found
        await new Promise((resolve) => setTimeout(resolve, 100))
      }
      throw new Error(`No e-mail reached ${address}`)
    },
    async restart(changed) {
      const port = new URL(product.server.url).port
      await product.server.stop()
      product.server = await runServer({ ...environment, ...changed, PORT: port })
    },
    async close() {
      await browser.close()
      await product.server.stop()
      rmSync(folder, { recursive: true, force: true })
    },
  }
  return product
}
