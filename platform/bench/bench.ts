/*
 * Measures what the server adds to the time of a database call, and prints a table for each kind
 * of database. This process forks a server and four tills, sends them orders and waits for their
 * replies. For each database, compare warms the programs up, lets the screens return, times the
 * tasks, and then reads while a statement keeps the database busy. Sales with many earlier orders
 * come last, because these enlarge the database that the other figures rest on. Children, folders
 * and the local database server are cleared away in finally blocks, so a failed measurement ends
 * them, too.
 */
import { type ChildProcess, fork, type ForkOptions } from 'node:child_process'
import { setTimeout as wait } from 'node:timers/promises'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buildProgram } from '#backend/testing/buildProgram'
import { findPostgres, startPostgres } from '#backend/testing/postgresServer'
import type { Calls } from './callers'
import { type Measured, medianOf } from './measure'
import type { Returned, Screens } from './screens'
import type { Order, Place } from './server'
import { readOne, sale, tasks } from './tasks'

/**
 * npm run bench: the same reads and writes through client and server, and straight against the database. The two take
 * turns, so that whatever else the machine does weighs on both. Then sales with so many earlier orders behind them as the
 * first argument says: npm run bench -- 1000000. With "screens" it only measures how all screens come back at once.
 */
const onlyScreens = process.argv[2] === 'screens'
/**
 * With "screens" this is NaN, which does no harm: compare returns before it is used.
 */
const earlierOrders = Number(process.argv[2] ?? 50_000)
const rounds = 3
const seconds = 0.7
const tills = 4
const screens = 4000

/**
 * Settles with the next message of the child, whatever it is about. Without the listener for its
 * exit, a child that dies would leave the measurement waiting for ever.
 */
const answerOf = <Answer>(child: ChildProcess) =>
  new Promise<Answer>((resolve, reject) => {
    const ended = () => reject(new Error('a process of the measurement has ended'))
    child.once('exit', ended)
    child.once('message', (answer) => {
      // Children answer many orders; without this, each answer would leave one more exit listener
      // behind.
      child.off('exit', ended)
      resolve(answer as Answer)
    })
  })

/**
 * Listens first and sends afterwards, so that no answer is missed. Answers do not say which order
 * they belong to, so a child must have answered one before it is asked the next.
 */
function ask<Answer>(child: ChildProcess, order: Order | Calls | Screens): Promise<Answer> {
  const answer = answerOf<Answer>(child)
  child.send(order)
  return answer
}

/** All screens of a chain come back at once, as after a new start of the server, while one till goes on selling. */
async function comeBack(server: ChildProcess, till: ChildProcess, place: Place, options: ForkOptions): Promise<void> {
  // The server hands out one token for each screen. With 4000 screens and four processes a share
  // is 1000: the first process takes tokens 0 to 999, the last 3000 to 3999.
  const tokens = await ask<string[]>(server, { tokens: screens })
  const share = Math.ceil(screens / 4)
  const groups = Array.from({ length: 4 }, () => fork(program.path('screens'), options))
  try {
    let isOver = false
    const all = Promise.all(
      groups.map((group, number) =>
        ask<Returned>(group, { ...place, tokens: tokens.slice(number * share, (number + 1) * share) }),
      ),
    ).finally(() => (isOver = true))
    // told below, once the last sale has ended
    all.catch(() => undefined)
    // Never empty below: isOver can change only after the first await, so at least one sale is
    // measured.
    const sales: Measured[] = []
    while (!isOver) {
      // one sale, and the next guest
      sales.push(await ask<Measured>(till, { ...place, task: sale, callers: 1, seconds: 0.001 }))
      await wait(200)
    }
    // If a group of screens has failed, its error is thrown here.
    const returned = (await all).flatMap((answer) => answer.returned)
    const seconds = (milliseconds: number) => `${(milliseconds / 1000).toFixed(1)} s`
    const longest = seconds(Math.max(...sales.map((measured) => measured.longest)))
    const median = medianOf(sales.map((measured) => measured.median)).toFixed(0)
    console.log(
      `${screens} screens come back at once: half of them within ${seconds(medianOf(returned))}, all within ` +
        `${seconds(Math.max(...returned))}; a sale meanwhile takes ${median} ms, the longest ${longest}`,
    )
  } finally {
    groups.forEach((group) => group.kill())
  }
}

/**
 * The children are started from these built programs, so the build must be finished before the
 * first comparison and removed after the last.
 */
const program = await buildProgram({
  server: 'platform/bench/server.ts',
  callers: 'platform/bench/callers.ts',
  screens: 'platform/bench/screens.ts',
})

