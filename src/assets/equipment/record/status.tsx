/*
 * Maps the stored status strings of a piece to a label, a tone and an icon, and answers questions
 * about them from that table. A tone decides between a badge and soft text.
 */
import { CircleAlert, type LucideIcon, Wrench } from 'lucide-react'
import { type TextKey, useLanguage } from '@/core/texts'
import { Badge, type Tone } from '@/core/ui'

interface Look {
  label: TextKey
  tone?: Tone
  icon?: LucideIcon
}

export const EQUIPMENT_STATUSES = {
  dobry: { label: 'equipment.statusGood' },
  zepsuty: { label: 'equipment.statusBroken', tone: 'wrong', icon: CircleAlert },
  w_serwisie: { label: 'equipment.statusInService', tone: 'wait', icon: Wrench },
  sprzedany: { label: 'equipment.statusSold' },
  zniszczony: { label: 'equipment.statusDestroyed' },
} as const satisfies Record<string, Look>

/**
 * Widened to string keys, so that a status outside the table can be looked up and gives undefined.
 */
const looks: Record<string, Look> = EQUIPMENT_STATUSES

/**
 * Judged by tone: zepsuty and w_serwisie count, while dobry, sold, destroyed and unknown ones do
 * not.
 */
export const isOutOfOrder = (status: string) => looks[status]?.tone !== undefined
export const isGone = (status: string) => status === 'sprzedany' || status === 'zniszczony'

/** What works needs no badge; a state that the product has no word for stands as it is. */
export function EquipmentStatusBadge({ status, good }: { status: string; good?: TextKey }) {
  const { t } = useLanguage()
  const look = looks[status]
  const label = look ? t((status === 'dobry' && good) || look.label) : status
  return look?.tone ? (
    <Badge tone={look.tone} icon={look.icon}>
      {label}
    </Badge>
  ) : (
    <span className="k-soft">{label}</span>
  )
}
