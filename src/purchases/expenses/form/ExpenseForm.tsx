import { useLanguage } from '@/core/texts'
import { PageHeader } from '@/core/ui'

export default function ExpenseForm() {
  const { t } = useLanguage()
  return (
    <PageHeader title={t('expenses.newExpense')} back={{ to: '/dashboard/expenses', label: t('expenses.title') }} />
  )
}
