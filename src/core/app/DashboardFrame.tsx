import { PasswordExpiryGate, ProtectedRoute } from '@/auth'
import { DashboardLayout } from '@/core/layout'
import { startInParts } from '@/core/ui'

// a frame first would only keep the till's cashiers waiting
if (window.location.pathname !== '/dashboard/pos/terminal') startInParts()

/** What stands around every screen below /dashboard. */
export default function DashboardFrame() {
  return (
    <ProtectedRoute>
      <PasswordExpiryGate>
        <DashboardLayout />
      </PasswordExpiryGate>
    </ProtectedRoute>
  )
}
