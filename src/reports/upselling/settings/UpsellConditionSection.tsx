/*
 * Draws an editable list of conditions without any state of its own. Renaming, picking items,
 * adding and removing each build a whole new array for onChange, and the screen changes only when
 * the caller hands that array back as conditions. Menu and branches are merely passed on to the
 * picker of each condition.
 */
import { type LucideIcon, Plus, Trash2 } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, IconButton, TextInput } from '@/core/ui'
import type { UpsellCondition } from '../sections'
import type { UpsellMenu } from '../useUpselling'
import { UpsellItemPicker } from './UpsellItemPicker'

/** One of the three parts of a configuration: an order has to meet all of its conditions. */
export function UpsellConditionSection({
  title,
  description,
  icon: Icon,
  conditions,
  onChange,
  ...offer
}: {
  title: string
  description: string
  icon: LucideIcon
  /**
   * May be empty, which brings up the hint and the button for a first condition. Removing is
   * offered from two conditions on, so a single one can be changed here but not taken away.
   */
  conditions: readonly UpsellCondition[]
  menu: UpsellMenu
  branches: readonly { id: string; name: string }[]
  onChange: (conditions: UpsellCondition[]) => void
}) {
  const { t, count } = useLanguage()
  // Conditions carry no id, so the place in the list tells which one is meant. The changes can be
  // partial: a new name leaves the ids as they were, and new ids leave the name.
  const change = (place: number, changes: Partial<UpsellCondition>) =>
    onChange(conditions.map((condition, at) => (at === place ? { ...condition, ...changes } : condition)))
  const add = () => {
    // Numbered by the length of the list, so after two conditions the next is called by 3. It is
    // only a first suggestion, which the text field can change.
    const name = t('upselling.conditionName', { place: conditions.length + 1 })
    onChange([...conditions, { name, category_ids: [], product_ids: [] }])
  }
  return (
    <section className="min-w-0">
      <header className="flex items-center gap-2">
        <Icon aria-hidden className="size-5 flex-none" />
        <h3 className="flex-1 text-base">{title}</h3>
        <span className="text-sm text-soft">
          {conditions.length > 0 ? count(conditions.length, 'upselling.conditions') : t('upselling.noConditions')}
        </span>
      </header>
      <p className="mb-3 text-sm text-soft">{description}</p>
      {conditions.length === 0 && <p className="mb-3 text-sm">{t('upselling.addCondition')}</p>}
      <ol>
        {conditions.map((condition, place) => (
          <li key={place}>
            {place > 0 && <p className="py-2 text-center text-sm font-semibold text-soft">{t('upselling.and')}</p>}
            <div className="mb-2 flex items-center gap-2">
              <b className="w-5 flex-none">{place + 1}</b>
              <TextInput
                aria-label={t('upselling.conditionHint')}
                placeholder={t('upselling.conditionHint')}
                value={condition.name}
                onValueChange={(name) => change(place, { name })}
              />
              {conditions.length > 1 && (
                <IconButton
                  icon={Trash2}
                  label={t('upselling.removeCondition', { name: condition.name })}
                  onClick={() => onChange(conditions.filter((_, at) => at !== place))}
                />
              )}
            </div>
            <UpsellItemPicker condition={condition} onChange={(changes) => change(place, changes)} {...offer} />
          </li>
        ))}
      </ol>
      <Button variant="plain" icon={Plus} className="mt-2 -ml-4" onClick={add}>
        {t(conditions.length > 0 ? 'upselling.anotherCondition' : 'upselling.firstCondition')}
      </Button>
    </section>
  )
}
