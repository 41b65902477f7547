/*
 * Puts into words that the same paper may already be entered, once as a note while typing and once
 * as a question about saving. The search itself is done by useDuplicate; its result is either
 * UNSEEN, which has no details to show, or a found expense whose likeness to the entries picks the
 * text.
 */
import type { ReactNode } from 'react'
import { useWatch } from 'react-hook-form'
import { writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { confirm } from '@/core/ui'
import type { ExpenseForm } from '../expense'
import { type Duplicate, type DuplicateExpenseInfo, likenessOf, type Paper, UNSEEN, useDuplicate } from './useDuplicate'

/** Says while somebody types that this paper may have been entered already, and leads to it; null when it is new. */
export function useDuplicateNote(form: ExpenseForm, id: string, organizationId: string): ReactNode {
  const { t, currentLanguage } = useLanguage()
  const [contractor_id, invoice_number, expense_date] = useWatch({
    control: form.control,
    name: ['contractor_id', 'invoice_number', 'expense_date'],
  })
  const paper = { contractor_id, invoice_number, expense_date }
  // There is no search without a number, or while the three values equal the form's defaults.
  // isOther takes null, undefined and an empty string as the same, so a field filled and emptied
  // again is no change.
  const found = useDuplicate(
    organizationId,
    id,
    paper,
    Boolean(invoice_number) && isOther(paper, form.formState.defaultValues),
  )
  // The search follows the typing with a delay, so found may belong to earlier entries; once
  // contractor or number is gone, the note goes at once.
  if (!found || !contractor_id || !invoice_number) return null
  if (found === UNSEEN) return <span className="text-red">{t('expenses.duplicateUnseen')}</span>
  return (
    <span className="text-red">
      {t('expenses.duplicateWarningTitle')} {t(`expenses.duplicateEnding.${likenessOf(found, paper)}`)}:{' '}
      <a className="underline" href={`/dashboard/expenses/${found.id}/edit`} target="_blank" rel="noopener">
        {wordsOf(found, currentLanguage)}
      </a>
    </span>
  )
}

/**
 * A missing number drops out together with its comma, leaving the day alone.
 */
const wordsOf = ({ invoice_number, expense_date }: DuplicateExpenseInfo, language: string) =>
  [invoice_number, writeDay(expense_date, language)].filter(Boolean).join(', ')

/** A stored expense whose paper is the same as before was judged when it was saved. */
export const isOther = (paper: Paper, saved: Partial<Paper> | undefined) =>
  (Object.keys(paper) as (keyof Paper)[]).some((name) => (paper[name] ?? '') !== (saved?.[name] ?? ''))

/** Asks whether a paper that looks entered already is to be saved all the same. */
export const useDuplicateQuestion = () => {
  const { t, currentLanguage } = useLanguage()
  // UNSEEN is tested first, as it is a plain string without contractor, number or day.
  return (found: Duplicate, paper: Paper) =>
    confirm({
      title: t('expenses.duplicateWarningTitle'),
      text: (
        <>
          {found === UNSEEN ? (
            <span className="mb-4 block">{t('expenses.duplicateUnseen')}</span>
          ) : (
            <>
              {t(`expenses.duplicateFound.${likenessOf(found, paper)}`)}
              <span className="my-4 block border-y border-line py-2">
                <b>{found.contractors?.company_name ?? t('expenses.unknownContractor')}</b>
                <span className="block text-sm text-soft">{wordsOf(found, currentLanguage)}</span>
              </span>
            </>
          )}
          {t('expenses.duplicateConfirmQuestion')}
        </>
      ),
      action: t('expenses.saveAnyway'),
      keep: t('common.cancel'),
      danger: false,
    })
}
