import { useLayoutEffect } from 'react'
import { useLocation } from 'react-router'

/** Another page begins at its top. */
export function ScrollToTop() {
  const { pathname } = useLocation()
  // newer browsers answer with a promise, which is no way to end an effect
  useLayoutEffect(() => void window.scrollTo(0, 0), [pathname])
  return null
}
