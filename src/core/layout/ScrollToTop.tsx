import { useLayoutEffect } from 'react'
import { useLocation } from 'react-router'

/** Another page begins at its top. */
export function ScrollToTop() {
  const { pathname } = useLocation()
  useLayoutEffect(() => {
    window.scrollTo(0, 0)
  }, [pathname])
  return null
}
