import { type ReactNode, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Rule, Rules } from '@/core/ui'

/** A setting that takes more room than the page has: what it holds, and a button that opens its dialog. */
export function DialogSetting({
  label,
  help,
  button,
  children,
}: {
  label: string
  help: string
  button?: string
  /** `(dialog) => <PaymentMethodsDialog {...dialog} />` */
  children: (dialog: { open: boolean; onOpenChange: (open: boolean) => void }) => ReactNode
}) {
  const { t } = useLanguage()
  const [open, onOpenChange] = useState(false)
  return (
    <Rules>
      <Rule title={label} note={help}>
        <Button onClick={() => onOpenChange(true)}>{button ?? t('posConfig.settings.manage')}</Button>
        {children({ open, onOpenChange })}
      </Rule>
    </Rules>
  )
}
