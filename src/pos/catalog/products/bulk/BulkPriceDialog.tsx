/*
 * Asks for one price change, in per cent or as an amount, and shows what it would make of 100 PLN.
 * The dialog passes all but its open state on to the form, which holds the kind and the typed
 * text. The number is read from that text on each render and feeds both the preview and the change
 * handed to onChange. Storing it and closing afterwards are left to the caller.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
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

interface BulkPriceProps {
  /** how many products it is about */
  count: number
  /**
   * Locks the apply button while a change is being stored, so that it is not sent twice.
   */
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
  const { t } = useLanguage()
  // Also picks the texts: label, help and example are looked up under the mode's name, so a new
  // mode needs its own entries there.
  const [mode, setMode] = useState<PriceChange['mode']>('percentage')
  // Kept as text, because what is typed on the way to a number, such as a lone minus, is not one
  // yet.
  const [typed, setTyped] = useState('')
  // Null means there is no number to use: the preview is left out and applying is locked. The
  // checks compare with null, so a 0 counts as a number. With 10 per cent the preview reads
  // 110.00.
  const value = readNumber(typed)
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('posConfig.bulk.title')}</DialogTitle>
        <DialogDescription>{t('posConfig.bulk.about', { count })}</DialogDescription>
      </DialogHeader>
      <div className="k-form">
        <Field label={t('posConfig.bulk.kind')}>
          <Select
            options={[
              { value: 'percentage', label: t('posConfig.bulk.percentage.mode') },
              { value: 'fixed', label: t('posConfig.bulk.fixed.mode') },
            ]}
            value={mode}
            onValueChange={setMode}
          />
        </Field>
        <Field label={t(`posConfig.bulk.${mode}.label`)} help={t(`posConfig.bulk.${mode}.help`)}>
          {/* the keyboard of decimals has no minus on every phone */}
          <TextInput
            placeholder={t(`posConfig.bulk.${mode}.example`)}
            autoComplete="off"
            value={typed}
            onValueChange={setTyped}
          />
        </Field>
        <output>
          {value !== null && (
            <>
              {t('posConfig.bulk.preview')}{' '}
              <strong>
                {t('posConfig.bulk.hundred')} {previewChange({ mode, value })} PLN
              </strong>
            </>
          )}
        </output>
      </div>
      <DialogFooter>
        <DialogClose>
          <Button>{t('common.cancel')}</Button>
        </DialogClose>
        <Button
          variant="primary"
          disabled={value === null || isChanging}
          busy={isChanging}
          onClick={() => value !== null && onChange({ mode, value })}
        >
          {t('posConfig.bulk.apply')}
        </Button>
      </DialogFooter>
    </>
  )
}
