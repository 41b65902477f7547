/*
 * Publishes the status page at the path its SEO tag names.
 */
import type { SitePage } from '../frame/page'
import { SystemStatus } from './SystemStatus'

export default [{ path: '/status', page: <SystemStatus /> }] satisfies SitePage[]
