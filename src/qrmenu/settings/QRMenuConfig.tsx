/*
 * Shows the settings of one branch's menu, split into five parts of which one is open at a time.
 * The outer component decides whether there is anything to show: it needs the right to sales and a
 * chosen branch. Configuration then reads the branch's row, fills its gaps with the usual values
 * and hands the forms the same bundle of row, config, newest and save. Saving passes through the
 * one mutation here, so the parts need not know how a row is stored.
 */
import { usePosContext } from '@/core/organisation'
import { usePosPermissions } from '@/core/permissions'
import { type TextKey, useLanguage } from '@/core/texts'
import { EmptyState, PageHeader, RecordPage, RefusedState, Spinner, useAddressPart, useLeaving } from '@/core/ui'
import { CashierGate } from '@/pos/cashier'
import { QRMenuQRCodesTab } from '../codes/QRMenuQRCodesTab'
import { type MenuConfig, configOf } from './config'
import { QRMenuBrandingTab } from './QRMenuBrandingTab'
import { QRMenuPaymentsTab } from './QRMenuPaymentsTab'
import { QRMenuPreviewTab } from './QRMenuPreviewTab'
import { QRMenuSettingsTab } from './QRMenuSettingsTab'
import { useQRMenuConfig } from './useQRMenuConfig'

/**
 * One list feeds the address, the navigation and the type Part. A new part also needs an entry in
 * the map of screens and in notesOn.
 */
const parts = ['settings', 'branding', 'payments', 'qrcodes', 'preview'] as const
type Part = (typeof parts)[number]

/** The menu that guests of the chosen branch open by the code on their table. */
export default function QRMenuConfig() {
  const { t } = useLanguage()
  const { canAccessSales, loading } = usePosPermissions()
  const { selectedBranch } = usePosContext()
  // The key gives each branch a fresh Configuration, so that state and unsaved entries of one
  // branch cannot carry over to the next.
  if (canAccessSales && selectedBranch)
    return (
      <CashierGate>
        <Configuration key={selectedBranch} branchId={selectedBranch} />
      </CashierGate>
    )
  // Loading is asked first, or someone whose permissions are still on their way would see a
  // refusal for a moment.
  return (
    <>
      <PageHeader title="QR Menu" back={{ to: '/dashboard/pos', label: t('qrMenu.back') }} />
      {loading ? <Spinner /> : canAccessSales ? <EmptyState title={t('qrMenu.chooseBranch')} /> : <RefusedState />}
    </>
  )
}

function Configuration({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { branches, setSelectedBranch } = usePosContext()
  const { config, upsertConfig, read } = useQRMenuConfig(branchId)
  const [part, openPart] = useAddressPart(parts.map((value) => ({ value })))
  // Another part opens only after this question resolves to true; a refusal leaves the open part
  // and its entries in place.
  const mayLeave = useLeaving()
  const notes = notesOn(config.data ?? null)
  // Null stands both for a row that is not read yet and for a branch that has none; configOf
  // answers either with the usual values.
  const row = config.data ?? null
  const tab = {
    branchId,
    row,
    config: configOf(row),
    // Goes through configOf like the config above, so that both have the same defaults filled in.
    newest: async () => configOf(await read()),
    // Waits for the mutation and lets its failure through, so that the form learns that nothing
    // was saved.
    save: async (changes: Partial<MenuConfig>) => {
      await upsertConfig.mutateAsync(changes)
    },
  }
  return (
    <RecordPage
      title="QR Menu"
      back={{ to: '/dashboard/pos', label: t('qrMenu.back') }}
      branch={{ branches, value: branchId, onValueChange: setSelectedBranch }}
      from={config}
      parts={parts.map((value) => ({
        value,
        label: t(`qrMenu.parts.${value}`),
        note: notes[value] && t(notes[value]),
      }))}
      value={part}
      onValueChange={(next) => void mayLeave(document.body).then((may) => may && openPart(next))}
    >
      {(open) =>
        ({
          // Each entry is a function, so that only the open part is created.
          settings: () => <QRMenuSettingsTab {...tab} />,
          branding: () => <QRMenuBrandingTab {...tab} />,
          payments: () => <QRMenuPaymentsTab {...tab} />,
          // Takes the bare row and not the merged config, so null still tells that nothing is
          // stored.
          qrcodes: () => <QRMenuQRCodesTab branchId={branchId} config={row} />,
          preview: () => <QRMenuPreviewTab branchId={branchId} isActive={tab.config.is_active} />,
        })[open]()
      }
    </RecordPage>
  )
}

/** What is set, so that most questions are answered before a part is opened. */
function notesOn(row: MenuConfig | null) {
  // Merged here as well, so a branch without a row reads as switched off, with payment at the
  // table.
  const config = configOf(row)
  return {
    settings: !config.is_active
      ? 'qrMenu.notes.off'
      : config.orders_enabled
        ? 'qrMenu.notes.orders'
        : 'qrMenu.notes.menuOnly',
    branding: undefined,
    payments: !config.payment_online_enabled
      ? 'qrMenu.notes.atTable'
      : config.payment_at_table_enabled
        ? 'qrMenu.notes.both'
        : 'qrMenu.notes.online',
    qrcodes: undefined,
    preview: undefined,
  } satisfies Record<Part, TextKey | undefined>
}
