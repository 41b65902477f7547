import { type ReactNode, useState } from 'react'
import { useFormState } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { Button, Facts, Section } from '@/core/ui'
import type { EmployeeForm, EmployeeFormState } from './employeeForm'

/** Fields side by side where there is room. */
export const FieldGrid = ({ children }: { children: ReactNode }) => (
  <div className="grid grid-cols-1 gap-x-4 gap-y-5 pt-2 md:grid-cols-2 [&>:not(.k-short)]:col-span-full">
    {children}
  </div>
)

/** What is known, to be read; "Zmień" turns the same place into fields. */
export function ChangeableSection({
  title,
  form,
  entries,
  facts,
  isLocked,
  children,
}: {
  title: string
  form: EmployeeForm
  /** what its fields change */
  entries: readonly (keyof EmployeeFormState)[]
  facts: Parameters<typeof Facts>[0]['facts']
  /** there is nothing in it that the user may change */
  isLocked: boolean
  /** the fields */
  children: ReactNode
}) {
  const { t } = useLanguage()
  const { dirtyFields } = useFormState({ control: form.control })
  // what was typed before somebody looked at another tab is in sight again
  const [isOpen, setOpen] = useState(() => entries.some((name) => dirtyFields[name]))
  return (
    <Section
      title={title}
      tools={
        !isOpen &&
        !isLocked && (
          <Button variant="plain" aria-label={`${t('employee.change')}: ${title}`} onClick={() => setOpen(true)}>
            {t('employee.change')}
          </Button>
        )
      }
    >
      {isOpen ? <FieldGrid>{children}</FieldGrid> : <Facts facts={facts} />}
    </Section>
  )
}
