/*
 * Offers one route that does a named job at once and answers when it has ended.
 */
import { Hono } from 'hono'
import { readNote } from '../auth/tokens'
import type { Backend } from '../backend'
import { Refusal } from '../refusal'
import type { Jobs } from './jobs'

/** Does a job for whoever holds the server's own secret. */
export function jobRoutes(backend: Backend, jobs: Jobs): Hono {
  const routes = new Hono()
  routes.post('/:name', async ({ req, json }) => {
    const name = req.param('name')
    const note = await readNote(backend, 'job', req.header('authorization') ?? '')
    // The note must name the job in the path: one for another job is refused before anything runs.
    if (note?.name !== name) throw new Refusal(401, '42501', 'Only the server itself may ask for this')
    await jobs.now(name)
    return json({ done: name })
  })
  return routes
}
