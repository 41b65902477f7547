import { Spinner } from '@/core/ui'

/** Stands in while a screen's own code is on its way. */
export const PageLoader = () => (
  <main className="grid min-h-dvh place-items-center">
    <Spinner />
  </main>
)
