/*
 * Chooses the panel for the open module and holds the panels of modules that need more than the
 * general one. They read the rights from the context of the open card and send back partial rights
 * through change, often several fields at once so that rights that depend on each other stay in
 * step. Lists from rightLists supply most ticks, and some panels take entries from them by
 * position, so the order of those lists matters here.
 */
import type { ComponentType } from 'react'
import type { ModuleName } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Checkbox, Choices, MultiSelect, Select } from '@/core/ui'
import {
  dashboardAlerts,
  dashboardSections,
  posScreens,
  priceRights,
  reports,
  reviewRights,
  settingsTabs,
  stockRights,
  tradeRights,
} from '../record/rightLists'
import { OneOf, Tick, Ticks, useOpenModule } from './controls'
import { AccessScope, GeneralRights, Operations, OutsideLocation } from './GeneralRights'

/** What can be set in the module of the open card. */
export function ModuleRights() {
  // A module without an entry in own gets GeneralRights. The variable needs its capital letter,
  // since JSX takes a lowercase tag for an HTML element.
  const Own = own[useOpenModule().module] ?? GeneralRights
  return <Own />
}

/**
 * The panels are function declarations and therefore hoisted, which lets this table name them
 * before they appear. Turned into const arrows further down, they would throw as soon as the
 * module loads.
 */
const own: { [Module in ModuleName]?: ComponentType } = {
  dashboard: DashboardRights,
  pos: PosRights,
  reports: ReportsRights,
  settings: SettingsRights,
  google_reviews: ReviewsRights,
  inventory: InventoryRights,
  ai_assistant: AssistantRights,
  invoices_ksef: NothingMore,
  loyalty: NothingMore,
}

function NothingMore() {
  return <p className="k-help">{useLanguage().t('permissions.noAdditionalSettings')}</p>
}

const alertScopes = {
  own: 'permissions.alertScopeOwn',
  assigned: 'permissions.alertScopeAssigned',
  all: 'permissions.alertScopeAll',
} as const

/**
 * Both branch choices also write can_view, so choosing either one gives the right to see. A
 * missing scope_all_branches reads as 'assigned'. Each alert joins two rights, one for whether it
 * is shown and one for its scope; the 'assigned' in the select is only displayed when no scope is
 * stored, and is written once somebody picks it.
 */
function DashboardRights() {
  const { rights, change, disabled } = useOpenModule()
  const { t } = useLanguage()
  const scopes = (['own', 'assigned', 'all'] as const).map((value) => ({
    value,
    label: t(alertScopes[value]),
  }))
  return (
    <>
      <OneOf
        title="permissions.dashboardBranchAccess"
        value={rights.scope_all_branches ? 'all' : 'assigned'}
        options={[
          {
            value: 'assigned',
            label: 'permissions.scopeAssignedBranches',
            rights: { scope_all_branches: false, can_view: true },
          },
          { value: 'all', label: 'permissions.allBranches', rights: { scope_all_branches: true, can_view: true } },
        ]}
      />
      <Ticks title="permissions.dashboardOps" of={dashboardSections} />
      <Choices title={t('permissions.dashboardAlerts')}>
        {dashboardAlerts.map(([shown, label, scope]) => (
          <div key={shown} className="flex w-full items-center justify-between gap-x-4">
            <Tick of={shown} label={label} />
            <Select
              className="w-38 min-w-0 flex-none"
              aria-label={t(label)}
              options={scopes}
              value={rights[scope] ?? 'assigned'}
              onValueChange={(chosen) => change({ [scope]: chosen })}
              disabled={disabled}
            />
          </div>
        ))}
      </Choices>
      <OutsideLocation />
    </>
  )
}

/**
 * A tick for managing appears only while its screen is open to the person: with tables on and
 * reservations off, the block holds one tick, and with both off it is left out with its title.
 * Skipping the opening of a shift is not offered in a template. The two scopes are passed on as
 * stored, with no default put in here.
 */
