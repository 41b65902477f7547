/*
 * Offers the contact page to the site under `/kontakt`.
 */
import type { SitePage } from '../frame/page'
import { Contact } from './Contact'

export default [{ path: '/kontakt', page: <Contact /> }] satisfies SitePage[]
