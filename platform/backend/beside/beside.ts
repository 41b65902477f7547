import { type ChildProcess, fork } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, writeFile } from 'node:fs'
import { constants, setPriority } from 'node:os'
import { join } from 'node:path'
import type { Answer, BesideWork, Order } from './work'

/** It took too long, or more memory than there is. */
export class Unfinished extends Error {}

const LONGEST_MS = 30_000
/** At once, each for another company: whoever keeps one busy leaves the other to everybody else. */
const MOST = 2
/** A process that has nothing to do ends soon; the next invoice of many still finds it. */
const IDLE_MS = 10_000

const busy = new Set<string>()
let waiting: { whose: string; begin: () => void }[] = []

function next(): void {
  if (busy.size >= MOST) return
  const place = waiting.findIndex(({ whose }) => !busy.has(whose))
  if (place < 0) return
  const turn = waiting[place]!
  // whoever has had a turn lets everybody else go first
  const others = waiting.filter(({ whose }) => whose !== turn.whose)
  waiting = [...others, ...waiting.filter((one) => one.whose === turn.whose && one !== turn)]
  busy.add(turn.whose)
  turn.begin()
}

/** Where processors or memory run short, the tills come first. */
function giveWay(pid: number): void {
  setPriority(pid, constants.priority.PRIORITY_BELOW_NORMAL)
  // Linux alone lets a process say that it is the first to go
  writeFile(`/proc/${pid}/oom_score_adj`, '1000', { flag: 'r+' }, () => {})
}

const running = new Set<ChildProcess>()
process.once('exit', () => running.forEach((child) => child.kill('SIGKILL')))

/** A process can be ended whatever it does; a thread that opens a key cannot. */
function start(): ChildProcess {
  // beside the built server, from which of its folders this runs; the sources have the project's own runner
  const built = ['beside.js', '../beside.js'].map((name) => join(import.meta.dirname, name)).find(existsSync)
  const root = join(import.meta.dirname, '../../..')
  const [file, ...rest] = built ? [built] : [join(root, 'platform/run.mjs'), 'platform/backend/beside/process.ts']
  const child = fork(file!, rest, {
    ...(built ? {} : { cwd: root }),
    execArgv: ['--max-old-space-size=1024'],
    serialization: 'advanced',
  })
  running.add(child)
  child.once('exit', () => running.delete(child))
  // the server ends without waiting for it
  child.unref()
  child.channel?.unref()
  if (child.pid) giveWay(child.pid)
  return child
}

const idle = new Map<ChildProcess, NodeJS.Timeout>()

function take(): ChildProcess {
  for (const [child, end] of idle) {
    clearTimeout(end)
    idle.delete(child)
    if (child.connected) return child
  }
  return start()
}

async function done(order: Order): Promise<Answer> {
  const child = take()
  const over = new AbortController()
  const end = setTimeout(() => child.kill('SIGKILL'), LONGEST_MS)
  try {
    child.send(order)
    const [answer] = (await Promise.race([
      once(child, 'message', over),
      once(child, 'exit', over).then(() => {
        throw new Unfinished(`${order.name} was not finished`)
      }),
    ])) as [Answer]
    idle.set(child, setTimeout(() => child.kill(), IDLE_MS).unref())
    return answer
  } finally {
    clearTimeout(end)
    over.abort()
  }
}

/**
 * Has a work done beside the server's thread, so that no till waits for it, and ended after half a minute:
 *
 *   await beside<typeof drawInvoice>('draw-invoice', company, { invoice })
 */
export async function beside<Work extends BesideWork>(
  name: string,
  whose: string,
  told: Parameters<Work>[0],
): Promise<Awaited<ReturnType<Work>>> {
  await new Promise<void>((begin) => {
    waiting.push({ whose, begin })
    next()
  })
  try {
    const answer = await done({ name, told })
    if ('failure' in answer) throw new Error(answer.failure)
    return answer.result as Awaited<ReturnType<Work>>
  } finally {
    busy.delete(whose)
    next()
  }
}
