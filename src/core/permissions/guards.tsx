/*
 * Decides while rendering whether a part of a screen or a whole page appears. Both guards hold
 * their content back until the permissions are loaded, then give either the content or a
 * replacement. The gate asks for the right to the action alone, while the route also asks whether
 * the module is open to the user.
 */
import { Lock } from 'lucide-react'
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { Alert, AlertDescription, AlertTitle } from '@/core/ui'
import { WaitingSales } from '@/core/waitingSales'
import { useOrganization } from '../organisation/context'
import { ShutOut } from '../organisation/ShutOut'
import type { ModuleName, PermissionAction } from './records'
import { usePermissions } from './usePermissions'

function Refusal({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Alert variant="destructive">
      <Lock aria-hidden />
      <AlertTitle>{title}</AlertTitle>
      <AlertDescription>{children}</AlertDescription>
    </Alert>
  )
}

/** Shows its content to whoever may perform the action; to others the fallback, a message, or nothing. */
export function PermissionGate({
  module,
  action,
  children,
  fallback,
  showAlert = false,
}: {
  module: ModuleName
  action: PermissionAction
  children: ReactNode
  fallback?: ReactNode
  showAlert?: boolean
}) {
  const { t } = useLanguage()
  const { loading, hasModulePermission } = usePermissions()
  // Not even the fallback appears yet, so nobody who is allowed sees a refusal flash by first.
  if (loading) return null
  if (hasModulePermission(module, action)) return children
  // A falsy fallback such as `null` counts as none, and `showAlert` then decides.
  if (fallback) return fallback
  return showAlert ? <Refusal title={t('access.noAccess')}>{t('access.noPermission')}</Refusal> : null
}

/** Shows a page to whoever may open the module and view it. */
export function ModuleRoute({ module, children }: { module: ModuleName; children: ReactNode }) {
  const { t } = useLanguage()
  const { hasModuleAccess, isShutOut } = useOrganization()
  const { loading, hasModulePermission } = usePermissions()
  if (loading) return <p className="grid h-64 place-items-center text-soft">{t('access.loading')}</p>
  // Kept by itself because the refusal is worded by it: an open module without the right to view
  // gives 'access.noAccess', a closed one 'access.moduleUnavailable'.
  const isOpen = hasModuleAccess(module)
  if (isOpen && hasModulePermission(module, 'view')) return children
  return (
    <div className="grid gap-4">
      {isShutOut ? (
        <ShutOut />
      ) : (
        <Refusal title={t(isOpen ? 'access.noAccess' : 'access.moduleUnavailable')}>
          {isOpen && t('access.noViewPermission')} {t('access.contactAdmin')}
        </Refusal>
      )}
      {module === 'pos' && <WaitingSales />}
    </div>
  )
}
