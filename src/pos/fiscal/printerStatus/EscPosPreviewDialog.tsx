/*
 * Shows a made-up sale as a plain receipt printer would lay it out, without needing a printer. The
 * sample items and payment are fixed, and together with the company's details they go through
 * buildReceiptPreviewLines, which returns lines with their style. The dialog then turns each style
 * into CSS and centres lines by padding them with spaces to the paper's width.
 */
import { useMemo } from 'react'
import { useTranslate } from '@/core/texts'
import { Button, cx, Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from '@/core/ui'
import { buildReceiptPreviewLines, ESC_POS_DEFAULTS } from '../escPos/receiptText'
import type { ReceiptLine, ReceiptPayment } from '../receipt'

/**
 * Prices are whole grosze for one unit, while the discount is taken once from the whole line.
 */
const sold = (name: string, quantity: string, price: number, discount?: number): ReceiptLine => ({
  name,
  quantity,
  price,
  discount,
  vat: 'A',
})

/**
 * By the rules in receipt.ts these come to 850 + 2400 + (1400 - 140) + 1500 + 2800 = 8810 grosze.
 */
const ITEMS = [
  sold('Espresso', '1', 850),
  sold('Cappuccino Large', '2', 1200),
  sold('Sernik domowy', '1', 1400, 140),
  sold('Woda mineralna 0.5l', '3', 500),
  sold('Club Sandwich', '1', 2800),
]
/**
 * Cash may exceed the total: 9410 handed over for 8810 leaves 600 grosze of change.
 */
const PAYMENTS: ReceiptPayment[] = [{ method: 'cash', amount: 9410, name: 'Gotówka' }]

/** How a plain receipt printer lays out a receipt. */
export function EscPosPreviewDialog({
  open,
  onClose,
  companyName = 'RESTAURACJA POD LIPĄ',
  companyAddress = 'ul. Lipowa 12, 00-316 Warszawa',
  companyNip = '5250001009',
}: {
  open: boolean
  onClose: () => void
  companyName?: string
  companyAddress?: string
  companyNip?: string
}) {
  const t = useTranslate()
  // Only the company's details can change the layout, as everything else in it is constant, so the
  // lines are built again only when one of these changes.
  const lines = useMemo(() => {
    const header = { companyName, companyAddress, companyNip, cashier: 'Anna K.', orderNumber: '1042' }
    return buildReceiptPreviewLines(ITEMS, PAYMENTS, header)
  }, [companyName, companyAddress, companyNip])
  return (
    <Dialog open={open} onOpenChange={onClose}>
      <DialogContent hideCloseButton>
        <DialogHeader>
          <DialogTitle>{t('printer.previewTitle')}</DialogTitle>
        </DialogHeader>
        <div className="mb-2 rounded-md bg-paper p-4 max-md:p-2">
          <div className="bg-sheet px-[5%] pt-5 pb-10">
            <div className="@container">
              {/* 48 characters fill the paper, and larger letters are taller, as the printer has them */}
              <pre className="font-mono text-[3.455cqi] leading-[1.32]">
                {lines.map(({ text, centered, bold, enlarged }, place) => (
                  <span
                    key={place}
                    className={cx('block', bold && 'font-bold', enlarged && 'mb-[1.32em] origin-top scale-y-200')}
                  >
                    {centered
                      ? ' '.repeat(Math.max(0, Math.floor((ESC_POS_DEFAULTS.paperWidth - text.length) / 2)))
                      : ''}
                    {text || '\u00A0'}
                  </span>
                ))}
              </pre>
            </div>
          </div>
        </div>
        <p className="k-soft text-sm">{t('printer.previewNote')}</p>
        <DialogFooter>
          <Button onClick={onClose}>{t('common.close')}</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
