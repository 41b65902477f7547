import { Plus } from 'lucide-react'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ButtonLink, PageHeader, PageTools } from '@/core/ui'

export default function Expenses() {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  return (
    <>
      <PageHeader title={t('expenses.title')} />
      <PageTools
        action={
          canPerformAction('expenses', 'create') && (
            <ButtonLink variant="primary" icon={Plus} to="/dashboard/expenses/new">
              {t('expenses.addExpense')}
            </ButtonLink>
          )
        }
      />
    </>
  )
}
