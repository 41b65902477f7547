import type { SitePage } from '../../frame/page'
import { FAQ } from './FAQ'
import { questionGroups } from './questions'

export default (questionGroups.length > 0 ? [{ path: '/faq', page: <FAQ /> }] : []) satisfies SitePage[]
