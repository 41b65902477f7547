import { findPlugin, reachesDevices } from '@/core/native'
import { pause, textOf, within } from '@/core/waiting'

export const NOT_CONNECTED = 'Drukarka nie jest połączona'

/** Whether this device can open connections to printers; a browser cannot. */
export const ensureTcpSocketPlugin = (): boolean => reachesDevices() && findPlugin('TcpSocket') !== null

export function socketPlugin() {
  const plugin = ensureTcpSocketPlugin() && findPlugin('TcpSocket')
  if (!plugin) throw new Error(NOT_CONNECTED)
  return plugin
}

export async function openSocket(ip: string, port: number, timeout: number): Promise<number> {
  const opening = socketPlugin().connect({ ipAddress: ip, port })
  try {
    return (await within(timeout, opening, `timeout: connect after ${timeout} ms`)).client
  } catch (failure) {
    // one that opens after all is not left behind
    void opening.then(({ client }) => closeSocket(client)).catch(() => {})
    throw failure
  }
}

export async function closeSocket(client: number): Promise<void> {
  try {
    await within(1500, socketPlugin().disconnect({ client }))
  } catch {
    // it was closed by the other side
  }
}

export const isDeadSocket = (failure: unknown) => /Broken pipe|EPIPE|Send failed/.test(textOf(failure))

/** Reads away what came too late for the question that it answers. */
export async function drainSocket(client: number): Promise<void> {
  try {
    await within(800, socketPlugin().read({ client, expectLen: 4096, timeout: 500 }))
  } catch {
    // nothing had come
  }
}

/** How a protocol puts a command on the wire and knows the end of the reply. */
export interface Wire {
  encoding: 'hex' | 'utf8'
  isComplete: (reply: string) => boolean
  /** No answer says what it answers: after one that is late, all would be one behind. */
  isNameless?: boolean
}

const SLICE = 500
const QUICK = 50
const SIGNS_OF_DEATH = 10

interface Read {
  startedAt: number
  took: number
  got: 'data' | 'nothing' | 'failure' | 'too late'
}

const visible = (text: string) =>
  text.replace(/[^ -~]/g, (unit) => `\\x${unit.charCodeAt(0).toString(16).padStart(2, '0')}`)

function logExchange(command: string, reply: string, startedAt: number, reads: readonly Read[]): void {
  const count = (got: Read['got']) => reads.filter((read) => read.got === got).length
  const times = reads.map(({ took }) => took)
  const first = reads.findIndex(({ got }) => got === 'data')
  console.log('[FiscalPrinter] DIAG sendAndReceive:', {
    elapsed: Date.now() - startedAt,
    respLen: reply.length,
    reads: reads.length,
    empty: count('nothing'),
    data: count('data'),
    rapidEmpty: reads.filter(({ got, took }) => got === 'nothing' && took < QUICK).length,
    catches: count('failure') + count('too late'),
    hardTimeouts: count('too late'),
    totalReadMs: times.reduce((sum, time) => sum + time, 0),
    minReadMs: Math.min(...times, Infinity) === Infinity ? 0 : Math.min(...times),
    maxReadMs: Math.max(...times, 0),
    firstDataAt: first < 0 ? null : reads[first]!.startedAt + reads[first]!.took - startedAt,
    firstDataReadNr: first + 1,
    cmd: command.slice(0, 40).replace(/[^ -~]/g, '.'),
  })
  console.log('[FiscalPrinter] reply:', visible(reply))
  console.log('[FiscalPrinter] command:', visible(command))
}

/**
 * Collects a reply until its end, for `timeoutMs` at most; without a first byte for `noDataMs`, if that is not 0. What has come
 * by then is the answer: nothing, too.
 */
export async function receive(
  client: number,
  command: string,
  wire: Wire,
  timeoutMs: number,
  noDataMs: number,
): Promise<string> {
  const startedAt = Date.now()
  const reads: Read[] = []
  let reply = ''
  let deathSigns = 0
  const left = () => timeoutMs - (Date.now() - startedAt)

  while (!wire.isComplete(reply) && left() > 0) {
    if (noDataMs > 0 && reply === '' && Date.now() - startedAt >= noDataMs) {
      console.error(`[FiscalPrinter] sendAndReceive: no data after ${Date.now() - startedAt} ms`)
      break
    }
    const slice = Math.min(SLICE, left())
    const read: Read = { startedAt: Date.now(), took: 0, got: 'too late' }
    const reading = socketPlugin()
      .read({ client, expectLen: 4096, timeout: slice })
      .then(({ result, data }) => {
        // also when nobody waits for this read any more: the reply goes on where it ends
        reply += result || data || ''
        read.got = result || data ? 'data' : 'nothing'
      })
      .catch(() => {
        read.got = 'failure'
      })
    await within(slice + SLICE, reading).catch(() => {})
    read.took = Date.now() - read.startedAt
    reads.push({ ...read })

    const isSign = read.took < QUICK && (read.got === 'nothing' || read.got === 'failure')
    deathSigns = isSign ? deathSigns + 1 : 0
    if (deathSigns === SIGNS_OF_DEATH) {
      console.error('[FiscalPrinter] sendAndReceive: the connection is dead')
      break
    }
    if (read.got === 'failure' || read.got === 'too late') await pause(100)
  }
  logExchange(command, reply, startedAt, reads)
  return reply
}
