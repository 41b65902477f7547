/*
 * Puts the home page at the root path of the site.
 */
import type { SitePage } from '../frame/page'
import { Home } from './Home'

export default [{ path: '/', page: <Home /> }] satisfies SitePage[]