function PosRights() {
  const { rights, inTemplate } = useOpenModule()
  const { pos_can_access_tables, pos_can_access_reservations, pos_branch_scope, pos_cash_scope } = rights
  const { t } = useLanguage()
  return (
    <>
      <Ticks title="permissions.posModuleAccess" of={posScreens} />
      {(pos_can_access_tables || pos_can_access_reservations) && (
        <Choices title={t('permissions.posManagement')}>
          {pos_can_access_tables && <Tick of="pos_can_manage_tables" label="permissions.posManageTables" />}
          {pos_can_access_reservations && (
            <Tick of="pos_can_manage_reservations" label="permissions.posManageReservations" />
          )}
        </Choices>
      )}
      {!inTemplate && (
        <Ticks
          title="permissions.posExtraPermissions"
          of={[['pos_can_skip_shift_open', 'permissions.posCanSkipShiftOpen']]}
        />
      )}
      <OneOf
        title="permissions.posBranchScope"
        value={pos_branch_scope}
        options={[
          {
            value: 'assigned',
            label: 'permissions.posBranchScopeAssigned',
            rights: { pos_branch_scope: 'assigned' },
          },
          { value: 'all', label: 'permissions.posBranchScopeAll', rights: { pos_branch_scope: 'all' } },
        ]}
      />
      <OneOf
        title="permissions.posCashScope"
        value={pos_cash_scope}
        options={[
          { value: 'own', label: 'permissions.posCashScopeOwn', rights: { pos_cash_scope: 'own' } },
          { value: 'all', label: 'permissions.posCashScopeAll', rights: { pos_cash_scope: 'all' } },
        ]}
      />
    </>
  )
}

function ReportsRights() {
  return (
    <>
      <Ticks title="permissions.reportsAccess" of={reports} />
      <ReportsBranches />
    </>
  )
}

/** In which branches the application for reports shows figures. */
export function ReportsBranches() {
  // 'assigned' and 'all' empty the list of branches in the same change, so no old selection stays
  // behind a scope that does not use it. 'selected' leaves the list alone. Somebody with three
  // branches who goes to 'all' and back to 'selected' therefore starts with none. The picker also
  // needs at least one branch in the context, otherwise only the scopes are shown.
  const { rights, change, disabled, branches } = useOpenModule()
  const { t } = useLanguage()
  return (
    <>
      <OneOf
        title="permissions.reportsBranchScope"
        value={rights.reports_branch_scope}
        options={[
          {
            value: 'assigned',
            label: 'permissions.reportsScopeAssigned',
            rights: { reports_branch_scope: 'assigned', reports_selected_branches: [] },
          },
          {
            value: 'all',
            label: 'permissions.reportsScopeAll',
            rights: { reports_branch_scope: 'all', reports_selected_branches: [] },
          },
          {
            value: 'selected',
            label: 'permissions.reportsScopeSelected',
            rights: { reports_branch_scope: 'selected' },
          },
        ]}
      />
      {rights.reports_branch_scope === 'selected' && branches.length > 0 && (
        <Choices title={t('permissions.reportsSelectBranches')}>
          <MultiSelect
            aria-label={t('permissions.reportsSelectBranches')}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            value={rights.reports_selected_branches ?? []}
            onValueChange={(chosen) => change({ reports_selected_branches: chosen })}
            disabled={disabled}
          />
        </Choices>
      )}
    </>
  )
}

function SettingsRights() {
  const { rights, change, disabled } = useOpenModule()
  const { t } = useLanguage()
  // A missing list counts as empty. Each click writes a whole new list and leaves the stored array
  // untouched: with two tabs open, switching off the first writes a list with just the second.
  // Stored tabs that have no checkbox here are carried along unchanged.
  const open = rights.settings_tabs ?? []
  return (
    <Choices title={t('permissions.settingsTabs')}>
      {settingsTabs.map(([tab, label]) => (
        <Checkbox
          key={tab}
          label={t(label)}
          value={open.includes(tab)}
          onValueChange={(isOn) =>
            change({ settings_tabs: isOn ? [...open, tab] : open.filter((known) => known !== tab) })
          }
          disabled={disabled}
        />
      ))}
      <span className="k-help w-full">{t('permissions.basicTabsAlwaysAvailable')}</span>
    </Choices>
  )
}

