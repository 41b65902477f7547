import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { authRoutes } from './auth/routes'
import type { Backend } from './backend'
import { commandRoutes } from './commands/routes'
import { dataRoutes } from './data/routes'
import { fileRoutes } from './files/routes'
import { functionRoutes } from './functions/routes'
import type { Jobs } from './jobs/jobs'
import { jobRoutes } from './jobs/routes'
import { watchHealth } from './health'
import { isNews, Refusal, refusalOf } from './refusal'
import { webRoutes } from './web/routes'

/** Everything the server answers over HTTP; tests call it without a socket. */
export function createApplication(backend: Backend, jobs?: Jobs): Hono {
  const application = new Hono()
  const healthOf = watchHealth(backend)
  application.get('/health', async (context) => {
    const health = await healthOf()
    return context.json(health, health.ready ? 200 : 503)
  })
  // the native shell and the public site have other origins; what a request may do comes from its token alone
  const preflight = cors({ maxAge: 7200 })
  application.use('/:service/v1/*', async (context, next) => {
    if (context.req.method === 'OPTIONS') return preflight(context, next)
    await next()
    // set on the finished answer: if it is set before, each answer passes through a stream, which takes a millisecond
    context.res.headers.set('access-control-allow-origin', '*')
    // by it devices learn how far their clocks are off
    context.res.headers.set('access-control-expose-headers', 'date')
  })
  application.route('/data/v1', dataRoutes(backend))
  application.route('/auth/v1', authRoutes(backend))
  application.route('/storage/v1', fileRoutes(backend))
  if (jobs) application.route('/jobs/v1', jobRoutes(backend, jobs))
  application.route('/commands/v1', commandRoutes(backend))
  const functions = functionRoutes(backend)
  application.route('/functions/v1', functions)
  // the address that wireless thermometers are given
  application.get('/blebox_proxy.php', ({ req, env }) =>
    functions.fetch(new Request(new URL(`/sensor-temperature${new URL(req.url).search}`, req.url), req.raw), env),
  )
  application.route('/', webRoutes(backend))
  application.onError((error, context) => {
    const refusal = refusalOf(error)
    if (refusal && refusal.status < 500) return refusal.toResponse()
    if (!refusal || isNews(refusal))
      backend.log('error', `${context.req.method} ${context.req.path}: ${error.message}`, { stack: error.stack })
    return (refusal ?? new Refusal(500, 'XX000', 'The server met an error of its own; its log says more.')).toResponse()
  })
  return application
}
