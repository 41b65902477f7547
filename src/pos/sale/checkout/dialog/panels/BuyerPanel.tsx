/*
 * Asks whether the buyer is a company or a private person and shows the matching form, which
 * writes straight into the sale. A change of type goes through chooseBuyerType, which drops the
 * company picked so far but leaves the private buyer's fields as they were.
 */
import { useLanguage } from '@/core/texts'
import { Strip } from '@/core/ui'
import { POSContractorPicker, PrivateBuyerFields } from '@/pos/floor'
import { sale, useSale } from '../../../cart/state'
import { useTill } from '../../../screen/TillProvider'
import { chooseBuyerType } from '../choices'

/** Who gets the receipt with a NIP, or the invoice. */
export function BuyerPanel() {
  const { t } = useLanguage()
  const { organizationId } = useTill()
  const type = useSale(({ buyerType }) => buyerType)
  const company = useSale(({ invoiceBuyer }) => invoiceBuyer)
  const person = useSale(({ privateBuyer }) => privateBuyer)
  // Taken at render and compared with the live sale when a company comes in. If the two differ,
  // that company is dropped, or it would land on another guest's sale.
  const visit = useSale((state) => state.visit)
  return (
    <>
      <Strip
        aria-label={t('till.buyer')}
        options={[
          { value: 'company', label: t('till.company') },
          { value: 'private', label: t('till.privatePerson') },
        ]}
        value={type}
        onValueChange={chooseBuyerType}
      />
      {type === 'company' ? (
        <POSContractorPicker
          organizationId={organizationId}
          value={company?.id ?? null}
          // the register may answer when the next guest is here
          onChange={(invoiceBuyer) => sale.get().visit === visit && sale.set({ invoiceBuyer })}
        />
      ) : (
        <>
          <PrivateBuyerFields value={person} onChange={(privateBuyer) => sale.set({ privateBuyer })} />
          <p className="k-soft">{t('till.privateText')}</p>
        </>
      )}
    </>
  )
}
