/*
 * Lets the user pick another partner and take over that partner's prices into the opened list. The
 * chosen partner drives useCopyCandidates, whose answer is split into what can be copied and what
 * can't. The picker works on the first part, the second is only listed with its reason, and saving
 * sends the ticked rows in one mutation.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Field,
  formatMoney,
  Loaded,
  More,
  PickerSection,
  Row,
  Rows,
  Select,
} from '@/core/ui'
import type { usePriceChanges } from '../../prices/usePriceChanges'
import type { Partner } from '../../shared/usePartners'
import type { CopyCandidate } from './candidates'
import { useCopyCandidates } from './useCopyCandidates'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** products that the list has already */
  listed: ReadonlySet<string>
  sourceBranchId: string | null
  others: Partner[]
  copy: ReturnType<typeof usePriceChanges>['copy']
}

/** Takes over what another partner pays. */
export function CopyPrices({ open, onOpenChange, ...rest }: Props) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('b2b.copyFromPriceList')}>
        <Choice {...rest} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * Needs a product of this branch with the same name that the list does not hold yet. The test also
 * backs the non-null assertion on matchedProductId in save.
 */
const mayBeTaken = ({ matchedProductId, alreadyInPriceList }: CopyCandidate) =>
  matchedProductId !== null && !alreadyInPriceList

function Choice({
  listed,
  sourceBranchId,
  others,
  copy,
  onDone,
}: Omit<Props, 'open' | 'onOpenChange'> & { onDone: () => void }) {
  const { t } = useLanguage()
  // Null until a partner is picked; until then no candidates are shown and the save button stays
  // disabled.
  const [partnerId, setPartnerId] = useState<string | null>(null)
  // those that are left out: at first everything is taken that can be
  const [left, leave] = useState<ReadonlySet<string>>(new Set())
  // Each product name occurs once in the answer, because copyCandidates drops repeats. That is why
  // names can serve as picker values, row keys and entries of `left`.
  const found = useCopyCandidates(partnerId, sourceBranchId, listed)
  const offered = found.data?.filter(mayBeTaken) ?? []
  const untaken = found.data?.filter((candidate) => !mayBeTaken(candidate)) ?? []
  // Derived on each render rather than stored, so candidates that arrive later start out ticked.
  // With A, B and C offered and B in `left`, A and C are chosen; when the picker then reports only
  // A, `left` becomes B and C.
  const chosen = offered.filter(({ sourceProductName: name }) => !left.has(name))
  // A missing package size is sent as 0, as AddProduct does for an empty field. The drawer closes
  // on success only, so after a failure the choice is still there to be sent again.
  const save = () =>
    copy.mutate(
      chosen.map(({ matchedProductId, sourcePrice, sourcePackageSize }) => ({
        product_id: matchedProductId!,
        price: sourcePrice,
        package_size: sourcePackageSize ?? 0,
      })),
      { onSuccess: onDone },
    )
  return (
    <>
      <div className="k-form">
        <Field label={t('b2b.selectSourcePriceList')}>
          <Select
            placeholder={t('b2b.selectSourcePriceList')}
            options={others.map(({ organizationId, name }) => ({ value: organizationId, label: name }))}
            value={partnerId}
            onValueChange={(chosenId) => {
              // The exclusions must go with the old partner: they are kept by name, and the same
              // name at the next partner would otherwise start unticked.
              setPartnerId(chosenId)
              leave(new Set())
            }}
          />
        </Field>
        {partnerId && (
          <Loaded from={found}>
            {(all) => (
              <>
                <PickerSection
                  title={`${all.filter(({ matchedProductId }) => matchedProductId).length} / ${all.length} ${t('b2b.matchedCount')}`}
                  none={t(all.length === 0 ? 'b2b.noPriceListItems' : 'b2b.nothingToCopy')}
                  options={offered.map(({ sourceProductName: name, sourceUnit, sourcePrice }) => ({
                    value: name,
                    label: `${name} (${sourceUnit})`,
                    side: formatMoney(sourcePrice),
                  }))}
                  value={chosen.map(({ sourceProductName }) => sourceProductName)}
                  onValueChange={(names) =>
                    leave(new Set(offered.map((one) => one.sourceProductName).filter((name) => !names.includes(name))))
                  }
                />
                {untaken.length > 0 && (
                  <More title={`${t('b2b.notCopied')} (${untaken.length})`}>
                    <Rows>
                      {untaken.map(({ sourceProductName: name, alreadyInPriceList }) => (
                        <Row
                          key={name}
                          title={name}
                          value={t(alreadyInPriceList ? 'b2b.alreadyExists' : 'b2b.noMatch')}
                        />
                      ))}
                    </Rows>
                  </More>
                )}
              </>
            )}
          </Loaded>
        )}
      </div>
      <ActionBar>
        <Button onClick={onDone}>{t('common.cancel')}</Button>
        <Button variant="primary" disabled={chosen.length === 0} busy={copy.isPending} onClick={save}>
          {t('b2b.applySelected')} ({chosen.length})
        </Button>
      </ActionBar>
    </>
  )
}
