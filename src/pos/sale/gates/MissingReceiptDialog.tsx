import { Ban, Check, Printer, X } from 'lucide-react'
import { type SyntheticEvent, useState } from 'react'
import { formatClock } from '@/core/dates'
import {
  AlertDialog,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  Button,
  type ButtonProps,
  formatAmount,
  IconButton,
  notify,
} from '@/core/ui'
import { connectPrinter } from '../effects/usePrinterLink'
import type { SalePaymentMethod } from '../records/startData'
import { confirmPrinted } from '../recovery/missingReceipt'
import { type MissingReceiptAlert, screen, useScreen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'

const usualNames: Readonly<Record<string, string | undefined>> = {
  cash: 'Gotówka',
  card: 'Karta',
  mixed: 'Płatność mieszana',
}

const methodName = (code: string | null, methods: readonly SalePaymentMethod[]) =>
  methods.find((method) => method.code === code)?.name ?? usualNames[code ?? ''] ?? code

const Choice = ({
  title,
  note,
  ...rest
}: Omit<ButtonProps, 'children' | 'title'> & { title: string; note: string }) => (
  <Button {...rest} className="my-2 h-auto min-h-18 w-full justify-start py-2 text-left whitespace-normal">
    <b className="block text-lg">{title}</b>
    <small className="block font-normal">{note}</small>
  </Button>
)

function PrinterLine() {
  const { printer } = useDevices()
  const station = useScreen((state) => state.selectedStation)
  if (printer.isConnected) return <p className="k-soft">Drukarka połączona</p>
  const reconnect = async () => {
    if (!station?.printer_ip) return notify.error('Brak skonfigurowanego IP drukarki w terminalu.')
    if (await connectPrinter(printer, station).catch(() => false)) notify.success('Drukarka połączona.')
    else notify.error('Nie udało się połączyć z drukarką.')
  }
  return (
    <p className="flex items-center justify-between gap-4 text-amber">
      Drukarka rozłączona
      <Button disabled={!station?.printer_ip} onClick={reconnect}>
        Połącz ponownie
      </Button>
    </p>
  )
}

const FIRST_TAP_MS = 500

interface Ways {
  alert: MissingReceiptAlert
  /** whether the receipt came out */
  onReprint: () => Promise<unknown>
  onVoid: () => Promise<unknown>
}

/** A paid order whose receipt nobody saw come out: the cashier looks at the printer and says what happened. */
function Question({ alert, onReprint, onVoid }: Omit<Ways, 'onReprint'> & { onReprint: () => void }) {
  const { branchId, startData } = useTill()
  const { orderNumber, totalAmount, paymentMethod, createdAt, remaining, reason } = alert
  return (
    <>
      <AlertDialogHeader>
        <AlertDialogTitle>Wymagane działanie kasjera</AlertDialogTitle>
        <AlertDialogDescription>
          System nie otrzymał od drukarki potwierdzenia, że paragon dla zamówienia <strong>#{orderNumber}</strong> (
          {formatAmount(totalAmount)} zł, {methodName(paymentMethod, startData.payment_methods)}) został wydrukowany.
        </AlertDialogDescription>
        <IconButton
          icon={X}
          label="Zamknij"
          className="k-dialog__close"
          onClick={() => screen.set({ missingReceipt: null })}
        />
      </AlertDialogHeader>
      {reason && <p className="my-2 rounded-md bg-red-tint p-4 text-red">{reason}</p>}
      <p>Sprawdź drukarkę i oznacz status samodzielnie — wybierz jedną z opcji poniżej:</p>
      <p className="k-soft">
        Utworzone: {formatClock(createdAt)}
        {remaining > 0 && <span className="block">+ {remaining} kolejnych niewydrukowanych</span>}
      </p>
      <PrinterLine />
      <Choice
        icon={Check}
        title="TAK — paragon został wydrukowany"
        note="Oznacz zamówienie jako rozliczone"
        onClick={() => confirmPrinted(alert, branchId)}
      />
      <div className="rounded-md bg-amber-tint p-4">
        <strong className="block">Uwaga — bardzo ważne!</strong>
        <p>NIE drukuj paragonów które już raz zostały wydrukowane!</p>
        <p>
          Klikaj „NIE" tylko jeśli paragon faktycznie nie wyszedł z drukarki i masz co do tego{' '}
          <strong>100% pewności</strong>. Powtórny wydruk = niezgodność z raportem fiskalnym.
        </p>
      </div>
      <Choice icon={Printer} title="NIE — wydrukuj go teraz" note="Wyślij paragon na drukarkę" onClick={onReprint} />
      <Choice icon={Ban} title="ANULUJ PARAGON" note="Oznacz zamówienie jako anulowane" onClick={onVoid} />
    </>
  )
}

/** A receipt that is printed twice cannot be taken back. */
function SecondQuestion({ alert, onReprint, onBack }: Omit<Ways, 'onVoid'> & { onBack: () => void }) {
  const [missingReceiptReprinting, setReprinting] = useState(false)
  const print = async () => {
    setReprinting(true)
    await onReprint().finally(() => setReprinting(false))
  }
  return (
    <>
      <AlertDialogHeader>
        <AlertDialogTitle>Czy jesteś pewny, że ten paragon NIE został wcześniej wydrukowany?</AlertDialogTitle>
      </AlertDialogHeader>
      <div className="rounded-md bg-red-tint p-4">
        <strong className="block">Drugie potwierdzenie</strong>
        <p>
          Zamierzasz wydrukować paragon dla zamówienia <strong>#{alert.orderNumber}</strong> (
          {formatAmount(alert.totalAmount)} zł).
        </p>
        <p>
          <strong>
            Zanim klikniesz „Tak, drukuj" — upewnij się fizycznie, że paragon NIE wyszedł wcześniej z drukarki.
          </strong>
        </p>
        <ul className="list-disc pl-5">
          <li>Sprawdź taśmę / kosz pod drukarką</li>
          <li>Sprawdź czy ktoś inny nie zabrał paragonu</li>
          <li>Jeśli masz JAKIEKOLWIEK wątpliwości — kliknij „Anuluj" i wybierz „TAK — paragon został wydrukowany"</li>
        </ul>
        <p>Powtórny wydruk = niezgodność z raportem fiskalnym.</p>
      </div>
      <AlertDialogFooter>
        <Button disabled={missingReceiptReprinting} onClick={onBack}>
          Anuluj — wróć
        </Button>
        <Button variant="danger" busy={missingReceiptReprinting} onClick={print}>
          {missingReceiptReprinting ? 'Drukuję...' : 'Tak, drukuj paragon'}
        </Button>
      </AlertDialogFooter>
    </>
  )
}

export function MissingReceiptDialog({ alert, onReprint, onVoid }: Ways) {
  const [missingReceiptReprintConfirm, setReprintConfirm] = useState(false)
  const [openedAt] = useState(() => performance.now())
  // it comes by itself: a tap that is already on its way was meant for something else
  const holdBack = (tap: SyntheticEvent) => {
    if (performance.now() - openedAt < FIRST_TAP_MS) tap.stopPropagation()
  }
  return (
    <AlertDialog open>
      <AlertDialogContent onClickCapture={holdBack}>
        {missingReceiptReprintConfirm ? (
          <SecondQuestion alert={alert} onReprint={onReprint} onBack={() => setReprintConfirm(false)} />
        ) : (
          <Question alert={alert} onReprint={() => setReprintConfirm(true)} onVoid={onVoid} />
        )}
      </AlertDialogContent>
    </AlertDialog>
  )
}
