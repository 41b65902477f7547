import { Outlet } from 'react-router'
import { PosProvider } from '@/core/organisation'

/** All screens below /dashboard/pos share one branch. */
export default function PosLayout() {
  return (
    <PosProvider>
      <Outlet />
    </PosProvider>
  )
}