async function compare(title: string, env: Record<string, string>): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-bench-'))
  // What the caller passes in env comes last and therefore replaces the DATABASE_URL set here. The
  // empty execArgv keeps Node flags of this process from being handed on to the children.
  const options = { env: { ...process.env, DATABASE_URL: '', DATA_FOLDER: folder, ...env }, execArgv: [] }
  const server = fork(program.path('server'), options)
  const callers = Array.from({ length: tills }, () => fork(program.path('callers'), options))
  try {
    // The server sends its place unasked. Nothing is awaited between the fork and this line, so
    // the message cannot slip by before somebody listens.
    const place = await answerOf<Place>(server)
    // Spreads the callers over the tills: 16 become four on each of four tills, and 1 becomes a
    // single caller on the first till, as slice leaves out the others. A count above four should
    // be a multiple of four, else the fraction is lost.
    const through = async (task: string, count: number, duration = seconds, url = place.url): Promise<Measured> => {
      const each = Math.max(1, count / tills)
      const shares = await Promise.all(
        callers
          .slice(0, count)
          .map((till) => ask<Measured>(till, { ...place, url, task, callers: each, seconds: duration })),
      )
      // The tills work at the same time, so their rates add up, while the median is that of the
      // tills' medians, not of all single calls.
      return {
        median: medianOf(shares.map(({ median }) => median)),
        perSecond: shares.reduce((sum, { perSecond }) => sum + perSecond, 0),
        longest: Math.max(...shares.map(({ longest }) => longest)),
      }
    }
    const straight = (count: number) => ask<Measured>(server, { callers: count, seconds })

    // the first thousands of calls take a program several times as long as later ones
    for (const url of [place.bareUrl, place.url]) await through(readOne, 16, 4, url)

    console.log(`\n${title}`)
    await comeBack(server, callers[0]!, place, options)
    if (onlyScreens) return
    console.log(`${' '.repeat(50)}   one caller, ms per call      16 callers, calls per second`)
    console.log(`${' '.repeat(50)}   straight  through            straight  through`)
    for (const task of Object.keys(tasks)) {
      // The task runs through the server once between these two orders, before anything is
      // measured straight: the order that straight sends names no task of its own.
      await ask(server, { record: true })
      await through(task, 16)
      await ask(server, { record: false })
      // One list for each column: straight and through with one caller, then the same with 16.
      // Each round adds one result to every list, and the middle one of three is printed, so a
      // single disturbed round does not count.
      const found: Measured[][] = [[], [], [], []]
      for (let round = 0; round < rounds; round++) {
        found[0]!.push(await straight(1))
        found[1]!.push(await through(task, 1))
        found[2]!.push(await straight(16))
        found[3]!.push(await through(task, 16))
      }
      const [one, oneThrough] = found.map((all) => medianOf(all.map(({ median }) => median))) as [number, number]
      const [, , many, manyThrough] = found.map((all) => medianOf(all.map(({ perSecond }) => perSecond))) as number[]
      // The two percentages read differently. With one caller it is the time added: 2.00 ms
      // straight and 2.50 ms through give +25 %. With 16 it is the share of calls that remains:
      // 3000 of 4000 give 75 %.
      console.log(
        [
          task.padEnd(50),
          one.toFixed(2).padStart(10),
          oneThrough.toFixed(2).padStart(9),
          `+${Math.round((oneThrough / one - 1) * 100)} %`.padStart(8),
          Math.round(many!).toString().padStart(14),
          Math.round(manyThrough!).toString().padStart(9),
          `${Math.round((manyThrough! / many!) * 100)} %`.padStart(7),
        ].join(' '),
      )
      // what no server could do without
      const bare = await through(task, 1, seconds, place.bareUrl)
      const manyBare = await through(task, 16, seconds, place.bareUrl)
      console.log(
        [
          '  the same answer by HTTP alone'.padEnd(50),
          bare.median.toFixed(2).padStart(20),
          Math.round(manyBare.perSecond).toString().padStart(33),
        ].join(' '),
      )
    }

    await ask(server, { busy: 2 })
    // Two different tills, since one till can wait for only one answer at a time. Each measures
    // for one second, half as long as the statement is to run.
    const [read, page] = await Promise.all([
      ask<Measured>(callers[0]!, { ...place, task: readOne, callers: 1, seconds: 1 }),
      ask<Measured>(callers[1]!, { ...place, task: '/no-such-page', callers: 1, seconds: 1 }),
    ])
    const text = `while a statement runs for 2 s: an order is read in ${read.median.toFixed(1)} ms`
    console.log(`${text}, what needs no database is answered in ${page.median.toFixed(1)} ms`)

    // Measured just before the earlier orders are added, in the same way as after them, so that
    // the two medians differ by those orders.
    const before = await through(sale, 1, 3)
    await ask(server, { earlierOrders })
    const after = await through(sale, 1, 3)
    const times = `${before.median.toFixed(1)} ms, with ${earlierOrders} earlier orders in ${after.median.toFixed(1)} ms`
    console.log(`one caller takes an order of ten lines in ${times}`)
  } finally {
    callers.forEach((till) => till.kill())
    if (server.exitCode === null) {
      // Listens for the exit before asking for it. The folder is removed only once the server has
      // gone, as it was given to it for its data.
      const exit = new Promise((resolve) => server.once('exit', resolve))
      server.send({ stop: true })
      await exit
    }
    rmSync(folder, { recursive: true, force: true })
  }
}

try {
  await compare('Embedded database', {})
  const programs = findPostgres()
  // A server named by the environment goes first; an installed one is started only when none is
  // named.
  if (process.env.DATABASE_URL) await compare('PostgreSQL server', { DATABASE_URL: process.env.DATABASE_URL })
  else if (programs) {
    const local = await startPostgres(programs)
    try {
      await compare(`PostgreSQL server (${programs})`, { DATABASE_URL: local.url })
    } finally {
      // Stops the local server even when the comparison fails.
      await local.stop()
    }
  } else console.log('\nNo PostgreSQL server was measured: DATABASE_URL names none, and none is installed here.')
} finally {
  program.remove()
}
