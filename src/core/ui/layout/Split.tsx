import { ArrowLeft } from 'lucide-react'
import { useEffect, useRef, type KeyboardEvent, type ReactNode } from 'react'
import { IconButton } from '../buttons/Button'
import { useKitTexts } from '../texts/KitTexts'
import './split.css'

/**
 * A list and what is open beside it: tasks, requests, answers to approve. Below 1024 px the open one lies over the page; its
 * arrow and Escape lead back to the row that opened it.
 */
export function Split({
  list,
  title,
  tools,
  onClose,
  empty,
  children,
}: {
  /** Usually large Rows, the open one `selected`. */
  list: ReactNode
  /** Of what is open; without it nothing is. */
  title?: ReactNode
  /** Beside the title. */
  tools?: ReactNode
  onClose: () => void
  /** Beside the list while nothing is open. */
  empty?: ReactNode
  children?: ReactNode
}) {
  const texts = useKitTexts()
  const pane = useRef<HTMLElement>(null)
  const isOpen = title !== undefined && title !== null
  const covers = () => pane.current !== null && getComputedStyle(pane.current).position === 'fixed'

  useEffect(() => {
    if (!isOpen || !covers()) return
    const opener = document.activeElement
    pane.current!.focus()
    return () => {
      if (opener instanceof HTMLElement) opener.focus()
    }
  }, [isOpen])

  const leave = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.defaultPrevented || !covers()) return
    event.preventDefault()
    onClose()
  }
  return (
    <div className="k-split">
      <div>{list}</div>
      {isOpen ? (
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- hears the Escape of what is in it
        <article ref={pane} className="k-split__open" tabIndex={-1} onKeyDown={leave}>
          <header>
            <span className="k-split__back">
              <IconButton icon={ArrowLeft} label={texts.back} onClick={onClose} />
            </span>
            <h2>{title}</h2>
            {tools}
          </header>
          {children}
        </article>
      ) : (
        <div className="k-split__empty">{empty}</div>
      )}
    </div>
  )
}
