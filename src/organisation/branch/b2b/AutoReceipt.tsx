/*
 * Draws the switch for automatic receipt and, while it is on, tells whether the product mappings
 * are complete. The setting is read and written by `useAutoReceipt`, while the mapping counts come
 * in from the parent.
 */
import { useLanguage } from '@/core/texts'
import { Alert, Loaded, RecordHead, Rule, Rules } from '@/core/ui'
import { useAutoReceipt } from './useAutoReceipt'
import type { useMappingStatus } from './useProductMappings'

/** Whether shipped goods enter the stock by themselves, and for how many products they can. */
export function AutoReceipt({
  branchId,
  mappings,
  canEdit,
}: {
  branchId: string
  mappings: ReturnType<typeof useMappingStatus>['data']
  canEdit: boolean
}) {
  const { t } = useLanguage()
  // A failed change is reported by the hook itself, so the switch only swallows the rejection.
  const { settings, change } = useAutoReceipt(branchId)
  // Until the mappings are there, both alerts stay away, since one needs an unmapped product and
  // the other a total above 0. With 2 of 9 unmapped the first shows, with 0 of 9 the second.
  const { unmapped = [], total = 0 } = mappings ?? {}
  return (
    <>
      <RecordHead title={t('branchB2B.receipt')}>{t('branchB2B.receiptText')}</RecordHead>
      <Loaded from={settings}>
        {({ b2b_auto_receipt }) => (
          <>
            <Rules>
              <Rule
                title={t('branchB2B.autoReceipt')}
                note={t('branchB2B.autoReceiptText')}
                value={Boolean(b2b_auto_receipt)}
                onValueChange={(isOn) => change.mutateAsync(isOn).catch(() => {})}
                disabled={!canEdit}
              />
            </Rules>
            {b2b_auto_receipt && unmapped.length > 0 && (
              <Alert variant="wait">{t('branchB2B.incomplete', { count: unmapped.length, total })}</Alert>
            )}
            {b2b_auto_receipt && !unmapped.length && total > 0 && (
              <Alert role="note">{t('branchB2B.complete', { total })}</Alert>
            )}
          </>
        )}
      </Loaded>
    </>
  )
}
