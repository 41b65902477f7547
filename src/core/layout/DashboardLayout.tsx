import { Outlet } from 'react-router'

/** The frame of every signed-in screen. */
export const DashboardLayout = () => (
  <main className="min-h-dvh bg-sheet px-8 pb-8">
    <Outlet />
  </main>
)
