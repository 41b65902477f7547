import { Spinner } from '@/core/ui'

/** Stands in while a screen's own code is on its way, on a page of its own or in the frame. */
export const PageLoader = () => (
  <div className="grid min-h-[70dvh] place-items-center">
    <Spinner />
  </div>
)
