/*
 * Draws the sidebar, the notices and the routed page, and runs the effects that concern the whole
 * frame: the title, the till's redirect and the scroll position. The page is held back until
 * `useAfterFrame` says that the frame is there. The window's width and the till state together
 * give `isRail`, which both the styles and the sidebar follow.
 */
import { useEffect, useLayoutEffect, useRef, useSyncExternalStore } from 'react'
import { useLocation, useNavigate, useOutlet } from 'react-router'
import { AiChatWidget } from '@/core/assistant'
import { HaccpAlertBanner, NewTaskBanner } from '@/core/banners'
import { InstallPrompt } from '@/core/install'
import { usePosTerminal } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { HeaderExtras, useAfterFrame, useEndOfStart, useSaidAtRoot } from '@/core/ui'
import { isAt, SIDEBAR_NAV_ITEMS } from './navigation'
import { OfflineBar } from './OfflineBar'
import { Sidebar } from './Sidebar'
import { useBlockPrintShortcuts } from './useBlockPrintShortcuts'
import { UserMenu } from './UserMenu'
import { useTrainingFirst } from './useTrainingFirst'
import { useWorkOfRooms } from './useWorkOfRooms'

/**
 * One object serves the subscription and the snapshot. 75rem is 1200 pixels at a font size of 16.
 */
const wide = window.matchMedia('(min-width: 75rem)')
/**
 * Kept outside the component: a new function on each render would make React subscribe again each
 * time.
 */
const onResize = (listener: () => void) => {
  wide.addEventListener('change', listener)
  return () => wide.removeEventListener('change', listener)
}

/** A shared till sells and does nothing else. */
function useStayOnPos(isTerminal: boolean): void {
  const { pathname } = useLocation()
  const navigate = useNavigate()
  const isAway = isTerminal && !pathname.startsWith('/dashboard/pos')
  // `replace` keeps the refused page out of the history, where Back would only lead to the same
  // redirect.
  useEffect(() => {
    if (isAway) void navigate('/dashboard/pos', { replace: true })
  }, [isAway, navigate])
}

/** Tabs of the browser, its history and a screen reader name the page as the sidebar does. */
function usePageTitle(): void {
  const { t } = useLanguage()
  const { pathname } = useLocation()
  // Searches the full list and not the user's own, so a page has its name even where his sidebar
  // lacks the entry. `/dashboard/employees/7b5f` is named after `/dashboard/employees`.
  const entry = SIDEBAR_NAV_ITEMS.flatMap(({ items }) => items).findLast(({ href }) => isAt(href, pathname))
  const title = entry ? `${t(entry.nameKey)} – Kelmora` : 'Kelmora'
  useEffect(() => {
    document.title = title
    return () => {
      document.title = 'Kelmora'
    }
  }, [title])
}

/** The frame of every signed-in screen. */
export function DashboardLayout() {
  const { t } = useLanguage()
  const { pathname } = useLocation()
  const { isTerminal } = usePosTerminal()
  const page = useOutlet()
  const isFrameThere = useAfterFrame()
  useEndOfStart(isFrameThere)
  const isWide = useSyncExternalStore(onResize, () => wide.matches)
  const frame = useRef<HTMLDivElement>(null)
  const content = useRef<HTMLElement>(null)
  useStayOnPos(isTerminal)
  useTrainingFirst()
  useBlockPrintShortcuts()
  useWorkOfRooms()
  usePageTitle()
  useSaidAtRoot('frame')
  // Holds the first path from the start, so the effect scrolls only after a real change of page.
  const shownPath = useRef(pathname)
  useLayoutEffect(() => {
    // scrolling lays out the whole page: a new one is at its top already
    if (shownPath.current === pathname) return
    shownPath.current = pathname
    // here it is not the window that scrolls
    frame.current?.scrollTo(0, 0)
  }, [pathname])

  const isRail = !isWide || isTerminal
  return (
    <div ref={frame} className="k-app" data-rail={isRail || undefined}>
      <a
        href="#content"
        className="k-btn k-btn--primary k-skip"
        onClick={(event) => {
          // The default would write `#content` into the address. `main` can take the focus only
          // because of its `tabIndex`.
          event.preventDefault()
          content.current?.focus()
        }}
      >
        {t('layout.skip')}
      </a>
      <Sidebar isRail={isRail} />
      <div className="k-page">
        <header className="k-who">
          <UserMenu />
        </header>
        <div className="k-notices">
          <NewTaskBanner />
          <HaccpAlertBanner />
          <OfflineBar />
        </div>
        <main ref={content} id="content" tabIndex={-1}>
          <HeaderExtras value={<span className="k-who__place" />}>{isFrameThere && page}</HeaderExtras>
        </main>
      </div>
      <InstallPrompt />
      <AiChatWidget />
    </div>
  )
}
