import { PasswordExpiryGate, ProtectedRoute } from '@/auth'
import { DashboardLayout } from '@/core/layout'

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
