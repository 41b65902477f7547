/*
 * Builds the routes of the landing pages: one for each config in the modules folder, then two
 * comparison pages that list in needs the names of the values they depend on.
 */
import type { SitePage } from '../frame/page'
import type { LandingPageConfig } from './config'
import { comparisonWith } from './comparison'
import { LandingPage } from './LandingPage'

/**
 * With eager and import set, the glob yields the configs themselves instead of loader functions,
 * so a new file in the folder becomes a page without being listed here.
 */
const modules = import.meta.glob<LandingPageConfig>('./modules/*.tsx', { eager: true, import: 'default' })

export default [
  ...Object.values(modules).map((module) => ({ path: module.canonical, page: <LandingPage {...module} /> })),
  // the server gives them the address that the compared product's name asks for
  ...([1, 2] as const).map((place) => ({
    path: `/alternatywa-dla-${place}` as const,
    page: <LandingPage {...comparisonWith(place)} />,
    needs: [`COMPARED_PRODUCT_${place}`, `COMPARED_PRODUCT_${place}_PATH`, `COMPARED_PRODUCT_${place}_FACTS`] as const,
  })),
] satisfies SitePage[]
