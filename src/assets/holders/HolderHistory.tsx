/*
 * Lists the assignments of a thing, the first three to begin with and the rest after a press on
 * the button. The rows keep the order of the array, which is not sorted here, so the caller must
 * pass the newest first. An empty array renders nothing, not even the title.
 */
import { useState } from 'react'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, Row, Rows, Section } from '@/core/ui'

const SHOWN_FIRST = 3

interface Held {
  id: string
  assigned_date: string
  return_date: string | null
  notes: string | null
  profiles: { full_name: string | null } | null
}

/** Everybody who had a thing or will have it, the newest first. */
export function HolderHistory<One extends Held>({
  title,
  held,
  onOpen,
}: {
  title: string
  held: One[]
  onOpen?: (one: One) => void
}) {
  const { t } = useLanguage()
  // Goes one way only: once opened, the list stays whole until the component is unmounted.
  const [isWhole, showWhole] = useState(false)
  if (held.length === 0) return null
  const spanOf = ({ assigned_date, return_date }: One) =>
    return_date
      ? `${shortDay(assigned_date)} – ${shortDay(return_date)}`
      : `${t('equipmentProfile.from')} ${shortDay(assigned_date)}`
  return (
    <Section title={title}>
      <Rows>
        {(isWhole ? held : held.slice(0, SHOWN_FIRST)).map((one) => (
          <Row
            key={one.id}
            title={one.profiles?.full_name || t('equipmentProfile.noName')}
            note={[spanOf(one), one.notes].filter(Boolean).join(', ')}
            onOpen={onOpen && (() => onOpen(one))}
          />
        ))}
      </Rows>
      {!isWhole && held.length > SHOWN_FIRST && (
        <Button className="mt-3" onClick={() => showWhole(true)}>
          {t('equipmentProfile.showAll')} ({held.length})
        </Button>
      )}
    </Section>
  )
}
