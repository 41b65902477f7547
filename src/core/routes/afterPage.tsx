import { type ComponentType, Suspense, useEffect, useState } from 'react'
import { atRest } from '@/core/network'
import { lazyWithReload } from './lazyWithReload'

/**
 * A part that a page opens over itself, such as a form: its code comes when the page has its rows, or when the part is wanted
 * before that.
 *
 *   const NewRegister = afterPage(async () => (await import('./NewRegister')).NewRegister, ({ open }) => open)
 */
export function afterPage<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  isWanted: (props: Props) => boolean = () => true,
) {
  const Part = lazyWithReload(async () => ({ default: await load() }))
  return function AfterPage(props: Props) {
    const [isOpened, setOpened] = useState(false)
    if (!isOpened && isWanted(props)) setOpened(true)
    useEffect(() => {
      let isShown = true
      // a failure shows when the part is opened
      void atRest().then(() => {
        if (isShown) Part.preload().catch(() => undefined)
      })
      return () => {
        isShown = false
      }
    }, [])
    return (
      isOpened && (
        <Suspense>
          <Part {...props} />
        </Suspense>
      )
    )
  }
}
