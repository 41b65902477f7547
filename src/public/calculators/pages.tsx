/*
 * Lists the calculator pages with their paths; satisfies checks the entries against SitePage while
 * keeping their own narrower type.
 */
import type { SitePage } from '../frame/page'
import { KalkulatorFoodCost } from './KalkulatorFoodCost'
import { KalkulatorKosztowPracownika } from './KalkulatorKosztowPracownika'
import { KalkulatorMarzyDania } from './KalkulatorMarzyDania'

export default [
  { path: '/kalkulator-food-cost', page: <KalkulatorFoodCost /> },
  { path: '/kalkulator-marzy-dania', page: <KalkulatorMarzyDania /> },
  { path: '/kalkulator-kosztow-pracownika', page: <KalkulatorKosztowPracownika /> },
] satisfies SitePage[]
