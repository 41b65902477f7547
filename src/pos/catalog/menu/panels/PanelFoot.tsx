import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, SubmitButton } from '@/core/ui'

/** Saving stays in sight, however much hangs on what is edited. */
export const PanelFoot = ({ isSaving, children }: { isSaving: boolean; children?: ReactNode }) => {
  const { t } = useLanguage()
  return (
    <ActionBar>
      {children}
      <SubmitButton className="flex-1" disabled={isSaving}>
        {t('common.save')}
      </SubmitButton>
    </ActionBar>
  )
}
