import { fork } from 'node:child_process'
import { once } from 'node:events'
import { chmodSync, existsSync, statSync } from 'node:fs'
import { createServer, type RequestListener, type Server } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import { getRequestListener } from '@hono/node-server'
import { createApplication } from './application'
import { keepPartnerAdmins } from './auth/partners'
import type { Backend, Log } from './backend'
import type { Database } from './database/database'
import { embeddedFolder, openDatabase } from './database/open'
import { jobsByName, startJobs } from './jobs/jobs'
import { attachRealtime } from './realtime/realtime'
import { fillSample, sampleAccounts } from './sample/sample'
import { readSettings } from './settings'

const log: Log = (level, text, details) => {
  // a name with a line break begins no line of its own
  const line = `${new Date().toISOString()} ${level === 'info' ? '' : `${level} `}${text.replace(/[\r\n]+/g, ' ')}`
  console[level === 'info' ? 'log' : 'error'](details ? `${line} ${JSON.stringify(details)}` : line)
}

/** What hinders a start is said in one line; a stack helps nobody who has mistyped a setting. */
function giveUp(error: unknown): never {
  const { code, message } = error as NodeJS.ErrnoException
  const known: Record<string, string> = {
    EADDRINUSE: 'The port is in use by another program; choose another one with PORT.',
    EACCES: 'The system does not allow this port; choose one above 1024 with PORT.',
  }
  console.error(`Kelmora does not start. ${known[code ?? ''] ?? message}`)
  process.exit(1)
}

/**
 * Making and filling the embedded database takes twice the memory of serving it. A process of its own gives that back by
 * ending, and ends with this one: what it has not finished is begun anew at the next start.
 */
async function prepareApart() {
  const [code] = await once(fork(process.argv[1]!, ['prepare']), 'exit')
  // it has said why
  if (code !== 0) process.exit(1)
}

async function prepare() {
  process.once('disconnect', () => process.exit(1))
  const settings = readSettings()
  const database = await openDatabase(settings, log)
  await fillSample({ database, settings, log })
  await database.close()
  process.exit()
}

/** Whoever has asked gets an answer, and asks again on another connection. */
async function endConnections(server: Server) {
  server.prependListener('request', (_, response) => response.setHeader('connection', 'close'))
  const closed = new Promise((resolve) => server.close(resolve))
  await Promise.race([closed, wait(3000)])
}

/** Names, wages and letters lie below it; nobody else on the machine has to read them. */
function closeToOthers(folder: string): void {
  try {
    // one that is everybody's, such as /tmp, stays so
    if (!(statSync(folder).mode & 0o1000)) chmodSync(folder, 0o700)
  } catch {
    // it belongs to somebody else, who decides; what this server adds is closed all the same
  }
}

async function start() {
  const settings = readSettings()
  // one that is declared wrongly stops the start before it changes any data
  const declared = jobsByName()
  closeToOthers(settings.dataFolder)
  // who asks while the server starts is answered as soon as it is ready
  let answer!: (listener: RequestListener) => void
  const ready = new Promise<RequestListener>((resolve) => (answer = resolve))
  const server = createServer((request, response) => void ready.then((listener) => listener(request, response)))
  // a till between two guests keeps its connection; opening one takes several ways through a bad network
  server.keepAliveTimeout = 75_000

  let database: Database | undefined
  const work: { stop: () => Promise<void> }[] = []
  const stop = async () => {
    // what a killed database had committed, it finds again: no statement without end may hold this up
    setTimeout(() => process.exit(), 8000)
    await Promise.allSettled([endConnections(server), ...work.map((each) => each.stop())])
    await database?.close()
    process.exit()
  }
  let stopping: Promise<void> | undefined
  // a terminal tells npm start as well, which passes it on: the second time changes nothing
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => void (stopping ??= stop()))

  // the port first: a second start then says so at once, before it touches any data
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject)
    server.listen(settings.port, settings.host, resolve)
  })
  if (!settings.databaseUrl && !existsSync(embeddedFolder(settings))) await prepareApart()
  database = await openDatabase(settings, log)
  const backend: Backend = { database, settings, log }
  await fillSample(backend)
  await keepPartnerAdmins(backend)
  const jobs = await startJobs(backend, { jobs: declared })
  work.push(await attachRealtime(server, backend), jobs)
  answer(getRequestListener(createApplication(backend, jobs).fetch))
  // whatever one request brings about, everybody else goes on working
  process.on('uncaughtException', (error) => log('error', `nobody caught: ${error.message}`, { stack: error.stack }))

  console.log(`\nKelmora is ready: ${settings.publicUrl}`)
  if (!settings.get('PUBLIC_URL'))
    console.log('PUBLIC_URL is not set: the links in e-mails lead there, which opens on this machine alone.')
  console.log(sampleAccounts(backend))
}

// what the server writes is for its own user alone
process.umask(0o077)
const work = process.argv[2] === 'prepare' ? prepare : start
work().catch(giveUp)
