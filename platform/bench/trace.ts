interface TraceEvent {
  name: string
  ph: string
  pid: number
  tid: number
  ts: number
  dur?: number
  /** processor time */
  tdur?: number
  args?: { data?: { type?: string } }
}

/** Processor time, in milliseconds, of a page's main thread from one event to the end of the task that holds another. */
export function cpuBetween(trace: Buffer, from: string, to: string): number {
  const { traceEvents } = JSON.parse(trace.toString()) as { traceEvents: TraceEvent[] }
  traceEvents.sort((one, other) => one.ts - other.ts)
  const isNamed = (event: TraceEvent, name: string) =>
    event.name === name || (event.name === 'EventDispatch' && event.args?.data?.type === name)
  const first = traceEvents.find((event) => isNamed(event, from))
  if (!first) throw new Error(`The trace has no ${from}`)
  const mine = traceEvents.filter(({ pid, tid }) => pid === first.pid && tid === first.tid)
  const end = mine.find((event) => event.ts >= first.ts + (first.dur ?? 0) && isNamed(event, to))
  if (!end) throw new Error(`The trace has no ${to} after ${from}`)
  const endOf = ({ ts, dur = 0 }: TraceEvent) => ts + dur
  let done = 0
  let time = 0
  for (const task of mine
    .filter(({ name, ph }) => ph === 'X' && name.includes('RunTask'))
    .toSorted((one, other) => one.ts - other.ts || endOf(other) - endOf(one))) {
    // a task may run inside of another
    if (endOf(task) < first.ts || task.ts > end.ts || task.ts < done) continue
    done = endOf(task)
    time += task.tdur ?? 0
  }
  return time / 1000
}
