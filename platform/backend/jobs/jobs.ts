import { randomUUID } from 'node:crypto'
import type { Backend } from '../backend'
import { service, type Value } from '../database/database'
import { Refusal } from '../refusal'
import type { Job } from './job'
import { watchClock } from './leaps'

type Modules = Record<string, { default: Job }>

const modules: Modules = import.meta.glob<Modules[string]>(
  ['/src/**/backend/jobs/*.ts', '/platform/backend/*/jobs/*.ts', '!**/*.test.ts'],
  { eager: true },
)

/** The jobs of all rooms; two of one name are a mistake, and so is a time that no clock shows. */
export function jobsByName(found = modules): Map<string, Job> {
  const jobs = new Map<string, Job>()
  for (const [file, { default: declared }] of Object.entries(found)) {
    const name = file.slice(file.lastIndexOf('/') + 1, -'.ts'.length)
    if (jobs.has(name)) throw new Error(`two rooms have a job ${name}`)
    if ('at' in declared && !/^([01]\d|2[0-3]):[0-5]\d$/.test(declared.at))
      throw new Error(`the job ${name} is due at ${declared.at}, which is no time of day as HH:mm`)
    if ('everyMinutes' in declared && !(declared.everyMinutes > 0))
      throw new Error(`the job ${name} is due every ${declared.everyMinutes} minutes, which would never end`)
    jobs.set(name, declared)
  }
  return jobs
}

const leaseSeconds = 180

/** The next moment in SQL; $1 and $2 are the job's minutes and its time of day, one of them null. */
const next = `case when $2::text is null then now() + make_interval(secs => $1::float8 * 60) else jobs.next_time($2::text::time) end`
const scheduleOf = (job: Job) => ('at' in job ? [null, job.at] : [job.everyMinutes, null])

interface Taken {
  name: string
  due: Date | string
  failures: number
}

export interface Jobs {
  /** Does one at once, whenever it is due, and fails when it does. */
  now: (name: string) => Promise<void>
  stop: () => Promise<void>
}

