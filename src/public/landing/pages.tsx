import type { SitePage } from '../frame/page'
import type { LandingPageConfig } from './config'
import { LandingPage } from './LandingPage'

const modules = import.meta.glob<LandingPageConfig>('./modules/*.tsx', { eager: true, import: 'default' })

export default Object.values(modules).map((module) => ({
  path: module.canonical,
  page: <LandingPage {...module} />,
})) satisfies SitePage[]
