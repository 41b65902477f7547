/*
 * Draws the navigation in two forms: on wide windows all entries under their groups, on a rail the
 * groups alone, one of which may be open. `useNavigation` supplies the groups, `Sidebar` keeps the
 * name of the open one, and each `Group` reports presses back through its callbacks. An open panel
 * closes on Escape, on a press of its button, an entry, the cross or the scrim, and when the focus
 * moves on to something outside its group.
 */
import { X } from 'lucide-react'
import { type FocusEvent, type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { Link, NavLink, useLocation } from 'react-router'
import { useLanguage } from '@/core/texts'
import { IconButton, useSaidAtRoot } from '@/core/ui'
import { UpdateButton } from '@/core/version'
import { isAt, type NavGroup, useNavigation } from './navigation'
import { OrganizationSwitch } from './OrganizationSwitch'

/** The product's name; its ring stands alone where there is no room for the letters. */
const Brand = () => (
  <Link to="/dashboard" className="k-logo k-brand">
    <span aria-hidden>
      <b>Kelm</b>
      <i />
      <b>ra</b>
    </span>
    <span className="k-sr">Kelmora</span>
  </Link>
)

/** By hand: `scrollIntoView` would also let the keyboard begin at this entry instead of at the top of the page. */
function showCurrent(list: HTMLElement): void {
  const entry = list.querySelector('[aria-current]')?.getBoundingClientRect()
  // In the wide form a page below an entry marks no entry, and the list stays where it is.
  if (!entry) return
  const { top, bottom } = list.getBoundingClientRect()
  // Scrolls by just the part that is cut off: an entry that ends at 640 in a list that ends at 600
  // moves it by 40.
  if (entry.bottom > bottom) list.scrollTop += entry.bottom - bottom
  else if (entry.top < top) list.scrollTop -= top - entry.top
}

/** All entries, or on narrower windows their groups: a press on one opens its entries beside them. */
export function Sidebar({ isRail }: { isRail: boolean }) {
  const { t } = useLanguage()
  const { pathname } = useLocation()
  const groups = useNavigation()
  // The `nameKey` of the open group. As there is one value for all groups, opening another closes
  // the first.
  const [opened, setOpened] = useState<string | null>(null)
  const close = () => setOpened(null)

  useSaidAtRoot('dock', groups.length > 0)
  const list = useRef<HTMLDivElement>(null)
  // The number of groups counts too: when they appear or change after the first render, the
  // current entry may have to be brought into view again.
  useEffect(() => {
    if (list.current) showCurrent(list.current)
  }, [pathname, groups.length])

  const onKeyDown = ({ key, currentTarget }: KeyboardEvent) => {
    // Only the rail's group buttons have both this class and `aria-expanded`, so Escape does
    // nothing in the wide form.
    const button = currentTarget.querySelector<HTMLElement>('.k-group__name[aria-expanded="true"]')
    if (key !== 'Escape' || !button) return
    // The panel may hold the focus and is about to be removed; without this the keyboard would
    // lose its place.
    button.focus()
    close()
  }
  const closeWhenLeft = ({ target, relatedTarget }: FocusEvent) => {
    // `relatedTarget` is null when nothing else takes the focus, as after a press on plain text;
    // the panel then stays open.
    if (relatedTarget && !target.closest('.k-group')?.contains(relatedTarget)) close()
  }
  return (
    <>
      {/* oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- hears the Escape of the entries in it */}
      <nav className="k-side" aria-label={t('layout.menu')} onKeyDown={onKeyDown} onBlur={closeWhenLeft}>
        <Brand />
        <UpdateButton />
        <OrganizationSwitch />
        {groups.length > 0 && (
          <div ref={list} className="k-groups">
            <ul>
              {groups.map((group) => (
                <Group
                  key={group.nameKey}
                  group={group}
                  isRail={isRail}
                  isOpen={opened === group.nameKey}
                  onOpen={() => setOpened(group.nameKey)}
                  onClose={close}
                />
              ))}
            </ul>
          </div>
        )}
      </nav>
      {isRail && opened && <div aria-hidden className="k-scrim" onClick={close} />}
    </>
  )
}

/**
 * Takes one of three forms: a heading over its entries, a plain link for a rail's group with one
 * entry, or a button with a panel beside it.
 */
function Group({
  group: { nameKey, icon: Icon, items },
  isRail,
  isOpen,
  onOpen,
  onClose,
}: {
  group: NavGroup
  isRail: boolean
  isOpen: boolean
  onOpen: () => void
  onClose: () => void
}) {
  const { t } = useLanguage()
  const { pathname } = useLocation()
  const name = t(nameKey)
  // a page below an entry, such as an employee's profile, marks its group and no entry
  const isCurrent = items.some(({ href }) => isAt(href, pathname))
  // Used by the wide list and the panel alike. A link has to close the panel itself, since a
  // change of path does not touch `opened`.
  const entries = items.map(({ nameKey: entryKey, href, icon: EntryIcon }) => (
    <li key={href}>
      <NavLink to={href} end className="k-entry" onClick={onClose}>
        {isRail && <EntryIcon aria-hidden />}
        {t(entryKey)}
      </NavLink>
    </li>
  ))

  if (!isRail)
    return (
      <li className="k-group" data-current={isCurrent || undefined}>
        <span className="k-group__name">
          <Icon aria-hidden />
          {name}
        </span>
        <ul aria-label={name}>{entries}</ul>
      </li>
    )

  // Counted after the rights have been applied, so the same group can be a link for one user and a
  // button for another.
  const [only, ...others] = items
  if (only && others.length === 0)
    return (
      <li className="k-group" data-current={isCurrent || undefined}>
        <NavLink to={only.href} end className="k-group__name" onClick={onClose}>
          <only.icon aria-hidden />
          {t(only.nameKey)}
        </NavLink>
      </li>
    )

  // The entries are in the document only while the group is open, so Tab does not pass through
  // hidden links.
  return (
    <li className="k-group" data-current={isCurrent || undefined}>
      <button
        type="button"
        className="k-group__name"
        aria-current={isCurrent || undefined}
        aria-expanded={isOpen}
        onClick={isOpen ? onClose : onOpen}
      >
        <Icon aria-hidden />
        {name}
      </button>
      {isOpen && (
        <div className="k-entries">
          <header>
            <h2>{name}</h2>
            <IconButton icon={X} label={t('common.close')} onClick={onClose} />
          </header>
          <ul aria-label={name}>{entries}</ul>
        </div>
      )}
    </li>
  )
}
