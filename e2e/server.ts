/*
 * Runs the built server as a child process and hands back its address, its collected output and a
 * way to stop it. runServer takes the port from the settings or from freePort, then waits for the
 * ready line or the end of the process.
 */
import { spawn, type ChildProcess } from 'node:child_process'
import { createServer } from 'node:net'
import { fileURLToPath } from 'node:url'

const program = fileURLToPath(new URL('../dist/backend/server.js', import.meta.url))

export async function freePort(): Promise<number> {
  const probe = createServer()
  // Port 0 lets the system choose; the probe is closed before the number is returned, so the
  // server can bind it.
  await new Promise<void>((resolve) => probe.listen(0, resolve))
  const { port } = probe.address() as { port: number }
  await new Promise((resolve) => probe.close(resolve))
  return port
}

export interface RunningServer {
  url: string
  /** what the server has written so far */
  output: () => string
  stop: (signal?: NodeJS.Signals) => Promise<void>
}

/** The built server on a port and data folder; ready when this returns. */
export async function runServer(settings: Record<string, string>): Promise<RunningServer> {
  const port = settings.PORT ?? String(await freePort())
  const child: ChildProcess = spawn(process.execPath, [program], { env: { ...process.env, ...settings, PORT: port } })
  let output = ''
  child.stdout!.on('data', (data) => (output += data))
  child.stderr!.on('data', (data) => (output += data))
  const ended = new Promise<void>((resolve) => child.once('exit', () => resolve()))
  await new Promise<void>((resolve, reject) => {
    // The collecting listener was added first, so output already holds this chunk, and a line
    // split over two chunks is still found.
    child.stdout!.on('data', () => output.includes('Kelmora is ready') && resolve())
    void ended.then(() => reject(new Error(`The server ended:\n${output}`)))
  })
  return {
    url: `http://localhost:${port}`,
    output: () => output,
    async stop(signal = 'SIGTERM') {
      child.kill(signal)
      await ended
    },
  }
}
