import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import {
  appPlugin,
  CertificationLogs,
  lanPlugin,
  LanTerminal,
  newMemory,
  PaymentApp,
  PaymentDevice,
} from '../terminals'
import { connectByTcp } from '../terminals/line'
import type { Chromium } from './Chromium'
import type { Tell } from './lendPlugins'
import { isInOwnNetwork } from './tcpSocket'
import { openTerminalWindow } from './terminalWindow'

const PORT = 3000
const HIGHER = 10_000

/** A file that outlasts the till's window; what cannot be written is forgotten with it. */
function kept<Content extends object>(file: string, fresh: Content) {
  const content = fresh
  try {
    Object.assign(content, JSON.parse(readFileSync(file, 'utf8')))
  } catch {
    // it is new
  }
  const write = () => {
    try {
      writeFileSync(file, JSON.stringify(content))
    } catch (error) {
      console.error(`${file} cannot be written: ${(error as Error).message}`)
    }
  }
  return { content, write }
}

/** On its usual port, or 10000 above it where that is taken; null where both are. */
async function listen(terminal: LanTerminal): Promise<number | null> {
  for (const port of [PORT, PORT + HIGHER])
    try {
      return await terminal.listen(port)
    } catch {
      // the next one may be free
    }
  return null
}

/**
 * The plugins for card terminals of this place, and two to practise with: one in the network, which is 127.0.0.1:3000 for this
 * till on whatever port it found, and a payment app beside the till.
 */
export async function openTerminals(browser: Chromium, folder: string) {
  const devices = ['Terminal', 'Aplikacja płatnicza'].map((name, index) => {
    const { content, write } = kept(join(folder, `terminal-${index}.json`), newMemory())
    const device = new PaymentDevice(name, content)
    device.onChange = write
    openTerminalWindow(browser, device)
    return device
  }) as [PaymentDevice, PaymentDevice]
  const terminal = new LanTerminal(devices[0])
  // the till prints for it
  terminal.features.hasPrinter = false
  const port = await listen(terminal)
  const attempts = kept(join(folder, 'terminal-attempts.json'), { open: [] as string[] })
  const { closeAll, addListener, ...EServiceTerminal } = lanPlugin({
    connect(ip, at, timeoutMs) {
      if (!isInOwnNetwork(ip)) return Promise.reject(new Error(`unreachable: ${ip} is not in the local network`))
      return connectByTcp(ip, ip === '127.0.0.1' && at === PORT && port !== null ? port : at, timeoutMs)
    },
    open: {
      read: () => attempts.content.open,
      write(open) {
        attempts.content.open = open
        attempts.write()
      },
    },
    logs: new CertificationLogs(join(folder, 'certification'), (file) => {
      // the browser offers it as a download
      void browser.send('Target.createTarget', { url: `file://${file}` }).catch(() => undefined)
    }),
  })
  const GPTomApp2App = { ...appPlugin([new PaymentApp(devices[1], 'eservice', 'dev')]) }
  return {
    plugins: { EServiceTerminal, GPTomApp2App },
    port,
    closeAll,
    /** Passes on what a terminal says while somebody pays. */
    async hear(tell: Tell): Promise<void> {
      for (const event of ['terminalStatus', 'question', 'questionClosed', 'printout'] as const)
        await addListener(event, (payload) => tell('EServiceTerminal', event, payload))
    },
  }
}
