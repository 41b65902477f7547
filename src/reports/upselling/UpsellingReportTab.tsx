/*
 * Lets the user pick a configuration, a branch and a period, and shows the results with the orders
 * behind each row. The tab holds these choices and loads the configurations; Report loads the rows
 * for them and opens OrdersDrawer for the row that was clicked. Settings unfold above the results,
 * and whatever would replace or fold them from the toolbar first waits for mayLeave.
 */
import { Plus, Settings } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday, type Period } from '@/core/dates'
import { useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { type TextIn, useLanguage } from '@/core/texts'
import {
  Button,
  EmptyState,
  IconButton,
  Loaded,
  notify,
  PageTools,
  Select,
  SkeletonLines,
  useLast,
  useLeaving,
} from '@/core/ui'
import { WithBranches } from '../page/WithBranches'
import { OrdersDrawer } from './OrdersDrawer'
import type { UpsellRow } from './report'
import { ConfigurationSettings } from './settings/ConfigurationSettings'
import {
  type UpsellConfiguration,
  useChangeConfigurations,
  useConfigurations,
  useUpsellingReport,
} from './useUpselling'
import { UpsellingResults } from './UpsellingResults'

/** How often employees sell something on top of what a guest orders, by rules of the company's own. */
export default function UpsellingReportTab() {
  const { t } = useLanguage()
  const { getUpsellingScope } = usePermissions()
  const place = useUserBranches({ moduleName: 'reports', includeInactive: false })
  // The scope for upselling decides which branches are offered, and the same list goes to the
  // picker, the settings and WithBranches. The database checks the scope again and refuses a
  // branch outside it.
  const branches = getUpsellingScope() === 'all' ? place.allBranches : place.assignedBranches
  const configurations = useConfigurations()
  const { create } = useChangeConfigurations()
  const mayLeave = useLeaving()
  const [chosen, choose] = useState<string | null>(null)
  // Null stands for all branches the user may see.
  const [branchId, setBranch] = useState<string | null>(null)
  const [period, setPeriod] = useState<Period>(() => ({ from: getPolishToday(), to: getPolishToday() }))
  const [isOpen, setOpen] = useState(false)
  // Looks the choice up by id in the loaded list, so edits to a configuration show without
  // choosing it again. With nothing chosen, or an id the list does not hold, such as one just
  // deleted, the first configuration is taken; an empty list leaves it undefined.
  const configuration = configurations.data?.find(({ id }) => id === chosen) ?? configurations.data?.[0]

  // If the user stays, nothing is set, and the picker keeps showing the current configuration
  // because its value comes from there.
  const open = async (id: string | null) => {
    if (await mayLeave(document.body)) choose(id)
  }
  const add = async () => {
    // The question comes before the configuration is created, so that staying leaves no unwanted
    // one behind.
    if (!(await mayLeave(document.body))) return
    // A new configuration starts with one empty condition for the main dish and one for the
    // upsell. An empty main condition matches no order, so the report stays empty until products
    // are added, which is why the settings open straight away.
    const condition = (name: TextIn<'upselling.new'>) => ({
      name: t(`upselling.new.${name}`),
      category_ids: [],
      product_ids: [],
    })
    try {
      const { id } = await create.mutateAsync({
        name: t('upselling.new.configuration'),
        main_groups: { main: [condition('main')], upsell: [condition('upsell')], auto_pass: [] },
      })
      choose(id)
      setOpen(true)
    } catch (error) {
      // When creating fails, the choice and the settings stay as they were.
      notify.error(`${t('upselling.notCreated')}: ${failureText(error)}`)
    }
  }
  // Folding removes the settings from the page together with what they hold in their state, hence
  // the question first. Their own onClose folds them without asking.
  const turnSettings = async () => {
    if (await mayLeave(document.body)) setOpen(!isOpen)
  }
  // The key on the settings makes them start afresh for each configuration, so that edits of one
  // cannot carry over to another. A cleared period is ignored and the last one stays in force.
  return (
    <>
      <PageTools
        when={
          <div className="k-when">
            <Select
              className="lg:max-w-72"
              aria-label={t('upselling.configuration')}
              placeholder={t('upselling.choose')}
              disabled={!configuration}
              value={configuration?.id ?? null}
              onValueChange={(id) => void open(id)}
              options={(configurations.data ?? []).map(({ id, name }) => ({ value: id, label: name || '—' }))}
            />
            <IconButton
              icon={Plus}
              label={t('upselling.new.configuration')}
              disabled={create.isPending}
              onClick={() => void add()}
            />
          </div>
        }
        branch={{ branches, value: branchId, any: true, onValueChange: setBranch }}
        period={{ value: period, onValueChange: (days) => days && setPeriod(days) }}
        second={
          configuration && (
            <Button icon={Settings} aria-expanded={isOpen} onClick={() => void turnSettings()}>
              {t(isOpen ? 'upselling.foldSettings' : 'upselling.settings')}
            </Button>
          )
        }
      />
      <p className="mt-1 text-sm text-soft">{t('upselling.about')}</p>
      <Loaded from={configurations} skeleton={<SkeletonLines lines={5} />}>
        {() =>
          configuration ? (
            <>
              {isOpen && (
                <ConfigurationSettings
                  key={configuration.id}
                  configuration={configuration}
                  branches={branches}
                  onClose={() => setOpen(false)}
                />
              )}
              <WithBranches place={{ ...place, accessibleBranches: branches }} empty={<NoData />}>
                <Report {...{ configuration, period, branchId }} />
              </WithBranches>
            </>
          ) : (
            <EmptyState title={t('upselling.none')}>{t('upselling.noneText')}</EmptyState>
          )
        }
      </Loaded>
    </>
  )
}

function Report({
  configuration,
  period,
  branchId,
}: {
  configuration: UpsellConfiguration
  period: Period
  branchId: string | null
}) {
  const report = useUpsellingReport(configuration.id, period, branchId)
  const [row, open] = useState<UpsellRow | null>(null)
  // The drawer is opened by row but filled from shown. Closing sets row to null, and the last row
  // still fills the drawer while it is told to close.
  const shown = useLast(row)
  return (
    <>
      <Loaded from={report} skeleton={<SkeletonLines lines={5} />}>
        {(rows) =>
          rows.length > 0 ? <UpsellingResults configuration={configuration} rows={rows} onOpen={open} /> : <NoData />
        }
      </Loaded>
      {shown && (
        <OrdersDrawer
          open={row !== null}
          onClose={() => open(null)}
          row={shown}
          configuration={configuration}
          period={period}
        />
      )}
    </>
  )
}

/**
 * Serves both a user without branches and a report without rows.
 */
function NoData() {
  const { t } = useLanguage()
  return <EmptyState title={t('upselling.noData')}>{t('upselling.noDataText')}</EmptyState>
}
