import { Tabs as Base } from '@base-ui/react/tabs'
import { type ReactNode, useEffect, useRef } from 'react'
import { cx } from '../cx'
import { useAfterFrame } from '../layout/useAfterFrame'

type Entry = {
  label: ReactNode
  count?: number | string
  /** The entries counted here are wrong: late, refused, missing. */
  wrong?: boolean
  /** They wait for somebody. */
  waiting?: boolean
}

export type Tab<Value extends string = string> = Entry & { value: Value; disabled?: boolean }

function Name({ label, count, wrong, waiting }: Entry) {
  return (
    <>
      {label} <Count value={count} wrong={wrong} waiting={waiting} />
    </>
  )
}

/** A number beside a word. One that tells of trouble disappears at zero. */
export function Count({
  value,
  wrong = false,
  waiting = false,
}: {
  value?: number | string
  wrong?: boolean
  waiting?: boolean
}) {
  if (value === undefined || ((wrong || waiting) && value === 0)) return null
  return (
    <span className="k-count" data-tone={wrong ? 'wrong' : waiting ? 'wait' : undefined}>
      {value}
    </span>
  )
}

/** Parts of one page, each in a TabPanel, or, without panels, the states of a list. */
export function Tabs<Value extends string>({
  tabs,
  value,
  onValueChange,
  className,
  children,
  'aria-label': label,
}: {
  tabs: Tab<Value>[]
  value: Value
  onValueChange: (value: Value) => void
  className?: string
  children?: ReactNode
  'aria-label'?: string
}) {
  const list = useRef<HTMLDivElement>(null)
  const before = useRef(value)
  const isDue = useAfterFrame()
  // what was opened from elsewhere on the page may lie outside a phone's strip of tabs
  useEffect(() => {
    if (before.current === value) return
    before.current = value
    list.current?.querySelector('[aria-selected=true]')?.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  }, [value])
  // a number that comes later pushes the open tab's end out of a phone's strip
  const counts = tabs.map(({ count }) => count).join()
  useEffect(() => {
    const strip = list.current!
    const tab = strip.querySelector('[aria-selected=true]')?.getBoundingClientRect()
    const hidden = tab ? tab.right - strip.getBoundingClientRect().right : 0
    if (tab && hidden > 0 && hidden < tab.width) strip.scrollLeft += hidden
  }, [counts])
  return (
    <Base.Root value={value} onValueChange={(chosen: Value) => onValueChange(chosen)}>
      <Base.List ref={list} className={cx('k-tabs min-h-control', className)} aria-label={label}>
        {isDue &&
          tabs.map((tab) => (
            <Base.Tab key={tab.value} className="k-tab" value={tab.value} disabled={tab.disabled}>
              <Name {...tab} />
            </Base.Tab>
          ))}
      </Base.List>
      {children}
    </Base.Root>
  )
}

/** Mounted while its tab is chosen; `keep` leaves it in place with what was typed in it. */
export function TabPanel({
  value,
  keep,
  className,
  children,
}: {
  value: string
  keep?: boolean
  className?: string
  children: ReactNode
}) {
  return (
    <Base.Panel value={value} keepMounted={keep} className={className}>
      {children}
    </Base.Panel>
  )
}
