/*
 * When a submit ends with errors, switches to the tab that holds the first faulty field.
 */
import { useEffect, useEffectEvent } from 'react'
import { useFormState } from 'react-hook-form'
import type { EmployeeForm, EmployeeFormState } from './employeeForm'

/**
 * Errors in any field not listed here lead to the personal tab.
 */
const inEmployment: readonly (keyof EmployeeFormState)[] = ['bank_account_number', 'branches']

/** Opens the tab with the first entry that keeps the profile from being saved. */
export function useWayToErrors(form: EmployeeForm, tab: string | null, openTab: (tab: string) => void): void {
  const { isSubmitting, errors } = useFormState({ control: form.control })
  const show = useEffectEvent(() => {
    const [wrong] = Object.keys(errors).filter((name) => name !== 'root') as (keyof EmployeeFormState)[]
    if (!wrong) return
    const place = inEmployment.includes(wrong) ? 'employment' : 'personal'
    if (place !== (tab ?? 'personal')) openTab(place)
  })
  // Only the end of a submit triggers this; the effect event reads the newest errors and tab
  // without making them triggers.
  useEffect(() => {
    if (!isSubmitting) show()
  }, [isSubmitting])
}
