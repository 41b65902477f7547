import { createHash } from 'node:crypto'
import { readdirSync, realpathSync, rmSync } from 'node:fs'
import { type Server, connect, createServer } from 'node:net'
import { tmpdir } from 'node:os'
import { basename, dirname, join } from 'node:path'

/**
 * Keeps other processes away from a folder for as long as this process lives; gives nothing when another one is there.
 * The lock is a socket that this process listens on: the system ends it with the process, in whatever way that ends, and
 * processes in other containers see it too. Each holder takes a number above the sockets that the dead have left.
 */
export async function lockFolder(folder: string): Promise<(() => Promise<void>) | null> {
  const name = `kelmora-${createHash('sha256')
    .update(realpathSync(dirname(folder)))
    .update(basename(folder))
    .digest('hex')
    .slice(0, 16)}`
  if (process.platform === 'win32') return hold(`\\\\.\\pipe\\${name}`)
  try {
    return await claim(`${folder}.lock`)
  } catch {
    // the path is too long for a socket, or its file system knows none
    return claim(join(tmpdir(), name))
  }
}

async function claim(base: string): Promise<(() => Promise<void>) | null> {
  const path = (number: number) => `${base}.${number}`
  const others = () =>
    readdirSync(dirname(base))
      .filter((name) => name.startsWith(`${basename(base)}.`))
      .map((name) => Number(name.slice(basename(base).length + 1)))
      .sort((one, other) => other - one)
  for (;;) {
    const [newest = 0] = others()
    if (newest && (await isAlive(path(newest)))) return null
    const mine = newest + 1
    const release = await hold(path(mine))
    if (!release) continue
    // somebody may have begun at the same time: one of the two sees the other, or both do
    const rivals = others().filter((number) => number !== mine)
    const alive = await Promise.all(rivals.map((number) => isAlive(path(number))))
    if (!alive.includes(true) && rivals.every((number) => number < mine)) {
      for (const number of rivals) rmSync(path(number), { force: true })
      return release
    }
    await release()
    await new Promise((resolve) => setTimeout(resolve, Math.random() * 50))
  }
}

/** Only a process that is killed leaves its sockets behind. */
const held = new Set<string>()
process.on('exit', () => held.forEach((path) => rmSync(path, { force: true })))

function hold(path: string): Promise<(() => Promise<void>) | null> {
  const server: Server = createServer((visitor) => visitor.destroy())
  return new Promise((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) =>
      error.code === 'EADDRINUSE' ? resolve(null) : reject(error),
    )
    server.listen(path, () => {
      server.unref()
      if (process.platform !== 'win32') held.add(path)
      resolve(() => {
        held.delete(path)
        return new Promise((closed) => server.close(() => closed()))
      })
    })
  })
}

const dead = ['ECONNREFUSED', 'ENOENT', 'ENOTSOCK']

function isAlive(path: string): Promise<boolean> {
  return new Promise((resolve) => {
    const visit = connect(path)
    visit.once('connect', () => {
      visit.destroy()
      resolve(true)
    })
    visit.once('error', (error: NodeJS.ErrnoException) => resolve(!dead.includes(error.code ?? '')))
  })
}
