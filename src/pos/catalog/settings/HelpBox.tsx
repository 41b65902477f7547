import { Info } from 'lucide-react'
import type { ReactNode } from 'react'
import { Alert, AlertDescription, AlertTitle } from '@/core/ui'

/** Explains how something works to whoever sets it up for the first time. */
export const HelpBox = ({ title, children }: { title: string; children: ReactNode }) => (
  <Alert role="note">
    <Info aria-hidden />
    <AlertTitle>{title}</AlertTitle>
    <AlertDescription className="[&>:is(ul,ol)]:list-outside [&>:is(ul,ol)]:pl-4 [&>ol]:list-decimal [&>ul]:list-disc">
      {children}
    </AlertDescription>
  </Alert>
)
