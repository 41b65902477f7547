import { cpSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { type Browser, type BrowserContext, type BrowserContextOptions, chromium } from 'playwright-core'
import { inject } from 'vitest'
import { findBrowser } from '../platform/browser.mjs'
import { letterTo } from './letters'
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
    mailTo: (address, since) => letterTo(folder, address, since),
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
