import { useState } from 'react'
import { round2 } from '@/core/money'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  notify,
  TextInput,
} from '@/core/ui'
import { answer, type TipCashbackRequest, useQuestion } from '../questions'

/** As the fields take it. */
const inZloty = (amount: number) => amount.toFixed(2)

/** What was typed for a tip or a cashback; what cannot be read is nothing. */
export function parseTipAmount(text: string): number {
  const amount = Number(text.replace(',', '.'))
  return Number.isFinite(amount) && amount > 0 ? round2(amount) : 0
}

/** What the card is charged on top of the bill. */
export function TipCashbackDialog() {
  const request = useQuestion('tipCashbackRequest')
  return (
    <Dialog open={request !== null} onOpenChange={() => answer('tipCashbackRequest', null)}>
      <DialogContent>{request && <AmountsForm {...request} />}</DialogContent>
    </Dialog>
  )
}

function AmountsForm({ amount, askTip, askCashback, cashbackMax }: TipCashbackRequest) {
  const [tipText, setTipText] = useState('')
  const [cashbackText, setCashbackText] = useState('')
  const [tip, cashback] = [parseTipAmount(tipText), parseTipAmount(cashbackText)]
  return (
    <form
      className="grid gap-4"
      onSubmit={(event) => {
        event.preventDefault()
        if (cashback <= cashbackMax) answer('tipCashbackRequest', { tip, cashback })
        else notify.error(`Cashback nie może przekroczyć ${inZloty(cashbackMax)} zł`)
      }}
    >
      <DialogHeader>
        <DialogTitle>{askTip && askCashback ? 'Napiwek i cashback' : askTip ? 'Napiwek' : 'Cashback'}</DialogTitle>
        <DialogDescription>Rachunek: {inZloty(amount)} zł</DialogDescription>
      </DialogHeader>
      {askTip && (
        <Field label="Napiwek (zł)">
          <div className="mb-1 grid grid-cols-4 gap-2">
            {[5, 10, 15].map((percent) => (
              <Button key={percent} onClick={() => setTipText(inZloty(round2((amount * percent) / 100)))}>
                {percent}%
              </Button>
            ))}
            <Button onClick={() => setTipText('')}>Brak</Button>
          </div>
          <TextInput inputMode="decimal" placeholder="0,00" value={tipText} onValueChange={setTipText} />
        </Field>
      )}
      {askCashback && (
        <Field
          label="Cashback — gotówka dla klienta (zł)"
          help={`Maksymalnie ${inZloty(cashbackMax)} zł. Gotówkę wydajesz z szuflady, karta zostanie obciążona o tę kwotę więcej.`}
        >
          <TextInput inputMode="decimal" placeholder="0,00" value={cashbackText} onValueChange={setCashbackText} />
        </Field>
      )}
      <p className="k-sum">
        <span>Do obciążenia karty:</span>
        <span>
          {inZloty(amount + tip + cashback)}
          <small> zł</small>
        </span>
      </p>
      <DialogFooter>
        <Button onClick={() => answer('tipCashbackRequest', null)}>Anuluj</Button>
        <Button type="submit" variant="primary">
          Dalej
        </Button>
      </DialogFooter>
    </form>
  )
}
