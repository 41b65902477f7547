/*
 * Edits the lines of an expense in a ledger, either with all three amounts as inputs or with a VAT
 * rate and a computed VAT amount. The lines belong to the caller: an entry goes through change,
 * where changeLine works out the new line, and leaves through onChange in a new array. Kept here
 * are the chosen mode and the record of which amounts were typed. Both are lost when the component
 * unmounts, unless the mode is saved as the default.
 */
import { useState, type ReactNode } from 'react'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Button,
  formatAmount,
  formatNumber,
  Ledger,
  type LedgerColumn,
  MoneyInput,
  notify,
  Tabs,
  TextInput,
} from '@/core/ui'
import { type Amount, changeLine, type ExpenseLine, faultOf, isEmptyLine, newLine, type VatMode } from './expenseLine'
import { RateChoice } from './RateChoice'
import { useExpenseItemsVatMode } from './useExpenseItemsVatMode'

interface Props {
  /**
   * Ids must be unique in the list: changing, removing and the record of typed amounts all go by
   * id.
   */
  items: ExpenseLine[]
  onChange: (items: ExpenseLine[]) => void
  /** Lets amounts fall below zero. */
  isCorrection?: boolean
  /** Marks the lines that do not add up. */
  showsFaults?: boolean
  /** Other ways to lines. */
  tools?: ReactNode
}

/**
 * Stands for a line in which no amount was typed yet, stored ones included. One set can serve them
 * all because change copies it rather than adding to it.
 */
const untyped: ReadonlySet<Amount> = new Set()

/** What was bought: the amounts as they stand on the paper, or one amount and the rate of VAT. */
export function ExpenseItemsEditor({ items, onChange, isCorrection = false, showsFaults = false, tools }: Props) {
  const { t } = useLanguage()
  const { defaultMode, isReady, canEdit, saveDefault, isSaving } = useExpenseItemsVatMode()
  // Null until a tab is chosen, so the mode follows the default even if that changes later.
  const [chosenMode, setMode] = useState<VatMode | null>(null)
  const mode = chosenMode ?? defaultMode
  /** The amounts that somebody typed, by line. */
  const [typed, setTyped] = useState<ReadonlyMap<string, ReadonlySet<Amount>>>(new Map())

  // The third argument names an amount typed by hand; description and rate come without one.
  // Example: after net and then gross, changeLine gets both names in typed. It is given now, not
  // the state, because setTyped takes effect only at the next render.
  const change = (line: ExpenseLine, changes: Partial<ExpenseLine>, amount?: Amount) => {
    const known = typed.get(line.id) ?? untyped
    const now = amount ? new Set([...known, amount]) : known
    if (amount) setTyped(new Map([...typed, [line.id, now]]))
    const changed = changeLine(line, changes, { mode, typed: now, isCorrection })
    onChange(items.map((one) => (one.id === line.id ? changed : one)))
  }
  const keepAsDefault = async () => {
    try {
      await saveDefault(mode)
      notify.success(t('expenseItems.savedAsDefault'))
    } catch (error) {
      notify.error(failureText(error) || t('expenseItems.saveDefaultError'))
    }
  }
  // The name of the fault is the end of the text's key, so a new fault in faultOf needs a text of
  // that name.
  const errorOf = (line: ExpenseLine) => {
    const fault = showsFaults ? faultOf(line) : null
    return fault ? t(`expenseItems.${fault}`) : undefined
  }
  // Builds the column of one amount. The fault is attached to gross alone, or a line would carry
  // the same message three times.
  const amount = (key: Amount, head: string): LedgerColumn<ExpenseLine> => ({
    key,
    head,
    money: true,
    width: '6.25rem',
    cell: (line) => (
      <MoneyInput
        negative
        aria-label={head}
        placeholder="0,00"
        value={line[key]}
        onValueChange={(value) => change(line, { [key]: value }, key)}
      />
    ),
    error: key === 'amount_gross' ? errorOf : undefined,
  })
  // Used as it is in amount mode; in rate mode its input is replaced by the plain figure, with 0
  // for a missing amount.
  const vat = amount('amount_vat', t('expenseItems.vat'))
  const columns: LedgerColumn<ExpenseLine>[] = [
    {
      key: 'description',
      head: t('expenseItems.description'),
      cell: (line) => (
        <TextInput
          aria-label={t('expenseItems.description')}
          placeholder={t('expenseItems.descriptionPlaceholder')}
          value={line.description}
          onValueChange={(description) => change(line, { description })}
        />
      ),
    },
    amount('amount_net', t('expenseItems.net')),
    ...(mode === 'rate'
      ? [
          {
            key: 'rate',
            head: t('expenseItems.vatRate'),
            width: '5.5rem',
            cell: (line: ExpenseLine) => (
              <RateChoice value={line.vat_rate} onValueChange={(vat_rate) => change(line, { vat_rate })} />
            ),
          },
          { ...vat, computed: true, cell: (line: ExpenseLine) => line.amount_vat ?? 0 },
        ]
      : [vat]),
    amount('amount_gross', t('expenseItems.gross')),
  ]
  // A line without a description is titled by its position, counted from 1. The rate joins the
  // note only in rate mode and only if it is a number other than 0: '8' adds (8%), '0' adds
  // nothing.
  return (
    <section>
      <header className="flex items-center justify-between gap-4">
        <h2>{t('expenseItems.title')}</h2>
        <Tabs<VatMode>
          aria-label={t('expenseItems.vatInputModeLabel')}
          tabs={[
            { value: 'amount', label: t('expenseItems.vatInputModeAmount') },
            { value: 'rate', label: t('expenseItems.vatInputModeRate') },
          ]}
          value={mode}
          onValueChange={setMode}
        />
      </header>
      <Ledger
        aria-label={t('expenseItems.title')}
        lines={items}
        columns={columns}
        paper={(line) => ({
          title: line.description || t('expenseItems.line', { n: items.indexOf(line) + 1 }),
          sum: line.amount_gross ?? 0,
          note: isEmptyLine(line)
            ? t('expenseItems.pressToEnter')
            : t('expenseItems.parts', {
                net: formatAmount(line.amount_net ?? 0),
                vat: formatAmount(line.amount_vat ?? 0),
              }) + (mode === 'rate' && Number(line.vat_rate) ? ` (${formatNumber(Number(line.vat_rate))}%)` : ''),
        })}
        addLabel={t('expenseItems.addItem')}
        onAdd={() => onChange([...items, newLine()])}
        onRemove={(line) => onChange(items.filter((one) => one.id !== line.id))}
        tools={
          <>
            {tools}
            {canEdit && isReady && mode !== defaultMode ? (
              <Button
                variant="plain"
                className="ml-auto"
                title={t('expenseItems.saveAsDefaultTooltip')}
                busy={isSaving}
                onClick={keepAsDefault}
              >
                {t('expenseItems.saveAsDefault')}
              </Button>
            ) : (
              mode === 'amount' && <p>{t('expenseItems.typeTwo')}</p>
            )}
          </>
        }
      />
    </section>
  )
}
