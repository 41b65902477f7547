/*
 * Draws one row with a title, a detail and a sign for its state; 'open' has no sign, and aria-live
 * lets a screen reader announce the changes.
 */
import { Check, X } from 'lucide-react'
import type { ReactNode } from 'react'
import { Spinner } from '@/core/ui'

/** One thing that is verified, and how it stands. */
export const CheckRow = ({
  title,
  state,
  children,
}: {
  title: string
  state: 'running' | 'open' | 'passed' | 'failed'
  children: ReactNode
}) => (
  <div className="flex items-center justify-between gap-4 border-y border-line py-3" aria-live="polite">
    <p>
      <b className="block">{title}</b>
      <span className="text-sm text-soft">{children}</span>
    </p>
    {state === 'running' && <Spinner />}
    {state === 'passed' && <Check aria-hidden />}
    {state === 'failed' && <X aria-hidden className="text-red" />}
  </div>
)
