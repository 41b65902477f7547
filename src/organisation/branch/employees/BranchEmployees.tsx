/*
 * Shows who works in a branch as a table, with a strip that narrows it by employment status.
 * useBranchEmployees loads people of all statuses at once, so switching the strip only filters
 * rows already in memory and asks the backend nothing.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, RecordHead, Strip, Table } from '@/core/ui'
import type { BranchPanelProps } from '../panel'
import { type BranchEmployee, useBranchEmployees } from './useBranchEmployees'

/**
 * These values do three jobs: they type the state below, complete the text key
 * branch.employeeStatus.…, and, apart from 'all', are compared with employment_status as stored.
 */
const statuses = ['active', 'all', 'inactive'] as const

export default function BranchEmployees({ branchId, organizationId }: BranchPanelProps) {
  const { t } = useLanguage()
  const [status, setStatus] = useState<(typeof statuses)[number]>('active')
  const employees = useBranchEmployees(branchId, organizationId)
  const columns: Column<BranchEmployee>[] = [
    {
      key: 'name',
      head: t('branch.employee'),
      phone: 'title',
      // A missing or empty name gives way to the email. Sorting still goes by the name, so such
      // people come first.
      cell: ({ full_name, email }) => full_name || email,
      second: ({ position }) => position,
    },
    { key: 'email', head: t('branch.email'), phone: 'meta', cell: ({ email }) => email },
    { key: 'phone', head: t('branch.phone'), phone: 'meta', cell: ({ phone }) => phone },
    {
      key: 'status',
      head: t('branch.status'),
      phone: 'state',
      cell: (employee) => employee.employment_status === 'inactive' && <Badge>{t('branch.inactive')}</Badge>,
    },
  ]
  return (
    <>
      <RecordHead title={t('branch.tabs.employees')}>{t('branch.employeesNote')}</RecordHead>
      <Strip
        aria-label={t('branch.status')}
        options={statuses.map((value) => ({ value, label: t(`branch.employeeStatus.${value}`) }))}
        value={status}
        onValueChange={setStatus}
      />
      <Table
        aria-label={t('branch.tabs.employees')}
        rows={employees.data?.filter(({ employment_status }) => status === 'all' || employment_status === status)}
        from={employees}
        columns={columns}
        to={({ id }) => `/dashboard/employees/${id}`}
        empty={t('branch.noEmployees')}
      />
    </>
  )
}