/**
 * A template offers only the first entry of reviewRights, a person all of them, so moving another
 * entry to the front changes what templates can set. Both scopes are passed on as stored, without
 * a default.
 */
function ReviewsRights() {
  const { rights, inTemplate } = useOpenModule()
  const { google_reviews_branch_scope, google_reviews_employee_stats_scope } = rights
  return (
    <>
      <OneOf
        title="permissions.reviewsBranchScope"
        value={google_reviews_branch_scope}
        options={[
          { value: 'all', label: 'permissions.reviewsAllLocations', rights: { google_reviews_branch_scope: 'all' } },
          {
            value: 'assigned',
            label: 'permissions.reportsScopeAssigned',
            rights: { google_reviews_branch_scope: 'assigned' },
          },
        ]}
      />
      <Ticks title="permissions.reviewsAccess" of={inTemplate ? reviewRights.slice(0, 1) : reviewRights} />
      <OneOf
        title="permissions.reviewsStats"
        value={google_reviews_employee_stats_scope}
        options={[
          {
            value: 'all',
            label: 'permissions.reviewsStatsAll',
            rights: { google_reviews_employee_stats_scope: 'all' },
          },
          {
            value: 'own',
            label: 'permissions.reviewsStatsOwn',
            rights: { google_reviews_employee_stats_scope: 'own' },
          },
        ]}
      />
    </>
  )
}

/**
 * Taken apart by position, because each of these three ticks is drawn separately and two of them
 * carry other rights along. Another order in stockRights would tie those follow-ups to the wrong
 * rights.
 */
const [[count, countLabel, countNote], [receive, receiveLabel, receiveNote], [trade, tradeLabel, tradeNote]] =
  stockRights

/**
 * Switching counting on gives receiving as well; switching it off leaves receiving as it is.
 * Switching off trade takes ordering, selling and receiving away in the same change, while
 * switching it on adds nothing further. The block for trade between businesses shows only with
 * inventory_can_access_b2b, and without the right to sell it is cut to the first two entries of
 * tradeRights, so the entries that depend on selling have to stay behind those two.
 */
function InventoryRights() {
  const { inventory_can_access_b2b, inventory_b2b_can_sell } = useOpenModule().rights
  const { t } = useLanguage()
  return (
    <>
      <Operations />
      <Choices title={t('permissions.inventoryStock')}>
        <Tick
          of={count}
          label={countLabel}
          note={countNote}
          follows={(isOn) => (isOn ? { inventory_b2b_can_receive: true } : {})}
        />
        <Tick of={receive} label={receiveLabel} note={receiveNote} />
        <Tick
          of={trade}
          label={tradeLabel}
          note={tradeNote}
          follows={(isOn) =>
            isOn
              ? {}
              : { inventory_b2b_can_order: false, inventory_b2b_can_sell: false, inventory_b2b_can_receive: false }
          }
        />
      </Choices>
      {inventory_can_access_b2b && (
        <Ticks
          title="permissions.inventoryB2bRights"
          of={inventory_b2b_can_sell ? tradeRights : tradeRights.slice(0, 2)}
        />
      )}
      <Ticks title="permissions.inventoryPrices" of={priceRights} />
      <AccessScope />
    </>
  )
}

/**
 * Each mode writes nothing but ai_assistant_scope, and a scope that is not set is passed on
 * without a default.
 */
function AssistantRights() {
  return (
    <OneOf
      title="permissions.assistantMode"
      value={useOpenModule().rights.ai_assistant_scope}
      options={[
        {
          value: 'docs_only',
          label: 'permissions.assistantDocs',
          note: 'permissions.assistantDocsDesc',
          rights: { ai_assistant_scope: 'docs_only' },
        },
        {
          value: 'full_data',
          label: 'permissions.assistantData',
          note: 'permissions.assistantDataDesc',
          rights: { ai_assistant_scope: 'full_data' },
        },
      ]}
    />
  )
}
