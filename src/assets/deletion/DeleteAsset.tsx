/*
 * Draws the danger zone of an equipment or vehicle page and carries out the deletion. The caller
 * supplies the deletion itself, the renewal of the data and the place to go afterwards; this
 * component asks first, reports the outcome and leaves the page only after success.
 */
import { Trash2 } from 'lucide-react'
import { useNavigate } from 'react-router'
import { PermissionGate } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, confirm, notify, Section } from '@/core/ui'

/** The end of a record's page. All that belongs to the record goes with it, or nothing goes. */
export function DeleteAsset({
  module,
  name,
  words,
  onDelete,
  renew,
  to,
}: {
  module: 'equipment' | 'vehicles'
  name: string
  /** whose texts speak of it */
  words: 'equipmentProfile' | 'vehicleProfile'
  onDelete: () => Promise<unknown>
  renew: () => Promise<unknown>
  /** where one goes on */
  to: string
}) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const remove = async () => {
    const question = {
      title: t(`${words}.deleteConfirm`, { name }),
      text: t(`${words}.deleteWarning`),
      action: t(`${words}.deleteAsset`),
    }
    if (!(await confirm(question))) return
    try {
      await onDelete()
    } catch (error) {
      // 23503 means that other rows still point to the record. For a vehicle these are taken to be
      // expenses, and the message says so; any other failure is shown with its own text.
      const isNamed = words === 'vehicleProfile' && (error as { code?: string }).code === '23503'
      const said = isNamed
        ? t('vehicleProfile.cannotDeleteWithExpenses')
        : `${t(`${words}.deleteError`)}: ${failureText(error)}`
      return void notify.error(said)
    }
    notify.success(t(`${words}.deleted`))
    // Neither is awaited, so a slow renewal does not hold up the move.
    void navigate(to)
    void renew()
  }
  return (
    <Section title={<span className="text-red">{t(`${words}.dangerZone`)}</span>}>
      <PermissionGate module={module} action="delete" fallback={<p className="k-soft">{t('common.noPermission')}</p>}>
        <p className="mb-4 text-soft">{t(`${words}.deleteWarning`)}</p>
        <Button variant="danger" icon={Trash2} onClick={remove}>
          {t(`${words}.deleteAsset`)}
        </Button>
      </PermissionGate>
    </Section>
  )
}
