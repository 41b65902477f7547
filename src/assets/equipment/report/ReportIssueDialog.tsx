/*
 * Leads somebody through a report in a drawer: whether it concerns equipment or the premises,
 * which piece it is, and then the form for it. Steps keeps the position in two states, about and
 * chosen, and its early returns show the first question that is still unanswered. A thing given by
 * the caller answers both from the start, so the fault form comes up directly.
 */
import { ArrowLeft, Refrigerator, Store } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, Drawer, DrawerContent, notify, Way, Ways } from '@/core/ui'
import { FacilityIssueForm } from '../../issues/FacilityIssueForm'
import { equipmentPath, nameOf } from '../record/equipment'
import { ChooseEquipment } from './ChooseEquipment'
import { FaultForm } from './FaultForm'

export interface Reported {
  id: string
  brand: string
  model: string
}

/** Somebody says that a thing is broken: which one, and what is wrong with it. Of a thing whose page is open only the latter. */
export function ReportIssueDialog({
  open,
  onOpenChange,
  thing,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  thing?: Reported
}) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('equipment.reportIssueTitle')}>
        <Steps thing={thing} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Steps({ thing, onDone }: { thing?: Reported; onDone: () => void }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { canEdit } = useModulePermissions('equipment')
  // The given thing is read at mount only; a later change of the prop does not reach this state or
  // the next one.
  const [chosen, choose] = useState(thing ?? null)
  const [about, setAbout] = useState<'equipment' | 'premises' | null>(thing ? 'equipment' : null)
  // Kept here and not in ChooseEquipment, which is unmounted once a piece is chosen, so the search
  // text is still there after going back.
  const [search, setSearch] = useState('')
  if (!about)
    return (
      <Ways aria-label={t('equipment.selectIssueType')}>
        <Way
          icon={Refrigerator}
          title={t('equipment.equipmentIssue')}
          note={t('equipment.equipmentIssueDescription')}
          onOpen={() => setAbout('equipment')}
        />
        <Way
          icon={Store}
          title={t('equipment.facilityIssue')}
          note={t('equipment.facilityIssueDescription')}
          onOpen={() => setAbout('premises')}
        />
      </Ways>
    )
  // Goes one step back: from the fault form to the choice of equipment, and from there or from the
  // premises to the first question. With a given thing it is false and renders nothing.
  const back = !thing && (
    <Button variant="plain" icon={ArrowLeft} className="-ml-4" onClick={() => (chosen ? choose(null) : setAbout(null))}>
      {t('common.back')}
    </Button>
  )
  if (about === 'premises')
    return (
      <>
        <div>{back}</div>
        <FacilityIssueForm onSuccess={onDone} onCancel={onDone} />
      </>
    )
  if (!chosen)
    return (
      <>
        <div>{back}</div>
        <ChooseEquipment search={search} onSearch={setSearch} onChoose={choose} />
      </>
    )
  return (
    <>
      <p className="flex items-center gap-1 font-semibold">
        {back}
        {nameOf(chosen)}
      </p>
      <FaultForm
        id={chosen.id}
        onReported={() => {
          notify.success(t('equipment.faultReported'))
          onDone()
          // who sends it to be repaired goes on from there
          if (canEdit && !thing) void navigate(equipmentPath(chosen.id))
        }}
      />
    </>
  )
}
