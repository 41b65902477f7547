/*
 * Lists the lines of the bill, split into rounds where the branch serves tables. Grouping keeps
 * each line's place in the cart, since rows are found and changed by it. When another line becomes
 * the last, the open one is closed and the last scrolls into sight.
 */
import { X } from 'lucide-react'
import { useLayoutEffect, useMemo } from 'react'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'
import { useTill } from '../screen/TillProvider'
import { CartLineRow } from './CartLineRow'
import { isFixed } from './lines'
import { closeLine } from './openLine'
import { removeSection, sectionOf } from './sections'
import { type SaleLine, useSale } from './state'

interface PlacedLine {
  item: SaleLine
  /** its place in the cart */
  index: number
}

/** The lines of each round; without rounds, all in one. */
function groupsOf(cart: readonly SaleLine[], bySection: boolean): [number, PlacedLine[]][] {
  const groups = new Map<number, PlacedLine[]>()
  for (const [index, item] of cart.entries()) {
    const number = bySection ? sectionOf(item) : 1
    const group = groups.get(number)
    if (group) group.push({ item, index })
    else groups.set(number, [{ item, index }])
  }
  return [...groups].toSorted(([one], [other]) => one - other)
}

/**
 * The name on the first line wins, then that of the section; an empty one falls through to the
 * default name with the number. The only round cannot be removed.
 */
function SectionTitle({ number, lines }: { number: number; lines: readonly PlacedLine[] }) {
  const { t } = useLanguage()
  const { defaultSectionName } = useTill()
  const sections = useSale((sale) => sale.sections)
  return (
    <h2>
      {lines[0]!.item.section_name ||
        sections.find((section) => section.number === number)?.name ||
        `${defaultSectionName} ${number}`}
      <span>{t('till.lineCount', { count: lines.length })}</span>
      {sections.length > 1 && (
        <IconButton icon={X} label={t('till.removeRound')} onClick={() => removeSection(number)} />
      )}
    </h2>
  )
}

export function CartLines() {
  const { t } = useLanguage()
  const { tableService } = useTill()
  const cart = useSale((sale) => sale.cart)
  const groups = useMemo(() => groupsOf(cart, tableService), [cart, tableService])
  // A changed quantity or price leaves this id as it is, so editing does not close the line being
  // edited.
  const newest = cart.at(-1)?.lineId
  useLayoutEffect(() => {
    closeLine()
    // what was added comes into sight, once the frame is laid out anyway
    const frame = requestAnimationFrame(() =>
      document.getElementById(`cart-item-${cart.length - 1}`)?.scrollIntoView({ block: 'nearest' }),
    )
    // Drops a scroll still waiting when another line follows within the frame.
    return () => cancelAnimationFrame(frame)
  }, [newest]) // eslint-disable-line react/exhaustive-deps -- and not what was changed
  if (!cart.length) return <p className="k-bill__empty">{t('pos.emptyCartMessage')}</p>

  // One line that is not yet fixed is enough to mark the round as new.
  return groups.map(([number, lines]) => (
    <section key={number} className={lines.every(({ item }) => isFixed(item)) ? 'k-round' : 'k-round k-round--new'}>
      {tableService && <SectionTitle number={number} lines={lines} />}
      {lines.map(({ item, index }) => (
        <CartLineRow key={item.lineId} item={item} index={index} showSectionSelector={tableService} />
      ))}
    </section>
  ))
}
