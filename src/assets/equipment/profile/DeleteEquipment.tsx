/*
 * Offers the deletion of one piece to those who may delete, and a note to the others. Pressing the
 * button runs one chain: ask, delete, report, leave for the list and renew the data.
 */
import { Trash2 } from 'lucide-react'
import { useNavigate } from 'react-router'
import { PermissionGate } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, confirm, notify, Section } from '@/core/ui'
import { EQUIPMENT, nameOf, useRenewEquipment } from '../record/equipment'
import { deleteEquipment } from './useEquipment'

export function DeleteEquipment({ thing }: { thing: { id: string; brand: string; model: string } }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const renew = useRenewEquipment()
  const remove = async () => {
    const question = {
      title: t('equipmentProfile.deleteConfirm', { name: nameOf(thing) }),
      text: t('equipmentProfile.deleteWarning'),
      action: t('equipmentProfile.deleteEquipment'),
    }
    // Nothing has been sent up to here, so declining leaves everything as it was.
    if (!(await confirm(question))) return
    try {
      await deleteEquipment(thing.id)
    } catch (error) {
      // On failure the user stays on the page, and neither the navigation nor the renewal runs.
      return void notify.error(`${t('equipmentProfile.deleteError')}: ${failureText(error)}`)
    }
    notify.success(t('equipmentProfile.deleted'))
    // Leaving comes before renewing, so that the renewal isn't started while this page is still
    // the destination for a piece that is gone.
    void navigate(EQUIPMENT)
    void renew()
  }
  return (
    <Section title={<span className="text-red">{t('equipmentProfile.dangerZone')}</span>}>
      <PermissionGate
        module="equipment"
        action="delete"
        fallback={<p className="k-soft">{t('equipmentProfile.mayNotDelete')}</p>}
      >
        <p className="mb-4 text-soft">{t('equipmentProfile.deleteWarning')}</p>
        <Button variant="danger" icon={Trash2} onClick={remove}>
          {t('equipmentProfile.deleteEquipment')}
        </Button>
      </PermissionGate>
    </Section>
  )
}