/** Does the recurring work of all rooms, shared with every other server process on this database. */
export async function startJobs(
  backend: Backend,
  { jobs = jobsByName(), lookEverySeconds = 10 }: { jobs?: Map<string, Job>; lookEverySeconds?: number } = {},
): Promise<Jobs> {
  const { database, log } = backend
  const self = randomUUID()
  const running = new Map<string, Promise<unknown>>()
  const run = (sql: string, values: Value[]) => database.run<Taken>(service, sql, values)

  for (const [name, declared] of jobs)
    // what is overdue stays so; a time of day or an interval that was changed holds from now on
    await run(
      `insert into jobs.schedule as known (name, due) values ($3, ${next})
       on conflict (name) do update set due =
         case when known.due <= now() then known.due when $2::text is null then least(known.due, excluded.due) else excluded.due end`,
      [...scheduleOf(declared), name],
    )

  /** Gives the reason when the work failed. */
  async function perform({ name, due, failures }: Taken): Promise<Error | null> {
    const declared = jobs.get(name)!
    const schedule = scheduleOf(declared)
    const prolong = setInterval(() => {
      run(
        'update jobs.schedule set taken_until = now() + make_interval(secs => $1) where name = $2 and taken_by = $3',
        [leaseSeconds, name, self],
      ).catch(() => {})
    }, leaseSeconds * 300)
    try {
      await declared.work({
        backend,
        due: new Date(due),
        run: (sql, values) => database.run(service, sql, values),
      })
      await run(
        `update jobs.schedule set due = ${next}, taken_until = null, failures = 0, succeeded_at = now()
         where name = $3 and taken_by = $4`,
        [...schedule, name, self],
      )
      return null
    } catch (error) {
      const minutes = Math.min(60, 2 ** failures)
      log('error', `job ${name} failed and will be tried again within ${minutes} min: ${(error as Error).message}`, {
        stack: (error as Error).stack,
      })
      await run(
        `update jobs.schedule set due = least(${next}, now() + make_interval(secs => $5::float8 * 60)), taken_until = null,
           failures = failures + 1
         where name = $3 and taken_by = $4`,
        [...schedule, name, self, minutes],
      )
      return error as Error
    } finally {
      clearInterval(prolong)
    }
  }

  /**
   * A clock that was set back leaves moments behind that are too far off: nothing waits for longer than its own interval,
   * and nobody holds on to work for longer than he may.
   */
  async function followClock(): Promise<void> {
    const column = (place: 0 | 1) => [...jobs.values()].map((declared) => scheduleOf(declared)[place]!)
    await run(
      `update jobs.schedule known set
         due = case when due > last then soonest else due end,
         taken_until = case when taken_until > longest then longest else taken_until end
       from (
         select *, now() + make_interval(secs => $4) as longest,
           -- a day may have 25 hours, and what was done today is not done again because its hour comes twice
           case when clock is null then soonest else now() + interval '25 hours' end as last
         from unnest($1::text[], $2::float8[], $3::text[]) own (job, minutes, clock),
           coalesce(jobs.next_time(clock::time), now() + make_interval(secs => minutes * 60)) soonest) own
       where name = job and (due > last or taken_until > longest)`,
      [[...jobs.keys()], column(0), column(1), leaseSeconds],
    )
  }

  const names = [...jobs.keys()]
  const final = names.filter((name) => jobs.get(name)!.isFinal)
  const hasLeapt = watchClock((minutes) =>
    log(
      'warning',
      `the clock went ${minutes} min ahead at once: ${final.join(', ')} wait an hour, or until it is right again`,
    ),
  )

  async function look(): Promise<void> {
    const [clock] = await database.run<{ now: number }>(
      service,
      'select extract(epoch from now())::float8 * 1000 as now',
      [],
    )
    const due = hasLeapt(clock!.now) ? names.filter((name) => !final.includes(name)) : names
    await followClock()
    for (const each of await take(due, 'due <= now()'))
      begin(each).catch((error: Error) => log('error', `job ${each.name} could not be closed: ${error.message}`))
  }

  const take = (names: string[], condition: string) =>
    run(
      `update jobs.schedule set taken_by = $1, taken_until = now() + make_interval(secs => $2)
       where name = any ($3) and ${condition} and (taken_until is null or taken_until < now())
       returning name, due, failures`,
      [self, leaseSeconds, names],
    )

  function begin(taken: Taken): Promise<Error | null> {
    const done = perform(taken).finally(() => running.delete(taken.name))
    running.set(taken.name, done)
    return done
  }

  let stopped = false
  let timer: NodeJS.Timeout
  const lookAgain = async () => {
    await look().catch((error: Error) => log('error', `the jobs that are due cannot be read: ${error.message}`))
    if (!stopped) timer = setTimeout(() => void lookAgain(), lookEverySeconds * 1000)
  }
  timer = setTimeout(() => void lookAgain(), 0)

  return {
    async now(name) {
      if (!jobs.has(name))
        throw new Refusal(404, 'P0002', `There is no job ${name}; there are ${[...jobs.keys()].sort().join(', ')}`)
      const [taken] = await take([name], 'true')
      if (!taken) throw new Refusal(409, '55000', `The job ${name} is running already`)
      const error = await begin({ ...taken, due: new Date() })
      if (error) throw new Refusal(500, 'P0001', `The job ${name} failed: ${error.message}`)
    },
    /** Waits a little for what runs; what is cut off is taken up again by the next process. */
    async stop() {
      stopped = true
      clearTimeout(timer)
      await Promise.race([
        Promise.allSettled(running.values()),
        new Promise((resolve) => setTimeout(resolve, 5000).unref()),
      ])
      await run('update jobs.schedule set taken_until = null where taken_by = $1', [self]).catch(() => {})
    },
  }
}
