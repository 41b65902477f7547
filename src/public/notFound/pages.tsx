/*
 * Enters the not-found page under /404, marked as hidden; satisfies checks the entry's shape.
 */
import type { SitePage } from '../frame/page'
import { NotFound } from './NotFound'

export default [{ path: '/404', page: <NotFound />, isHidden: true }] satisfies SitePage[]
