import { type ComponentType, lazy, Suspense } from 'react'
import { useLocation } from 'react-router'
import { isNativeShell } from '@/core/native/shell'

const SALES_CHAT_PATHS = ['/', '/blog', '/kontakt', '/dokumentacja', '/faq']
const SALES_CHAT_PATH_PREFIXES = ['/blog/', '/dokumentacja/']

/** The public site offers its chat by this file; there is none until it does. */
const [load] = Object.values(
  import.meta.glob<ComponentType>('/src/public/SalesChatWidget.tsx', { import: 'SalesChatWidget' }),
)
const nothing: ComponentType = () => null
// a page without the chat is better than no page
const SalesChatWidget =
  load &&
  lazy(() =>
    load().then(
      (chat) => ({ default: chat }),
      () => ({ default: nothing }),
    ),
  )

/** Offers a talk with the sales assistant on the public pages where somebody decides. */
export function SalesChatWidgetLoader() {
  const { pathname } = useLocation()
  const isOffered =
    SALES_CHAT_PATHS.includes(pathname) || SALES_CHAT_PATH_PREFIXES.some((prefix) => pathname.startsWith(prefix))
  if (!SalesChatWidget || !isOffered || isNativeShell()) return null
  return (
    <Suspense>
      <SalesChatWidget />
    </Suspense>
  )
}
