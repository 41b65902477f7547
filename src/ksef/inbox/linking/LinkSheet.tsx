/*
 * Lets the user pick one expense for a purchase invoice and link the two. The sheet holds the
 * choice, because its foot button needs it, while Candidates holds the search text and lists what
 * useCandidates finds. Confirming runs the link first, then closes the sheet, then tells the
 * parent.
 */
import { useState } from 'react'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Field,
  formatMoney,
  Loaded,
  RadioGroup,
  SearchInput,
  SheetClose,
} from '@/core/ui'
import type { PurchaseInvoice } from '../useKsefInvoices'
import { useCandidates, useLinking } from './useLinking'

/** Finds the expense that somebody has already typed from the paper invoice. */
export function LinkSheet({
  invoice,
  open,
  onOpenChange,
  onLinked,
}: {
  invoice: PurchaseInvoice
  open: boolean
  onOpenChange: (open: boolean) => void
  onLinked: () => void
}) {
  const { t } = useLanguage()
  const [chosen, choose] = useState<string | null>(null)
  const link = useLinking(invoice)
  // Each way of closing passes through here, so a choice made earlier is gone when the sheet opens
  // again.
  const close = (isOpen: boolean) => {
    choose(null)
    onOpenChange(isOpen)
  }
  // Missing parts drop out of the description, and so does an amount of 0.
  const said = [invoice.seller_name, invoice.invoice_number, invoice.gross_amount && formatMoney(invoice.gross_amount)]
  return (
    <Drawer open={open} onOpenChange={close}>
      <DrawerContent
        title={t('ksefInvoices.link')}
        description={said.filter(Boolean).join(', ')}
        foot={
          <ActionBar>
            <SheetClose>
              <Button>{t('common.cancel')}</Button>
            </SheetClose>
            <Button
              variant="primary"
              disabled={!chosen}
              onClick={async () => {
                // A failed link has already shown its error and answers false; the sheet then
                // stays open with the choice kept for another try.
                if (!chosen || !(await link(chosen))) return
                // Called directly because closing from code does not depend on the drawer
                // reporting it, and the choice must be cleared here too.
                close(false)
                onLinked()
              }}
            >
              {t('ksefInvoices.link')}
            </Button>
          </ActionBar>
        }
      >
        <Candidates invoice={invoice} chosen={chosen} onChoose={choose} />
      </DrawerContent>
    </Drawer>
  )
}

function Candidates({
  invoice,
  chosen,
  onChoose,
}: {
  invoice: PurchaseInvoice
  chosen: string | null
  onChoose: (expense: string | null) => void
}) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  const found = useCandidates(invoice, search)
  return (
    <div className="grid gap-3">
      <SearchInput
        aria-label={t('ksefInvoices.linkSearch')}
        placeholder={t('ksefInvoices.linkSearch')}
        delay={300}
        value={search}
        onValueChange={(text) => {
          // The chosen expense may be absent from the new results; without this the button would
          // stay enabled and link one that is no longer on screen.
          onChoose(null)
          setSearch(text)
        }}
      />
      <Loaded from={found}>
        {(expenses) =>
          expenses.length ? (
            <Field>
              <RadioGroup
                aria-label={t('ksefInvoices.link')}
                value={chosen}
                onValueChange={onChoose}
                options={expenses.map((expense) => ({
                  value: expense.id,
                  label: `${expense.invoice_number || '—'}, ${formatMoney(expense.amount_gross)}`,
                  note: [
                    shortDay(expense.expense_date),
                    expense.branches?.name,
                    search && expense.contractors?.company_name,
                  ]
                    .filter(Boolean)
                    .join(', '),
                }))}
              />
            </Field>
          ) : (
            <p className="k-soft">{t('ksefInvoices.noExpenses')}</p>
          )
        }
      </Loaded>
    </div>
  )
}
