/*
 * Lists the KSeF rules of a contractor, one row for each, without a way to change them. The cells
 * turn stored codes and joined records into words, and most of the logic lies in choosing a text
 * when a value is absent. The two label maps translate the payment codes.
 */
import { useLanguage } from '@/core/texts'
import { type Column, Table } from '@/core/ui'
import type { KsefMapping } from './useContractorKsef'

/**
 * Keyed by the stored codes. The const assertion keeps the text keys as literals, so that t can
 * check them.
 */
const MAPPING_PAYMENT_STATUS_LABELS = {
  nie_oplacone: 'contractors.ksef.unpaid',
  tak_przelew: 'contractors.ksef.paidTransfer',
  tak_gotowka: 'contractors.ksef.paidCash',
  tak_kompensata: 'contractors.ksef.compensation',
  nie_wiem: 'contractors.ksef.unknown',
} as const

const MAPPING_PAYMENT_METHOD_LABELS = {
  przelew: 'contractors.ksef.transfer',
  gotowka: 'contractors.ksef.cash',
  karta: 'contractors.ksef.card',
  kompensata: 'contractors.ksef.compensation',
} as const

export function MappingTable({ mappings }: { mappings: KsefMapping[] }) {
  const { t, count } = useLanguage()
  const columns: Column<KsefMapping>[] = [
    {
      key: 'integration',
      head: t('contractors.ksef.integration'),
      phone: 'title',
      // No credential id means the rule holds for every integration. An id whose credential has
      // neither name nor NIP to show, or did not come with the row, is named as hidden.
      cell: ({ ksef_credential_id, ksef_credentials: credential }) =>
        ksef_credential_id === null
          ? t('contractors.ksef.everyIntegration')
          : credential?.name || credential?.nip || t('contractors.ksef.hiddenIntegration'),
    },
    {
      key: 'scope',
      head: t('contractors.ksef.scope'),
      phone: 'meta',
      // A rule may be limited by buyer NIP, by recipient, by both or by neither. Both are joined
      // with a comma; with neither the empty string gives way to the global label.
      cell: ({ recipient_nip, recipient_identifier }) =>
        [
          recipient_nip && `${t('contractors.ksef.buyerNip')} ${recipient_nip}`,
          recipient_identifier && `${t('contractors.ksef.recipient')} ${recipient_identifier}`,
        ]
          .filter(Boolean)
          .join(', ') || t('contractors.ksef.global'),
    },
    {
      key: 'branch',
      head: t('contractors.branch'),
      phone: 'meta',
      // Two or more splits show how many branches share the cost. A single split, or a value that
      // is no array, falls back to the name of the joined branch.
      cell: ({ default_branch_splits: splits, branches }) =>
        Array.isArray(splits) && splits.length > 1
          ? t('contractors.ksef.split', { branches: count(splits.length, 'contractors.ksef.branches') })
          : branches?.name,
    },
    {
      key: 'category',
      head: t('contractors.category'),
      phone: 'meta',
      cell: ({ expense_categories }) => expense_categories?.name,
    },
    {
      key: 'payment',
      head: t('contractors.ksef.payment'),
      // The status wins when both are set; the method is shown only without one, and with neither
      // the cell stays empty.
      cell: ({ default_payment_status: status, default_payment_method: method }) =>
        status ? t(MAPPING_PAYMENT_STATUS_LABELS[status]) : method && t(MAPPING_PAYMENT_METHOD_LABELS[method]),
    },
    {
      key: 'state',
      head: t('contractors.ksef.state'),
      phone: 'state',
      cell: ({ is_active }) => (
        <span className={is_active ? undefined : 'k-soft'}>
          {t(is_active ? 'contractors.ksef.active' : 'contractors.ksef.inactive')}
        </span>
      ),
    },
  ]
  return <Table aria-label={t('contractors.ksef.mappings')} rows={mappings} columns={columns} />
}
