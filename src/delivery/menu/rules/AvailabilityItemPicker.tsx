/*
 * Shows a searchable list of checkboxes from which items are chosen for one part of a rule. It
 * keeps just the search text; the chosen ids belong to the parent, which changes them when
 * onToggle reports an id.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Checkbox, SearchInput } from '@/core/ui'
import type { ItemOption } from './itemOptions'

export function AvailabilityItemPicker({
  label,
  options,
  chosen,
  onToggle,
  disabledIds,
}: {
  label: string
  options: readonly ItemOption[]
  /**
   * May hold ids that the search hides at the moment; they stay chosen and still count in the
   * number under the list.
   */
  chosen: readonly string[]
  onToggle: (id: string) => void
  /**
   * These stay visible but cannot be ticked or unticked here.
   */
  disabledIds: readonly string[]
}) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  // An empty search leaves an empty string, which every name contains, so the whole list is shown.
  // " Marg " becomes "marg" and finds "Margherita" as a name, a dish or a category. An item
  // without a dish is matched by the other two.
  const wanted = search.trim().toLowerCase()
  const found = options.filter(({ name, dish, category }) =>
    [name, dish, category].some((words) => words?.toLowerCase().includes(wanted)),
  )
  return (
    <fieldset className="grid min-w-0 content-start gap-2">
      <legend className="k-label pb-1">{label}</legend>
      <SearchInput
        aria-label={`${label}: ${t('deliveryMenu.rules.search')}`}
        placeholder={t('deliveryMenu.rules.search')}
        value={search}
        onValueChange={setSearch}
      />
      <div className="h-56 overflow-auto rounded-md border border-edge bg-sheet px-3 py-1">
        {found.length === 0 && <p className="py-2 text-sm text-soft">{t('deliveryMenu.rules.notFound')}</p>}
        {found.map(({ id, name, dish, category, isActive }) => (
          <Checkbox
            key={id}
            value={chosen.includes(id)}
            disabled={disabledIds.includes(id)}
            onValueChange={() => onToggle(id)}
            label={
              <>
                {name} <small className="text-soft">{dish ? `${dish} · ${category}` : category}</small>{' '}
                {!isActive && <Badge>{t('deliveryMenu.rules.off')}</Badge>}
              </>
            }
          />
        ))}
      </div>
      <p className="h-5 text-sm text-soft">
        {chosen.length > 0 && t('deliveryMenu.rules.chosen', { count: chosen.length })}
      </p>
    </fieldset>
  )
}
