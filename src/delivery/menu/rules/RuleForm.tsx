/*
 * Edits a copy of one rule until it is saved or cancelled. The three pickers change lists of item
 * ids in that copy, and an item chosen as a source is disabled among the targets and the other way
 * round. On submit the copy goes through toSavedRule to onSave, and the outcome of that promise
 * decides whether the form closes. Saving needs at least one source and one target.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Field, Select, Switch, TextInput } from '@/core/ui'
import type { SavedRule } from '../../serverFunctions'
import { AvailabilityItemPicker } from './AvailabilityItemPicker'
import type { ItemOption } from './itemOptions'
import { toggled, toSavedRule, triggerModes, type WorkingRule } from './workingRule'
import { takeFocus } from '../takeFocus'
import { useTyped } from '../useTyped'

/** Closes when the rule is saved; a refusal leaves what was chosen. */
export function RuleForm({
  initial,
  options,
  onSave,
  isSaving,
  onClose,
}: {
  /**
   * Read when the form mounts; a later change of this prop has no effect on the copy being edited.
   */
  initial: WorkingRule
  options: readonly ItemOption[]
  onSave: (rule: SavedRule) => Promise<unknown>
  isSaving: boolean
  onClose: () => void
}) {
  const { t } = useLanguage()
  const [rule, setRule] = useState(initial)
  // Replaces the named fields and keeps the others. It builds on the rule of the current render,
  // so fields that change together belong in one call.
  const change = (entries: Partial<WorkingRule>) => setRule({ ...rule, ...entries })
  const { sources, switchOn, targets } = rule
  // The event mode adds a third picker, for the items that switch the targets back on, and changes
  // the label of the sources and the help text. Leaving the mode hides that picker but keeps its
  // choices in the state, so they reappear when the user returns to it before saving.
  const isEvent = rule.trigger_mode === 'event'
  return (
    <form
      {...useTyped()}
      className="grid gap-4 rounded-lg bg-paper p-4"
      onSubmit={(event) => {
        event.preventDefault()
        // A resolved save closes the form. A rejected one is swallowed by the second handler,
        // which leaves the form open with its state and avoids an unhandled rejection; telling the
        // user is up to onSave. A name that is blank after trimming is replaced by the translated
        // text for unnamed rules.
        void onSave(toSavedRule(rule, t('deliveryMenu.rules.unnamed'))).then(onClose, () => {})
      }}
    >
      <div className="grid items-end gap-4 md:grid-cols-2">
        <Field label={t('deliveryMenu.rules.name')}>
          <TextInput
            ref={takeFocus}
            placeholder={t('deliveryMenu.rules.nameExample')}
            value={rule.name}
            onValueChange={(name) => change({ name })}
          />
        </Field>
        <Field label={t('deliveryMenu.rules.when')}>
          <Select
            value={rule.trigger_mode}
            onValueChange={(trigger_mode) => change({ trigger_mode })}
            options={triggerModes.map((mode) => ({ value: mode, label: t(`deliveryMenu.rules.modes.${mode}`) }))}
          />
        </Field>
      </div>
      <Switch
        label={t('deliveryMenu.rules.enabled')}
        value={rule.is_enabled}
        onValueChange={(is_enabled) => change({ is_enabled })}
      />
      {isEvent && (
        <AvailabilityItemPicker
          label={t('deliveryMenu.rules.switchOn')}
          options={options}
          chosen={switchOn}
          onToggle={(id) => change({ switchOn: toggled(switchOn, id) })}
          disabledIds={targets}
        />
      )}
      <div className="grid gap-4 md:grid-cols-2">
        <AvailabilityItemPicker
          label={t(isEvent ? 'deliveryMenu.rules.eventSources' : 'deliveryMenu.rules.sources')}
          options={options}
          chosen={sources}
          onToggle={(id) => change({ sources: toggled(sources, id) })}
          disabledIds={targets}
        />
        <AvailabilityItemPicker
          label={t('deliveryMenu.rules.targets')}
          options={options}
          chosen={targets}
          onToggle={(id) => change({ targets: toggled(targets, id) })}
          disabledIds={sources}
        />
      </div>
      <p className="text-sm text-soft">
        {t(isEvent ? 'deliveryMenu.rules.eventHelp' : 'deliveryMenu.rules.help')} {t('deliveryMenu.rules.atOnce')}
      </p>
      <div className="flex flex-wrap justify-end gap-2">
        <Button onClick={onClose}>{t('deliveryMenu.cancel')}</Button>
        <Button
          type="submit"
          variant="primary"
          busy={isSaving}
          disabled={isSaving || sources.length === 0 || targets.length === 0}
        >
          {t('deliveryMenu.rules.save')}
        </Button>
      </div>
    </form>
  )
}
