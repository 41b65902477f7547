/*
 * Fills the viewport with one centred spinner while a page waits.
 */
import { Spinner } from '@/core/ui'

export const FullPageSpinner = () => (
  <main className="grid min-h-dvh place-items-center">
    <Spinner />
  </main>
)
