import type { ReactNode } from 'react'

/** An address of the site and what stands there. `pages.tsx` of each folder exports its list as default. */
export interface SitePage {
  path: `/${string}`
  page: ReactNode
  /** not in the list that search engines read */
  isHidden?: boolean
}
