/*
 * Lists the positions of an organization and lets those who may edit branches add and remove them.
 * The list comes from usePositions and the mutations from usePositionChanges, so the text being
 * typed is the only state held here. Without the edit permission the names remain, but the field,
 * the add button and the crosses are gone.
 */
import { X } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, confirm, IconButton, Loaded, notify, RecordHead, TextInput } from '@/core/ui'
import { type Position, usePositionChanges, usePositions } from './usePositions'

/**
 * Used for comparing alone: 'KELNER' and 'Kelner' both fold to 'kelner' and count as one position,
 * while the name is sent with the capitals that were typed.
 */
const fold = (name: string) => name.toLocaleLowerCase('pl')

/** The jobs by which people are needed and employed, the same in all branches. Each change counts at once. */
export default function OrganizationPositionsManager({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const { canEdit } = useModulePermissions('branches')
  const positions = usePositions(organizationId)
  const { add, remove } = usePositionChanges(organizationId)
  const [typed, setTyped] = useState('')

  const save = () => {
    // Spaces alone count as no name, and ' Kucharz ' is compared and sent as 'Kucharz'.
    const name = typed.trim()
    if (!name) return void notify.error(t('positions.nameMissing'))
    // With 'Kucharz' in the list, 'kucharz' stops here with a notice, and the field keeps its text
    // to be corrected.
    if (positions.data?.some(({ position_name }) => fold(position_name) === fold(name)))
      return void notify.error(t('positions.known'))
    // The field is emptied on success only, so a name that could not be added is still there for
    // another try.
    add.mutate(name, { onSuccess: () => setTyped('') })
  }
  // The removal starts only after a yes. While it runs, the crosses of all positions are disabled,
  // since they share one mutation.
  const ask = async ({ id, position_name: name }: Position) => {
    if (await confirm({ title: t('positions.confirmRemove', { name }), action: t('positions.remove') }))
      remove.mutate(id)
  }
  return (
    <section className="mb-10">
      <RecordHead title={t('positions.title')}>{t('positions.about')}</RecordHead>
      {canEdit && (
        <div className="my-3 flex gap-2">
          <TextInput
            className="flex-1"
            aria-label={t('positions.name')}
            placeholder={t('positions.name')}
            value={typed}
            onValueChange={setTyped}
            onKeyDown={(event) => {
              // Other keys go on to the field as usual; Enter takes the same path as the add
              // button, with the same checks.
              if (event.key !== 'Enter') return
              event.preventDefault() // it would save the whole branch
              save()
            }}
          />
          <Button busy={add.isPending} onClick={save}>
            {t('positions.add')}
          </Button>
        </div>
      )}
      <Loaded from={positions}>
        {(listed) =>
          listed.length ? (
            <ul className="flex flex-wrap gap-2">
              {listed.map((position) => (
                <li
                  key={position.id}
                  className="flex min-h-control items-center rounded-md bg-paper pl-3 text-sm font-semibold"
                >
                  <span className={canEdit ? '' : 'pr-3'}>{position.position_name}</span>
                  {canEdit && (
                    <IconButton
                      icon={X}
                      label={t('positions.removeNamed', { name: position.position_name })}
                      disabled={remove.isPending}
                      onClick={() => ask(position)}
                    />
                  )}
                </li>
              ))}
            </ul>
          ) : (
            <p className="text-soft">{t('positions.none')}</p>
          )
        }
      </Loaded>
    </section>
  )
}
