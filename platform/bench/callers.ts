import { createData } from '@/core/client/data'
import { measure } from './measure'
import { type Restaurant, tasks } from './tasks'

export interface Calls {
  url: string
  token: string
  restaurant: Restaurant
  /** one of the tasks, or a path to fetch */
  task: string
  callers: number
  seconds: number
}

/** Tills of their own, each with the application's own client. */
process.on('message', async ({ url, token, restaurant, task, callers, seconds }: Calls) => {
  const client = createData({ url, key: 'public-key', fetch, accessToken: () => Promise.resolve(token) })
  const call = async () => {
    if (task.startsWith('/')) return (await fetch(url + task)).text()
    const { error } = await tasks[task]!(client, restaurant)
    if (error) throw new Error(`${task}: ${error.message}`)
  }
  process.send!(await measure(callers, seconds, call))
})
