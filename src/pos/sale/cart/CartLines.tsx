import { X } from 'lucide-react'
import { useLayoutEffect, useMemo } from 'react'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'
import { useTill } from '../screen/TillProvider'
import { CartLineRow } from './CartLineRow'
import { LineControls } from './LineControls'
import { isFixed } from './lines'
import { usePlateChoice } from './plates'
import { QuantityChoice } from './QuantityChoice'
import { removeSection, sectionOf } from './sections'
import { type SaleLine, useSale } from './state'

interface Round {
  key: string
  number: number
  isSent: boolean
  lines: SaleLine[]
}

/** Rounds in their order; what the kitchen has of a round stands apart from what was added to it. */
function roundsOf(cart: readonly SaleLine[], bySection: boolean): Round[] {
  const rounds = new Map<string, Round>()
  for (const line of cart) {
    const number = bySection ? sectionOf(line) : 1
    const isSent = isFixed(line)
    const key = `${number} ${isSent}`
    const round = rounds.get(key)
    if (round) round.lines.push(line)
    else rounds.set(key, { key, number, isSent, lines: [line] })
  }
  return [...rounds.values()].toSorted(
    (one, other) => one.number - other.number || Number(other.isSent) - Number(one.isSent),
  )
}

/** Brings what was added or opened into sight. */
function reveal(lineId: number | undefined): void {
  const line = document.querySelector(`[data-line="${lineId}"]`)
  const controls = line?.nextElementSibling?.matches('.k-line__more') ? line.nextElementSibling : null
  controls?.scrollIntoView({ block: 'nearest' })
  line?.scrollIntoView({ block: 'nearest' })
}

export function CartLines() {
  const { t } = useLanguage()
  const { tableService, defaultSectionName } = useTill()
  const cart = useSale((sale) => sale.cart)
  const openLine = useSale((sale) => sale.openLine)
  const sections = useSale((sale) => sale.sections)
  const rounds = useMemo(() => roundsOf(cart, tableService), [cart, tableService])
  const plate = usePlateChoice()
  const shown = openLine?.lineId ?? cart.at(-1)?.lineId
  useLayoutEffect(() => reveal(shown), [shown, openLine?.shows])
  if (!cart.length) return <p className="k-bill__empty">{t('pos.emptyCartMessage')}</p>

  return rounds.map(({ key, number, isSent, lines }) => (
    <section key={key} className={isSent ? 'k-round' : 'k-round k-round--new'}>
      {tableService && (
        <h2>
          {lines[0]!.section_name ||
            sections.find((section) => section.number === number)?.name ||
            `${defaultSectionName} ${number}`}
          <span>{lines.length} poz.</span>
          {!isSent && sections.length > 1 && (
            <IconButton
              icon={X}
              label="Usuń sekcję (produkty przeniesione do poprzedniej)"
              onClick={() => removeSection(number)}
            />
          )}
        </h2>
      )}
      {lines.flatMap((line) => {
        const shows = !plate && openLine?.lineId === line.lineId ? openLine.shows : null
        return [
          <CartLineRow
            key={line.lineId}
            line={line}
            isOpen={shows !== null}
            isOnPlate={plate?.includes(line.lineId)}
          />,
          // one for all lines: it is not made anew for every tap
          shows === 'quantity' && <QuantityChoice key="quantity" line={line} />,
          shows === 'all' && <LineControls key={`all ${line.lineId}`} line={line} />,
        ]
      })}
    </section>
  ))
}
