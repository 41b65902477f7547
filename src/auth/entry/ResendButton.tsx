import type { ReactNode } from 'react'
import { Button } from '@/core/ui'
import type { Resend } from './useResend'

/** Counts down to the moment at which the next e-mail may be asked for. */
export const ResendButton = ({
  resend,
  email,
  className,
  children,
}: {
  resend: Resend
  email: string
  className?: string
  children: ReactNode
}) => (
  <Button className={className} disabled={!resend.isReady} onClick={() => resend.resend(email)}>
    {resend.secondsLeft > 0 ? `Wyślij ponownie (${resend.secondsLeft}s)` : children}
  </Button>
)
