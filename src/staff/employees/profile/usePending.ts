import { useState } from 'react'
import type { ModuleName } from '@/core/permissions'
import type { PendingRights, Rights } from '@/permissions'

/** What some tabs leave to "Zaktualizuj", besides the entries of the form. */
export interface Pending {
  permissions: PendingRights
  /** ids of the positions that the person can fill; null until somebody changes them */
  positions: string[] | null
}

const nothing: Pending = { permissions: {}, positions: null }

export function usePending() {
  const [pending, setPending] = useState(nothing)
  return {
    pending,
    onPermissionChange: (module: ModuleName, changed: Rights) =>
      setPending((now) => ({
        ...now,
        permissions: { ...now.permissions, [module]: { ...now.permissions[module], ...changed } },
      })),
    onPositionsChange: (positions: string[] | null) => setPending((now) => ({ ...now, positions })),
    /** What was changed since stays. */
    onSaved: (saved: Pending) =>
      setPending((now) => ({
        permissions: now.permissions === saved.permissions ? nothing.permissions : now.permissions,
        positions: now.positions === saved.positions ? null : now.positions,
      })),
    discard: () => setPending(nothing),
    changes: Object.keys(pending.permissions).length + (pending.positions ? 1 : 0),
  }
}
