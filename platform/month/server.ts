import { cpSync, rmSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import { createApplication } from '#backend/application'
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { openEmbedded } from '#backend/database/embedded'
import { startJobs } from '#backend/jobs/jobs'
import { readSettings } from '#backend/settings'
import { playGoogle } from './google'
import { asksImpatiently } from './impatience'
import type { Ksef } from './ksef'
import { lettersIn } from './letters'
import { playPlatforms } from './platforms'

/** The product's server on an empty database in a folder of its own, its recurring work included. */
export async function startServer(folder: string, ksef: Ksef, throws: (sides: number) => number) {
  const server = createServer()
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const { port } = server.address() as AddressInfo
  const url = `http://127.0.0.1:${port}`
  const faults: string[] = []
  const settings = readSettings({
    DATA_FOLDER: join(folder, 'files'),
    PORT: String(port),
    PUBLIC_URL: url,
    SAMPLE: 'off',
    KSEF_URL: ksef.url,
  })
  const google = playGoogle(() => running.backend, url)
  const platforms = playPlatforms(() => running.backend, url)
  const opens = async () => {
    const life = { isOver: false }
    const log: Backend['log'] = (level, text, details) => {
      // who is still being answered when it stops gets nothing
      if (level === 'error' && !life.isOver) faults.push(`${text} ${JSON.stringify(details ?? {})}`)
    }
    const database = await openEmbedded({ folder, statementSeconds: 30, syncs: false, shared: true }, log)
    const backend: Backend = { database, settings, log }
    google.meets(backend)
    platforms.meets(backend)
    // it does what is due when the month says so, and never while the clock moves
    const jobs = await startJobs(backend, { lookEverySeconds: 24 * 3600 })
    return { life, backend, database, jobs, answers: getRequestListener(createApplication(backend, jobs).fetch) }
  }
  let running = await opens()
  server.on('request', (request, response) => running.answers(request, response))
  const stops = async () => {
    running.life.isOver = true
    server.closeAllConnections()
    await running.jobs.stop()
    await running.database.close()
  }

  return {
    url,
    /** chooses when it stops */
    throws,
    platforms,
    google,
    /** what the server has logged as its own errors */
    faults,
    /** Does all recurring work that is due by now. What fails stands among the faults, and is tried again later. */
    async worksOff(): Promise<void> {
      const { database, jobs } = running
      const due = await database.run<{ name: string }>(service, 'select name from jobs.schedule where due <= now()')
      for (const { name } of due) await jobs.now(name).catch(() => {})
    },
    asks(address: string, init?: RequestInit): Promise<Response> {
      return asksImpatiently(this, address, init)
    },
    ...lettersIn(settings.dataFolder, () => url),
    /** Stops in the middle of whatever it is asked, and comes back with what its database holds. */
    async restarts(): Promise<void> {
      await stops()
      running = await opens()
    },
    /** Its data are deleted, or stay in a folder on which the product can be started. */
    async stop(kept?: string): Promise<void> {
      server.close()
      await stops()
      if (kept) {
        const { dataFolder } = settings
        cpSync(dataFolder, kept, { recursive: true })
        cpSync(folder, join(kept, 'database'), { recursive: true, filter: (path) => path !== dataFolder })
      }
      rmSync(folder, { recursive: true, force: true })
    },
  }
}

export type Server = Awaited<ReturnType<typeof startServer>>
