/*
 * Asks the cashier what became of the receipt of a paid order, and passes the answer on. The first
 * question offers three answers: it was printed, print it now, or void it. Choosing to print leads
 * to a second question, and only a yes there calls the onReprint that the dialog was given. Which
 * of the two questions is drawn is local state of the dialog, while the order asked about comes in
 * as the alert and is put away by clearing missingReceipt in the screen state.
 */
import { Ban, Check, Printer, X } from 'lucide-react'
import { useState } from 'react'
import { formatClock } from '@/core/dates'
import { inBold, type TextKey, translate, useLanguage } from '@/core/texts'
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
import { BrowserNote } from '@/pos/fiscal'
import { connectPrinter } from '../effects/usePrinterLink'
import type { SalePaymentMethod } from '../records/startData'
import { confirmPrinted } from '../recovery/missingReceipt'
import { useFirstTap } from '../screen/prompts/useFirstTap'
import { type MissingReceiptAlert, screen, useScreen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'

/**
 * Names for payment codes that the branch's own list of methods does not contain.
 */
const usualNames: Readonly<Record<string, TextKey | undefined>> = {
  cash: 'pos.cash',
  card: 'pos.card',
  mixed: 'till.mixedPayment',
}

/**
 * The branch's own name for the method wins, then the usual one. With the code card and no such
 * method in the list, the text of pos.card is used; a null code that matches no method stays null.
 */
function methodName(code: string | null, methods: readonly SalePaymentMethod[]) {
  return methods.find((method) => method.code === code)?.name ?? (code && translate(usualNames, code))
}

const Choice = ({
  title,
  note,
  ...rest
}: Omit<ButtonProps, 'children' | 'title'> & { title: string; note: string }) => (
  <Button {...rest} className="my-2 h-auto min-h-16 w-full justify-start py-2 text-left whitespace-normal">
    <b className="block text-lg">{title}</b>
    <small className="block font-normal">{note}</small>
  </Button>
)

/**
 * Tells whether the printer can be reached before the cashier chooses to print. It informs and
 * offers to reconnect, but does not block the choices below it.
 */
function PrinterLine() {
  const { t } = useLanguage()
  const { printer } = useDevices()
  const station = useScreen((state) => state.selectedStation)
  if (printer.isConnected) return <p className="k-soft">{t('till.printerThere')}</p>
  // A rejected connection is turned into false, so a failure that throws and one that is merely
  // reported end in the same message. Without an address no attempt is made.
  const reconnect = async () => {
    if (!station?.printer_ip) return notify.error(t('till.noPrinterIp'))
    if (await connectPrinter(printer, station).catch(() => false)) notify.success(t('till.printerBack'))
    else notify.error(t('till.printerUnreached'))
  }
  return (
    <>
      <p className="flex items-center justify-between gap-4 text-amber">
        {t('till.printerGone')}
        <Button disabled={!station?.printer_ip} onClick={reconnect}>
          {t('till.reconnect')}
        </Button>
      </p>
      <BrowserNote />
    </>
  )
}

/**
 * What the dialog needs from its owner. The two questions each take a part of it: the first gets
 * no real reprint, the second no way to void.
 */
interface Ways {
  alert: MissingReceiptAlert
  /** whether the receipt came out */
  onReprint: () => Promise<unknown>
  onVoid: () => Promise<unknown>
}

/** A paid order whose receipt nobody saw come out: the cashier looks at the printer and says what happened. */
function Question({ alert, onReprint, onVoid }: Omit<Ways, 'onReprint'> & { onReprint: () => void }) {
  const { t } = useLanguage()
  const { branchId, startData } = useTill()
  // isSent says whether the receipt had already gone to the printer, and it decides the wording
  // and the order of the choices. isPart takes away the choice to void. remaining counts further
  // unprinted receipts and is mentioned only above zero.
  const { orderNumber, totalAmount, paymentMethod, createdAt, remaining, isSent, isPart, reason } = alert
  // Both choices are built ahead because their order depends on isSent. A receipt that was sent
  // has probably come out, so "printed" stands first and the warning lies between it and printing;
  // one that was not sent has printing first.
  const printed = (
    <Choice
      icon={Check}
      title={t('till.wasPrinted')}
      note={t('till.markSettled')}
      onClick={() => confirmPrinted(alert, branchId)}
    />
  )
  // Nothing is printed by this press: onReprint here is the callback that brings up the second
  // question.
  const print = <Choice icon={Printer} title={t('till.printNow')} note={t('till.sendToPrinter')} onClick={onReprint} />
  return (
    <>
      <AlertDialogHeader>
        <AlertDialogTitle>{t('till.cashierNeeded')}</AlertDialogTitle>
        <AlertDialogDescription>
          {inBold(
            t(isSent ? 'till.unconfirmed' : 'till.notSent', {
              number: orderNumber,
              amount: formatAmount(totalAmount),
              method: methodName(paymentMethod, startData.payment_methods),
            }),
          )}
        </AlertDialogDescription>
        <IconButton
          icon={X}
          label={t('common.close')}
          className="k-dialog__close"
          onClick={() => screen.set({ missingReceipt: null })}
        />
      </AlertDialogHeader>
      {reason && <p className="my-2 rounded-md bg-red-tint p-4 text-red">{reason}</p>}
      <p>{t(isSent ? 'till.lookAtPrinter' : 'till.printOrSay')}</p>
      <p className="k-soft">
        {t('till.madeAt', { time: formatClock(createdAt) })}
        {remaining > 0 && <span className="block">{t('till.moreUnprinted', { count: remaining })}</span>}
      </p>
      <PrinterLine />
      {isSent ? (
        <>
          {printed}
          <div className="rounded-md bg-amber-tint p-4">
            <strong className="block">{t('till.veryImportant')}</strong>
            <p>{t('till.neverTwice')}</p>
            <p>{inBold(t('till.onlyIfSure'))}</p>
          </div>
          {print}
        </>
      ) : (
        <>
          {print}
          {printed}
        </>
      )}
      {!isPart && (
        <Button
          variant="plain"
          icon={Ban}
          className="h-auto min-h-control w-full justify-start text-left whitespace-normal text-red"
          onClick={onVoid}
        >
          <span className="flex flex-wrap gap-x-3">
            <b>{t('till.voidReceipt')}</b>
            <small className="text-sm font-normal">{t('till.markVoided')}</small>
          </span>
        </Button>
      )}
    </>
  )
}

/** A receipt that is printed twice cannot be taken back. */
function SecondQuestion({ alert, onReprint, onBack }: Omit<Ways, 'onVoid'> & { onBack: () => void }) {
  const { t } = useLanguage()
  // While the reprint runs both buttons are held, so it cannot be started twice from here, nor can
  // the cashier go back and give another answer meanwhile.
  const [missingReceiptReprinting, setReprinting] = useState(false)
  const print = async () => {
    setReprinting(true)
    // The buttons are released after a failure too, so the cashier can try again or go back.
    await onReprint().finally(() => setReprinting(false))
  }
  return (
    <>
      <AlertDialogHeader>
        <AlertDialogTitle>{t('till.sureNotPrinted')}</AlertDialogTitle>
      </AlertDialogHeader>
      <div className="rounded-md bg-red-tint p-4">
        <strong className="block">{t('till.secondTime')}</strong>
        <p>{inBold(t('till.aboutToPrint', { number: alert.orderNumber, amount: formatAmount(alert.totalAmount) }))}</p>
        <p>
          <strong>{t('till.makeSure')}</strong>
        </p>
        <ul className="list-disc pl-5">
          <li>{t('till.lookAtTape')}</li>
          <li>{t('till.lookWhoTook')}</li>
          <li>{t('till.whenInDoubt')}</li>
        </ul>
        <p>{t('till.noSecondPrint')}</p>
      </div>
      <AlertDialogFooter>
        <Button disabled={missingReceiptReprinting} onClick={onBack}>
          {t('till.goBack')}
        </Button>
        <Button variant="danger" busy={missingReceiptReprinting} onClick={print}>
          {missingReceiptReprinting ? t('till.printing') : t('till.yesPrint')}
        </Button>
      </AlertDialogFooter>
    </>
  )
}

/**
 * Opens on the first question each time it is mounted. Both questions share this one dialog, so
 * the swap between them changes the content and leaves the dialog open.
 */
export function MissingReceiptDialog({ alert, onReprint, onVoid }: Ways) {
  const [missingReceiptReprintConfirm, setReprintConfirm] = useState(false)
  // It is attached to the capture phase, so it sees a click before the button underneath does,
  // whichever question is drawn.
  const { holdBack } = useFirstTap()
  return (
    <AlertDialog open>
      <AlertDialogContent data-size="large" onClickCapture={holdBack}>
        {missingReceiptReprintConfirm ? (
          <SecondQuestion alert={alert} onReprint={onReprint} onBack={() => setReprintConfirm(false)} />
        ) : (
          <Question alert={alert} onReprint={() => setReprintConfirm(true)} onVoid={onVoid} />
        )}
      </AlertDialogContent>
    </AlertDialog>
  )
}
