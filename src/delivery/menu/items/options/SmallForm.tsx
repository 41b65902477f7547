import { Check, X } from 'lucide-react'
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'
import { useTyped } from '../../useTyped'

/** A few fields in the place of the words that they change. What was typed stays when saving fails. */
export function SmallForm({
  onSave,
  isSaving,
  onClose,
  children,
}: {
  onSave: () => Promise<unknown>
  isSaving: boolean
  onClose: () => void
  children: ReactNode
}) {
  const { t } = useLanguage()
  return (
    <form
      {...useTyped()}
      className="k-prices__small"
      onSubmit={(event) => {
        event.preventDefault()
        if (!isSaving) void onSave().then(onClose, () => {})
      }}
    >
      {children}
      <span>
        <IconButton type="submit" icon={Check} label={t('deliveryMenu.save')} busy={isSaving} />
        <IconButton icon={X} label={t('deliveryMenu.cancel')} onClick={onClose} />
      </span>
    </form>
  )
}
