import type { ReactNode } from 'react'
import { ActionBar, SubmitButton } from '@/core/ui'

/** Saving stays in sight, however much hangs on what is edited. */
export const PanelFoot = ({ isSaving, children }: { isSaving: boolean; children?: ReactNode }) => (
  <ActionBar>
    {children}
    <SubmitButton className="flex-1" disabled={isSaving}>
      Zapisz
    </SubmitButton>
  </ActionBar>
)
