import type { ReactNode } from 'react'
import { IS_GOOGLE_SIGN_IN_OFFERED } from '@/core/client/productSettings'
import { Button } from '@/core/ui'

/** The separator and the way in that needs no password here, with what belongs to it; only where the server has the keys for it. */
export const GoogleButton = ({
  separator,
  isBusy,
  onClick,
  children,
  note,
}: {
  separator: string
  isBusy: boolean
  onClick: () => unknown
  children: string
  note?: ReactNode
}) =>
  IS_GOOGLE_SIGN_IN_OFFERED && (
    <div data-google className="contents">
      <div className="flex items-center gap-3 text-sm text-soft before:h-px before:flex-1 before:bg-line after:h-px after:flex-1 after:bg-line">
        {separator}
      </div>
      <Button disabled={isBusy} onClick={onClick}>
        <svg viewBox="0 0 24 24" fill="none" stroke="currentColor" strokeWidth="3.5" className="size-5" aria-hidden>
          <path d="M18.4 5.6A9 9 0 1 0 21 12h-8.5" />
        </svg>
        {children}
      </Button>
      {note}
    </div>
  )
