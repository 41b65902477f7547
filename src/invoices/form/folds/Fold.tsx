/*
 * Wraps a group of form fields in a collapsible More, whose heading tells what is inside or that
 * something needs correcting.
 */
import type { ReactNode } from 'react'
import type { FieldPath } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { More } from '@/core/ui'
import type { InvoiceForm, InvoiceFormValues } from '../invoice'

type Name = FieldPath<InvoiceFormValues>

export function Fold({
  form,
  names,
  title,
  note,
  children,
}: {
  form: InvoiceForm
  names: Name[]
  title: string
  /** What is in it; without anything "brak". */
  note: ReactNode
  children: ReactNode
}) {
  const { t } = useLanguage()
  const { errors } = form.formState
  // Only errors of the listed names count. They replace the note and force the fold open;
  // otherwise open is left undefined rather than false.
  const isWrong = names.some((name) => errors[name as keyof typeof errors])
  return (
    <More
      title={title}
      note={isWrong ? t('invoiceForm.toCorrect') : note || t('invoiceForm.none')}
      tone={isWrong ? 'wrong' : undefined}
      open={isWrong || undefined}
    >
      <div className="k-invoice__fold">{children}</div>
    </More>
  )
}

/**
 * Skips whatever is empty: 'A', null, 'B' gives "A, B". With nothing left it gives an empty
 * string, for which Fold shows its text for none.
 */
export const joined = (...parts: (string | null | undefined | false)[]) => parts.filter(Boolean).join(', ')
