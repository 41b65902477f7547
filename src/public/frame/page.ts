import type { ReactNode } from 'react'
import type { SiteSetting } from './settings'

/** An address of the site and what stands there. `pages.tsx` of each folder exports its list as default. */
export interface SitePage {
  path: `/${string}`
  page: ReactNode
  /** settings without which the server does not show the page */
  needs?: readonly SiteSetting[]
  /** not in the list that search engines read */
  isHidden?: boolean
  /** for the operator's own people: not in that list either, and nothing asks, measures or sends there */
  isInternal?: boolean
}
