import type { ReactNode } from 'react'
import { Spinner } from '@/core/ui'

/** Says what is being looked up, where nothing can be done meanwhile. */
export const Progressing = ({ children }: { children: ReactNode }) => (
  <p className="flex items-center gap-3" aria-live="polite">
    <Spinner />
    {children}
  </p>
)
