/*
 * Shows the rounds of the bill as buttons and marks the active one. A press goes to
 * activateSection, and since lines added in table service take their round from activeSection, the
 * choice holds for what is added next. Another round is opened through useNextRound, whose button
 * is locked while it is sending.
 */
import { Plus } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, Count } from '@/core/ui'
import { useNextRound } from '../kitchen/useNextRound'
import { activateSection, sectionOf } from './sections'
import { useSale } from './state'

/** The rounds of a table's bill; new lines go to the chosen one. */
export function SectionBar() {
  const { t } = useLanguage()
  const sections = useSale((sale) => sale.sections)
  const active = useSale((sale) => sale.activeSection)
  const cart = useSale((sale) => sale.cart)
  const { openNextRound, isSending } = useNextRound()
  return (
    <fieldset className="k-strip k-sections" aria-label={t('till.rounds')}>
      {sections.map(({ number, name }) => {
        // Counts lines and not pieces: one line of 3 pizzas adds 1. A round without lines shows no
        // count.
        const lines = cart.filter((line) => sectionOf(line) === number).length
        return (
          <button
            key={number}
            type="button"
            aria-pressed={number === active}
            data-pressed={number === active ? '' : undefined}
            onClick={() => activateSection(number)}
          >
            {name}
            {lines > 0 && <Count value={lines} />}
          </button>
        )
      })}
      <Button icon={Plus} title={t('till.addRound')} disabled={isSending} onClick={openNextRound}>
        {t('common.add')}
      </Button>
      <output>→ {sections.find(({ number }) => number === active)?.name}</output>
    </fieldset>
  )
}
