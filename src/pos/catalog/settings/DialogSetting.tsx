import { type ReactNode, useState } from 'react'
import { Button } from '@/core/ui'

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
    <div className="flex flex-wrap items-center justify-between gap-x-6 gap-y-2">
      <div className="min-w-0 flex-1 basis-60">
        <p className="font-semibold">{label}</p>
        <p className="text-sm text-soft">{help}</p>
      </div>
      <Button onClick={() => onOpenChange(true)}>{button}</Button>
      {children({ open, onOpenChange })}
    </div>
  )
}
