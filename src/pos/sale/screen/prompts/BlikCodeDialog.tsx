import { useState } from 'react'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  TextInput,
} from '@/core/ui'
import { answer, useQuestion } from '../questions'

/** The guest's code, for a terminal that does not ask for it itself. */
export function BlikCodeDialog() {
  const amount = useQuestion('blikRequest')
  return (
    <Dialog open={amount !== null} onOpenChange={() => answer('blikRequest', null)}>
      <DialogContent>{amount !== null && <CodeForm amount={amount} />}</DialogContent>
    </Dialog>
  )
}

function CodeForm({ amount }: { amount: number }) {
  const [code, setCode] = useState('')
  const isWhole = code.length === 6 || code.length === 9
  return (
    <form
      className="grid gap-4"
      onSubmit={(event) => {
        event.preventDefault()
        if (isWhole) answer('blikRequest', code)
      }}
    >
      <DialogHeader>
        <DialogTitle>Kod BLIK</DialogTitle>
        <DialogDescription>
          Kwota do zapłaty: {amount.toFixed(2)} zł. Poproś klienta o kod z aplikacji bankowej.
        </DialogDescription>
      </DialogHeader>
      <TextInput
        // eslint-disable-next-line jsx-a11y/no-autofocus -- the cashier was asked for nothing else
        autoFocus
        inputMode="numeric"
        autoComplete="off"
        aria-label="Kod BLIK"
        placeholder="6 cyfr — lub 9 cyfr dla czeku BLIK"
        className="text-center text-2xl tracking-widest placeholder:text-base placeholder:tracking-normal"
        value={code}
        onValueChange={(text) => setCode(text.replace(/\D/g, '').slice(0, 9))}
      />
      <p className="k-help">Czek BLIK (9 cyfr) wymaga jeszcze 4-cyfrowego hasła — klient poda je na terminalu.</p>
      <DialogFooter>
        <Button onClick={() => answer('blikRequest', null)}>Anuluj</Button>
        <Button type="submit" variant="primary" disabled={!isWhole}>
          Zapłać
        </Button>
      </DialogFooter>
    </form>
  )
}
