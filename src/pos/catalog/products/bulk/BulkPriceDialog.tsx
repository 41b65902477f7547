import { useState } from 'react'
import {
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  readNumber,
  Select,
  TextInput,
} from '@/core/ui'
import { type PriceChange, previewChange } from './priceChange'

const texts = {
  percentage: {
    label: 'Zmiana procentowa (%)',
    placeholder: 'np. 10 lub -5',
    help: 'Wartość dodatnia zwiększy ceny, ujemna - zmniejszy',
  },
  fixed: {
    label: 'Zmiana kwoty (PLN)',
    placeholder: 'np. 2.50 lub -1.00',
    help: 'Wartość dodatnia doda do ceny, ujemna - odejmie',
  },
}
const modes: { value: PriceChange['mode']; label: string }[] = [
  { value: 'percentage', label: 'Procent (%)' },
  { value: 'fixed', label: 'Kwota stała (PLN)' },
]

interface BulkPriceProps {
  /** how many products it is about */
  count: number
  isChanging: boolean
  onChange: (change: PriceChange) => void
}

export const BulkPriceDialog = ({
  open,
  onOpenChange,
  ...rest
}: BulkPriceProps & { open: boolean; onOpenChange: (open: boolean) => void }) => (
  <Dialog open={open} onOpenChange={onOpenChange}>
    <DialogContent>
      <BulkPriceForm {...rest} />
    </DialogContent>
  </Dialog>
)

function BulkPriceForm({ count, isChanging, onChange }: BulkPriceProps) {
  const [mode, setMode] = useState<PriceChange['mode']>('percentage')
  const [typed, setTyped] = useState('')
  const value = readNumber(typed)
  const { label, placeholder, help } = texts[mode]
  return (
    <>
      <DialogHeader>
        <DialogTitle>Masowa zmiana cen</DialogTitle>
        <DialogDescription>Zmiana dotyczy {count} zaznaczonych produktów</DialogDescription>
      </DialogHeader>
      <div className="k-form">
        <Field label="Typ zmiany">
          <Select options={modes} value={mode} onValueChange={setMode} />
        </Field>
        <Field label={label} help={help}>
          {/* the keyboard of decimals has no minus on every phone */}
          <TextInput placeholder={placeholder} autoComplete="off" value={typed} onValueChange={setTyped} />
        </Field>
        <output>
          {value !== null && (
            <>
              Podgląd zmiany: <strong>Cena 100,00 PLN → {previewChange({ mode, value })} PLN</strong>
            </>
          )}
        </output>
      </div>
      <DialogFooter>
        <DialogClose>
          <Button>Anuluj</Button>
        </DialogClose>
        <Button
          variant="primary"
          disabled={value === null || isChanging}
          busy={isChanging}
          onClick={() => value !== null && onChange({ mode, value })}
        >
          Zastosuj zmiany
        </Button>
      </DialogFooter>
    </>
  )
}
