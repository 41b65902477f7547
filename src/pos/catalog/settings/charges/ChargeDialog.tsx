/*
 * Shows a dialog with two tabs, one for the types of a charge and one for the products and
 * variants that carry them. The caller supplies the types as ready content and a hook that reads
 * the carriers. The selected tab is the state that ties these together: it tells the hook whether
 * its data is wanted, and the result feeds both the list and the count in the tab's label.
 */
import { type ReactNode, useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  formatNumber,
  Loaded,
  type QueryLike,
  TabPanel,
  Tabs,
} from '@/core/ui'
import { formatFee } from '../../records/values'
import type { Carrier } from './carriers'

export interface DialogState {
  open: boolean
  onOpenChange: (open: boolean) => void
}

/**
 * useCarriers is called as a hook on every render, so the caller has to pass the same hook each
 * time; swapping it for another would upset React's order of hooks.
 */
interface ChargeDialogProps {
  title: string
  description: string
  /** the name of the first tab, which lists the types */
  typesTitle: string
  types: ReactNode
  /** Reads what carries the types, once somebody wants to see it. */
  useCarriers: (isWanted: boolean) => QueryLike<Carrier[]>
  /** Said while nothing carries them. */
  noCarriers: ReactNode
}

/** The kinds of a charge that comes with products, and the products that it comes with. */
export const ChargeDialog = ({ open, onOpenChange, title, description, ...parts }: DialogState & ChargeDialogProps) => (
  <Dialog open={open} onOpenChange={onOpenChange}>
    <DialogContent size="large">
      <DialogHeader>
        <DialogTitle>{title}</DialogTitle>
        <DialogDescription>{description}</DialogDescription>
      </DialogHeader>
      <Parts {...parts} />
    </DialogContent>
  </Dialog>
)

/**
 * Keeps the tab state and the reading of carriers inside the dialog's content, apart from the open
 * state, which belongs to the caller.
 */
function Parts({ typesTitle, types, useCarriers, noCarriers }: Omit<ChargeDialogProps, 'title' | 'description'>) {
  const { t } = useLanguage()
  const [tab, setTab] = useState('types')
  // The flag is false on the first render, since the dialog starts with the types. Until carriers
  // have been read, the label counts 0.
  const carriers = useCarriers(tab === 'products')
  return (
    <Tabs
      value={tab}
      onValueChange={setTab}
      tabs={[
        { value: 'types', label: typesTitle },
        { value: 'products', label: t('posConfig.charges.products', { number: carriers.data?.length ?? 0 }) },
      ]}
    >
      <TabPanel value="types" keep className="pt-3">
        {types}
      </TabPanel>
      <TabPanel value="products" className="pt-3">
        <Loaded from={carriers}>
          {(listed) =>
            listed.length ? (
              <ul>
                {listed.map((carrier) => (
                  <CarrierRow key={carrier.id} {...carrier} />
                ))}
              </ul>
            ) : (
              noCarriers
            )
          }
        </Loaded>
        <DialogFooter>
          <DialogClose>
            <Button>{t('common.close')}</Button>
          </DialogClose>
        </DialogFooter>
      </TabPanel>
    </Tabs>
  )
}

/**
 * A product name is present only for variants, so it also decides whether the badge appears.
 * Amounts arrive already multiplied: two pieces at 0.50 come as quantity 2 and amount 1, shown as
 * '2× ' before the fee for 1, while a single piece shows the fee alone.
 */
const CarrierRow = ({ name, productName, charges, total }: Carrier) => {
  const { t } = useLanguage()
  return (
    <li className="grid grid-cols-[minmax(0,1fr)_auto] gap-x-4 border-b border-line py-2">
      <div>
        <span className="font-semibold">{name}</span> {productName && <Badge>{t('posConfig.charges.variant')}</Badge>}
        {productName && <p className="text-sm text-soft">{productName}</p>}
      </div>
      <span className="text-right font-semibold">{formatFee(total)}</span>
      {charges.map((charge) => (
        <p key={charge.name} className="col-span-full flex justify-between gap-4 text-sm text-soft">
          <span>{charge.name}</span>
          <span>
            {charge.quantity > 1 && `${formatNumber(charge.quantity)}× `}
            {formatFee(charge.amount)}
          </span>
        </p>
      ))}
    </li>
  )
}
