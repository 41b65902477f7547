import { type ReactNode, useState } from 'react'
import { Button, Rule, Rules } from '@/core/ui'

/** A setting that takes more room than the page has: what it holds, and a button that opens its dialog. */
export function DialogSetting({
  label,
  help,
  button = 'Zarządzaj',
  children,
}: {
  label: string
  help: string
  button?: string
  /** `(dialog) => <PaymentMethodsDialog {...dialog} />` */
  children: (dialog: { open: boolean; onOpenChange: (open: boolean) => void }) => ReactNode
}) {
  const [open, onOpenChange] = useState(false)
  return (
    <Rules>
      <Rule title={label} note={help}>
        <Button onClick={() => onOpenChange(true)}>{button}</Button>
        {children({ open, onOpenChange })}
      </Rule>
    </Rules>
  )
}
