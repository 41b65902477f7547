/*
 * Holds two editable lists of the invoice form, deposits and bank accounts, both drawn by Ledger.
 * Each takes its array from the form through useController and answers every edit, addition or
 * removal with a new array. The rows have no identity of their own, so numbered lends each one its
 * place as an id, and the handlers turn that id back into an index.
 */
import { useController } from 'react-hook-form'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Account, formatAmount, formatSigned, Ledger, MoneyInput, TextInput } from '@/core/ui'
import type { InvoiceForm } from '../invoice'
import { DEPOSIT } from '../record'
import { Fold } from './Fold'

/**
 * The id is the place at this render, not a lasting key: when row '1' of three is removed, the
 * former '2' becomes '1'. The copies with ids are only for display.
 */
const numbered = <Entry extends object>(entries: readonly Entry[]) =>
  entries.map((entry, place) => ({ ...entry, id: String(place) }))

/** Deposits for returnable packaging: paid with the invoice, and no part of its VAT. */
export function DepositItemsEditor({ form, gross }: { form: InvoiceForm; gross: number }) {
  const { t } = useLanguage()
  const { value: deposits, onChange } = useController({ control: form.control, name: 'deposit_items' }).field
  const currency = form.watch('currency_code')
  // Rows without an amount, such as one just added, count neither in the number nor in the sum.
  // That filter is also what the ! below relies on.
  const charged = deposits.filter(({ amount }) => amount)
  // Rounded after adding, because binary fractions drift: 0.1 + 0.2 gives 0.30000000000000004.
  const sum = round2(charged.reduce((total, { amount }) => total + amount!, 0))
  // Merges the changed field into the entry from the form, not into the displayed row, so the id
  // doesn't get into the form. The array is copied by with, which throws for an index out of
  // range.
  const change = (id: string, entry: (typeof deposits)[number]) =>
    onChange(deposits.with(Number(id), { ...deposits[Number(id)], ...entry }))
  return (
    <Fold
      form={form}
      names={[]}
      title={t('invoiceForm.deposits')}
      note={sum > 0 && `${t('invoiceForm.depositCount', { n: charged.length })}, ${formatSigned(sum)}`}
    >
      <div className="col-span-full">
        <Ledger
          aria-label={t('invoiceForm.deposits')}
          lines={numbered(deposits)}
          columns={[
            {
              key: 'description',
              head: t('common.description'),
              // Gives only the description; the merge in change keeps the amount.
              cell: ({ id, description }) => (
                <TextInput
                  aria-label={t('common.description')}
                  placeholder={t('invoiceForm.depositExample')}
                  value={description}
                  onValueChange={(typed) => change(id, { description: typed })}
                />
              ),
            },
            {
              key: 'amount',
              head: `${t('common.amount')} (${currency})`,
              money: true,
              width: '7rem',
              // Zero is shown as an empty field, and an emptied field is stored as 0, so a new row
              // doesn't start with a 0 to delete.
              cell: ({ id, amount }) => (
                <MoneyInput
                  aria-label={t('common.amount')}
                  value={amount || null}
                  onValueChange={(typed) => change(id, { amount: typed ?? 0 })}
                />
              ),
            },
          ]}
          paper={({ description, amount }) => ({ title: description || DEPOSIT, sum: amount ?? 0 })}
          addLabel={t('invoiceForm.addDeposit')}
          onAdd={() => onChange([...deposits, { description: '', amount: 0 }])}
          onRemove={({ id }) => onChange(deposits.toSpliced(Number(id), 1))}
        />
        {sum > 0 && (
          <Account
            lines={[
              { label: t('invoiceForm.grossOfItems'), value: `${formatAmount(gross)} ${currency}` },
              {
                label: t('invoiceForm.depositSum', { n: charged.length }),
                value: `${formatSigned(sum)} ${currency}`,
              },
              {
                label: t('invoiceForm.toPay'),
                value: `${formatAmount(round2(gross + sum))} ${currency}`,
                result: true,
              },
            ]}
          />
        )}
      </div>
    </Fold>
  )
}

/** To which accounts the buyer pays; the first is the one that most papers show. */
export function BankAccounts({ form }: { form: InvoiceForm }) {
  const { t } = useLanguage()
  // The order has a meaning: the heading of the currency fold shows the number of the first
  // account. A new account goes to the end and leaves it in place, while removing the first moves
  // the second up.
  const { value: accounts, onChange } = useController({ control: form.control, name: 'bank_accounts' }).field
  // The key does three jobs: it names the column, ends the text key of the heading and picks the
  // property of the account. A further column needs a property and a text of the same name.
  const column = (key: 'account_number' | 'bank_name' | 'swift' | 'description', width?: string) => ({
    key,
    width,
    head: t(`invoiceForm.account.${key}`),
    // Shows the value of the numbered row but writes over the account at that place in the form,
    // for the same reason as with the deposits.
    cell: (line: (typeof accounts)[number] & { id: string }) => (
      <TextInput
        autoComplete="off"
        aria-label={t(`invoiceForm.account.${key}`)}
        value={line[key]}
        onValueChange={(typed) =>
          onChange(accounts.with(Number(line.id), { ...accounts[Number(line.id)], [key]: typed }))
        }
      />
    ),
  })
  return (
    <div className="col-span-full">
      <Ledger
        aria-label={t('invoiceForm.accounts')}
        lines={numbered(accounts)}
        columns={[
          column('account_number'),
          column('bank_name', '7rem'),
          column('swift', '6rem'),
          column('description', '6rem'),
        ]}
        paper={({ account_number, bank_name }) => ({
          title: account_number || t('invoiceForm.account.account_number'),
          sum: '',
          note: bank_name,
        })}
        addLabel={t('invoiceForm.addAccount')}
        onAdd={() => onChange([...accounts, { account_number: '', bank_name: '', swift: '', description: '' }])}
        onRemove={({ id }) => onChange(accounts.toSpliced(Number(id), 1))}
      />
    </div>
  )
}
