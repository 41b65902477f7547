import { type SubmitEvent, useRef, useState } from 'react'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  formatMoney,
  MoneyInput,
} from '@/core/ui'
import { unitPriceOf } from '../records/cartLine'
import { setLinePrice } from './lines'
import type { SaleLine } from './state'

export function LinePriceDialog({ line, onClose }: { line: SaleLine; onClose: () => void }) {
  const field = useRef<HTMLInputElement>(null)
  const [price, setPrice] = useState<number | null>(unitPriceOf(line))
  const save = (event: SubmitEvent) => {
    event.preventDefault()
    if (price !== null) setLinePrice(line.lineId, price)
    onClose()
  }
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent beside="bill" initialFocus={field} render={<form onSubmit={save} />}>
        <DialogHeader>
          <DialogTitle>Edytuj cenę</DialogTitle>
          <DialogDescription>
            {line.product_name}
            {line.variant_path_names && ` (${line.variant_path_names})`}
          </DialogDescription>
        </DialogHeader>
        {line.custom_price !== undefined && <p>Oryginalna cena: {formatMoney(line.variant_price)}/szt</p>}
        <Field label="Cena za sztukę (zł)">
          <MoneyInput ref={field} value={price} onValueChange={setPrice} />
        </Field>
        <DialogFooter>
          <Button onClick={onClose}>Anuluj</Button>
          <Button type="submit" variant="primary">
            Zapisz
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
