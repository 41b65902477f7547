/*
 * Offers the scopes for which a supplier's settings can be remembered, built from the invoice's
 * buyer NIP and the recipient signals. The select works with strings, so `keyOf` turns each scope
 * into a key, and the chosen key is looked up in the same list to return the scope object.
 */
import { useLanguage } from '@/core/texts'
import { Field, type Option, Select } from '@/core/ui'
import type { PurchaseInvoice } from '../useKsefInvoices'
import type { Known, Scope } from './choice'

/**
 * A fixed order of the two parts makes equal scopes give equal keys: NIP 525 without an identifier
 * gives ["525",null].
 */
const keyOf = ({ nip, identifier }: Scope) => JSON.stringify([nip, identifier])

/** Which of the supplier's invoices are taken over like this one. */
export function ScopeField({
  invoice,
  signals,
  value,
  onValueChange,
}: {
  invoice: PurchaseInvoice
  signals: Known['signals']
  /**
   * Has to match one of the scopes built below to be shown as selected.
   */
  value: Scope
  onValueChange: (scope: Scope) => void
}) {
  const { t } = useLanguage()
  const nip = invoice.buyer_nip
  // Signals that are missing or empty drop out here, so they offer no scope.
  const named = (
    [
      [signals.recipient_branch_name, 'recipientName'],
      [signals.recipient_branch_address, 'recipientAddress'],
      [signals.buyer_nr_klienta, 'customerNumber'],
    ] as const
  ).flatMap(([identifier, source]) => (identifier ? [{ identifier, source }] : []))
  // With a NIP, each signal adds two scopes, so two signals make six in all; without one, they
  // make three.
  const scopes: { scope: Scope; option: Omit<Option<string>, 'value'> }[] = [
    { scope: { nip: null, identifier: null }, option: { label: t('ksefInvoices.scope.all') } },
    ...(nip ? [{ scope: { nip, identifier: null }, option: { label: t('ksefInvoices.scope.nip', { nip }) } }] : []),
    ...named.flatMap(({ identifier, source }) => {
      const note = t(`ksefInvoices.scope.${source}`)
      return [
        { scope: { nip: null, identifier }, option: { label: t('ksefInvoices.scope.named', { identifier }), note } },
        ...(nip
          ? [
              {
                scope: { nip, identifier },
                option: { label: t('ksefInvoices.scope.both', { nip, identifier }), note },
              },
            ]
          : []),
      ]
    }),
  ]
  return (
    <Field label={t('ksefInvoices.scope.label')}>
      <Select
        value={keyOf(value)}
        options={scopes.map(({ scope, option }) => ({ value: keyOf(scope), ...option }))}
        onValueChange={(key) => onValueChange(scopes.find(({ scope }) => keyOf(scope) === key)!.scope)}
      />
    </Field>
  )
}
