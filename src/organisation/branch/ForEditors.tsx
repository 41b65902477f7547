import type { ReactNode } from 'react'
import { useModulePermissions } from '@/core/permissions'

/** Whoever may only look at branches reads what stands in it and changes nothing. A new branch is open to who adds it. */
export function ForEditors({ isNew = false, children }: { isNew?: boolean; children: ReactNode }) {
  const { canEdit } = useModulePermissions('branches')
  return (
    <fieldset disabled={!canEdit && !isNew} className="contents">
      {children}
    </fieldset>
  )
}
