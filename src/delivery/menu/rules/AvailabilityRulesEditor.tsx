/*
 * Shows the availability rules in a folding section and swaps the list for a form while one of
 * them is edited or created. The working state decides which of the two is seen: a line's edit
 * button fills it from the saved rule, the new button fills it with the empty one, and closing the
 * form clears it. Saving and deleting are left to the callbacks of the parent, whose new rules
 * prop then brings the list up to date.
 */
import { Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Button, IconButton, More } from '@/core/ui'
import type { AvailabilityRule, SavedRule } from '../../serverFunctions'
import type { ItemOption } from './itemOptions'
import { RuleForm } from './RuleForm'
import { emptyRule, toWorkingRule, type WorkingRule } from './workingRule'

/** What goes off together: one switch for everything made of the same filling. */
export function AvailabilityRulesEditor({
  rules,
  isLoading,
  options,
  onSave,
  onDelete,
  isSaving,
}: {
  rules: readonly AvailabilityRule[]
  /**
   * Checked before the working rule, so neither the list nor the form is mounted while this is
   * true.
   */
  isLoading: boolean
  options: readonly ItemOption[]
  /**
   * Has to reject when saving fails: RuleForm closes as soon as the promise resolves.
   */
  onSave: (rule: SavedRule) => Promise<unknown>
  onDelete: (id: string) => Promise<unknown>
  isSaving: boolean
}) {
  const { t } = useLanguage()
  // Null shows the list. A rule with an id is an edit of a saved one, and a rule without an id is
  // new. The form copies this value when it mounts, so rules that are reloaded meanwhile do not
  // overwrite what is being edited.
  const [working, setWorking] = useState<WorkingRule | null>(null)
  return (
    <More
      className="mt-8"
      title={t('deliveryMenu.rules.title')}
      note={
        <>
          {t('deliveryMenu.rules.about')} <span className="k-count">{rules.length}</span>
        </>
      }
    >
      {isLoading ? (
        <p className="text-sm text-soft">{t('deliveryMenu.rules.loading')}</p>
      ) : working ? (
        <RuleForm
          initial={working}
          options={options}
          onSave={onSave}
          isSaving={isSaving}
          onClose={() => setWorking(null)}
        />
      ) : (
        <>
          {rules.length === 0 && <p className="pb-3 text-sm text-soft">{t('deliveryMenu.rules.example')}</p>}
          <ul className="divide-y divide-line">
            {rules.map((rule) => (
              <RuleLine
                key={rule.id}
                rule={rule}
                options={options}
                onEdit={() => setWorking(toWorkingRule(rule))}
                // the failure has been told
                onDelete={() => onDelete(rule.id).catch(() => {})}
              />
            ))}
          </ul>
          <Button icon={Plus} className="mt-3" onClick={() => setWorking(emptyRule)}>
            {t('deliveryMenu.rules.new')}
          </Button>
        </>
      )}
    </More>
  )
}

/**
 * One saved rule in words: its name, how it is triggered and which items take part in it.
 */
function RuleLine({
  rule,
  options,
  onEdit,
  onDelete,
}: {
  rule: AvailabilityRule
  options: readonly ItemOption[]
  onEdit: () => void
  onDelete: () => Promise<unknown>
}) {
  const { t } = useLanguage()
  // The same conversion as for editing, used here to split the rule's items into three lists of
  // ids by role.
  const { sources, switchOn, targets } = toWorkingRule(rule)
  // Looks ids up in the options and leaves out those that are not found there. A size is shown
  // with its dish, such as "32 cm (Margherita)". When no name remains the joined text is empty,
  // and the || turns it into a dash.
  const names = (ids: readonly string[]) =>
    ids
      .flatMap((id) => options.find((option) => option.id === id) ?? [])
      .map(({ name, dish }) => (dish ? `${name} (${dish})` : name))
      .join(', ') || '—'
  return (
    <li className="flex flex-wrap items-start gap-x-3 py-3">
      <div className="min-w-64 flex-1">
        <p className="flex flex-wrap items-center gap-x-2">
          <b className="font-semibold">{rule.name}</b>
          {!rule.is_enabled && <Badge tone="wait">{t('deliveryMenu.rules.disabled')}</Badge>}
          <span className="text-sm text-soft">{t(`deliveryMenu.rules.short.${rule.trigger_mode}`)}</span>
        </p>
        <p className="text-sm">
          <span className="text-soft">{t('deliveryMenu.rules.switchedBy')}</span> {names(sources)}
        </p>
        {switchOn.length > 0 && (
          <p className="text-sm">
            <span className="text-soft">{t('deliveryMenu.rules.broughtBackBy')}</span> {names(switchOn)}
          </p>
        )}
        <p className="text-sm">
          <span className="text-soft">{t('deliveryMenu.rules.aims')}</span> {names(targets)}
        </p>
      </div>
      <Button onClick={onEdit}>{t('deliveryMenu.rules.edit')}</Button>
      <IconButton icon={Trash2} label={t('deliveryMenu.rules.delete', { name: rule.name })} onClick={onDelete} />
    </li>
  )
}
