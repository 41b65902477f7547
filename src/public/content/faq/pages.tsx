/*
 * Puts the page of questions at /faq, its single address.
 */
import type { SitePage } from '../../frame/page'
import { FAQ } from './FAQ'

export default [{ path: '/faq', page: <FAQ /> }] satisfies SitePage[]
