/*
 * Draws the rights that modules share, and lends some of its blocks to modules with a panel of
 * their own. The blocks take the module and its rights from useOpenModule instead of props, and
 * keep no state themselves. A choice carries the partial rights it stands for, so what is shown is
 * worked out from the rights again after each change.
 */
import type { ModuleName } from '@/core/permissions'
import { type TextIn, useLanguage } from '@/core/texts'
import { Checkbox, Choices, NumberInput } from '@/core/ui'
import type { Rights } from '../record/rights'
import { getModuleScopeOptions, matchesScopeOption } from '../record/scopes'
import { OneOf, Tick, useOpenModule } from './controls'

/**
 * For other modules the general view has no field for date_range_limit, whatever their rights
 * hold.
 */
const limited = new Set<ModuleName>(['expenses', 'invoices', 'cash_registers', 'daily_reports'])

/** What most modules have: what one does, with whose records, how far back. */
export function GeneralRights() {
  const { module, rights } = useOpenModule()
  return (
    <>
      {module === 'shopping_lists' ? <ListLevel /> : <Operations />}
      {module === 'employees' && rights.can_edit && <EditScope />}
      {module === 'schedules' && (
        <Also>
          <Tick of="schedules_can_use_autogenerator" label="permissions.canUseAutogenerator" />
        </Also>
      )}
      {module === 'cash_registers' && (
        <Also>
          <Tick of="cash_registers_can_manage" label="permissions.manageCashRegisters" />
        </Also>
      )}
      <AccessScope />
      {limited.has(module) && <TimeLimit />}
      <OutsideLocation />
    </>
  )
}

const Also = ({ children }: { children: React.ReactNode }) => (
  <Choices title={useLanguage().t('permissions.additionalFeatures')}>{children}</Choices>
)

/** To see, add, change and delete. */
export function Operations() {
  // Trainings join adding and editing in one checkbox: it is on if either right is, and a click
  // writes both. Elsewhere editing takes edit_scope along: switched on, it keeps the scope already
  // there or starts with 'full'; switched off, it sets the scope to null, so no scope stays
  // without the right it belongs to.
  const { module, rights, change, disabled } = useOpenModule()
  const { t } = useLanguage()
  return (
    <Choices title={t('permissions.operations')}>
      <Tick of="can_view" label="permissions.viewing" />
      {module === 'trainings' ? (
        <Checkbox
          label={t('permissions.addingAndEditing')}
          value={Boolean(rights.can_create || rights.can_edit)}
          onValueChange={(isOn) => change({ can_create: isOn, can_edit: isOn })}
          disabled={disabled}
        />
      ) : (
        <>
          <Tick of="can_create" label="permissions.adding" />
          <Tick
            of="can_edit"
            label="permissions.editing"
            follows={(isOn) => ({ edit_scope: isOn ? (rights.edit_scope ?? 'full') : null })}
          />
        </>
      )}
      <Tick of="can_delete" label="permissions.deleting" />
    </Choices>
  )
}

const level = (value: string, label: TextIn<'permissions'>, fills: boolean, manages: boolean) => ({
  value,
  label: `permissions.${label}` as const,
  rights: { can_view: true, can_create: manages, can_edit: fills, can_delete: manages },
})
/**
 * shoppingListLevel picks from here by position, so the order has to stay. Creating or deleting
 * leads to place 2, otherwise editing to 1, and none of them to 0. Rights with can_edit and
 * can_delete but no can_create therefore read as 'manage'.
 */
const levels = [
  level('view', 'shoppingListsViewOnly', false, false),
  level('fill', 'shoppingListsFill', true, false),
  level('manage', 'shoppingListsManage', true, true),
]

/** How far somebody works with shopping lists. */
export const shoppingListLevel = ({ can_create, can_delete, can_edit }: Rights) =>
  levels[can_create || can_delete ? 2 : can_edit ? 1 : 0]!

const ListLevel = () => (
  <OneOf title="permissions.operations" value={shoppingListLevel(useOpenModule().rights).value} options={levels} />
)

/**
 * Without a stored edit_scope this shows 'full', the same start that Operations writes when
 * editing is switched on.
 */
const EditScope = () => (
  <OneOf
    title="permissions.editScope"
    value={useOpenModule().rights.edit_scope ?? 'full'}
    options={[
      {
        value: 'basic',
        label: 'permissions.editScopeBasic',
        note: 'permissions.editScopeBasicDesc',
        rights: { edit_scope: 'basic' },
      },
      {
        value: 'full',
        label: 'permissions.editScopeFull',
        note: 'permissions.editScopeFullDesc',
        rights: { edit_scope: 'full' },
      },
    ]}
  />
)

/**
 * The first option that fits the rights is the chosen one. If none fits, value is undefined, and
 * nothing is written until somebody chooses. A module without options gets no block.
 */
export function AccessScope() {
  const { module, rights } = useOpenModule()
  const options = getModuleScopeOptions(module)
  if (!options.length) return null
  const chosen = options.find((option) => matchesScopeOption(option, rights))
  return <OneOf title="permissions.accessScope" value={chosen?.value} options={options} />
}

function TimeLimit() {
  const { rights, change, disabled } = useOpenModule()
  const { t } = useLanguage()
  return (
    <Choices title={t('permissions.timeLimit')}>
      <NumberInput
        aria-label={t('permissions.timeLimit')}
        className="w-32"
        decimals={0}
        value={rights.date_range_limit ?? null}
        onValueChange={(days) => change({ date_range_limit: days })}
        placeholder={t('permissions.noLimit')}
        disabled={disabled}
      />
      <span className="k-help self-center">{t('permissions.leaveEmptyForNoLimit')}</span>
    </Choices>
  )
}

/**
 * Shown if the context asks for a code or a template is being edited. Otherwise the block is left
 * out, and available_outside_location stays as it is.
 */
export function OutsideLocation() {
  const { t } = useLanguage()
  const { asksForCode, inTemplate } = useOpenModule()
  if (!asksForCode && !inTemplate) return null
  return (
    <Choices title={t('permissions.outside')}>
      <Tick of="available_outside_location" label="permissions.availableOutsideLocation" />
      <span className="k-help">{t('permissions.availableOutsideLocationDesc')}</span>
    </Choices>
  )
}
