/*
 * Renders a card of the person who has a thing, with contact data, the period and whatever actions
 * the caller passes in. Missing parts drop out one by one: without an end date only the start is
 * shown, and without a note its line is absent.
 */
import { UserRound } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { writeDay } from '@/core/dates'
import { useActionPermissions } from '@/core/permissions'
import { PhoneLink } from '@/core/PhoneLink'
import { useLanguage } from '@/core/texts'
import { Avatar } from '@/core/ui'

/** Who has a thing now, since when, and the way to him. */
export function HolderCard({
  person,
  since,
  until,
  note,
  children,
}: {
  /**
   * With null the card still appears with its dates, but under the text for a missing name and
   * without a link to a profile.
   */
  person: { id: string; full_name: string | null; email: string | null; phone?: string | null } | null
  since: string
  until: string | null
  note?: ReactNode
  /** What one does with it. */
  children?: ReactNode
}) {
  const { t, locale } = useLanguage()
  // Concerns only the link: who may not view employees still sees the name, the contact data and
  // the period.
  const mayOpen = useActionPermissions().canPerformAction('employees', 'view')
  return (
    <div className="grid grid-cols-[auto_minmax(0,1fr)] gap-x-4 gap-y-3 text-sm">
      <Avatar>
        <UserRound aria-hidden />
      </Avatar>
      <div>
        <b className="text-base">{person?.full_name || t('equipmentProfile.noName')}</b>
        {person?.email && <p className="truncate">{person.email}</p>}
        {person?.phone && <PhoneLink number={person.phone} />}
        <p className="k-soft">
          {t('equipmentProfile.from')} {writeDay(since, locale)}
          {until && `, ${t('equipmentProfile.until')} ${writeDay(until, locale)}`}
        </p>
        {note && <p className="k-soft">{note}</p>}
      </div>
      <div className="col-span-2 flex flex-wrap gap-2">
        {children}
        {person && mayOpen && (
          <Link className="k-btn" to={`/dashboard/employees/${person.id}`}>
            {t('equipmentProfile.viewProfile')}
          </Link>
        )}
      </div>
    </div>
  )
}
