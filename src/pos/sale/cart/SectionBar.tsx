import { Plus } from 'lucide-react'
import { Button, Count } from '@/core/ui'
import { activateSection, addSection, sectionOf } from './sections'
import { useSale } from './state'

/** The rounds of a table's bill; new lines go to the chosen one. */
export function SectionBar() {
  const sections = useSale((sale) => sale.sections)
  const active = useSale((sale) => sale.activeSection)
  const cart = useSale((sale) => sale.cart)
  return (
    <fieldset className="k-strip k-sections" aria-label="Rundy">
      {sections.map(({ number, name }) => {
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
      <Button icon={Plus} title="Dodaj nową sekcję/rundę" onClick={addSection}>
        Dodaj
      </Button>
      <output>→ {sections.find(({ number }) => number === active)?.name}</output>
    </fieldset>
  )
}
