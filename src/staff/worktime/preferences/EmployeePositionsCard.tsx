/*
 * Lets the user tick which of the organization's positions an employee can fill. Two queries feed
 * it: the positions on offer and the ids stored for this person, the second awaited only if there
 * are positions at all. It saves nothing; a change goes to onChosenChange, and the parent holds it
 * and passes it back as chosen.
 */
import { useLanguage } from '@/core/texts'
import { Loaded, MultiStrip, Section } from '@/core/ui'
import { useEmployeePositions, useOrganizationPositions } from './useEmployeePositions'

/** What somebody can do. The choice waits with the screen around it until that is saved. */
export function EmployeePositionsCard({
  userId,
  organizationId,
  chosen,
  onChosenChange,
  disabled,
}: {
  userId: string
  organizationId: string
  /** ids; null as long as nobody has changed what is stored */
  chosen: string[] | null
  /**
   * Receives the full new selection. An empty array means that everything was unticked and still
   * wins over the stored ids, because only null falls back to them.
   */
  onChosenChange: (ids: string[]) => void
  disabled: boolean
}) {
  const { t } = useLanguage()
  const positions = useOrganizationPositions(organizationId)
  const stored = useEmployeePositions(userId, organizationId)
  return (
    <Section title={t('employeePositions.title')}>
      <p className="mb-4 text-sm text-soft">{t('employeePositions.description')}</p>
      <Loaded from={positions}>
        {(all) =>
          all.length === 0 ? (
            <p>{t('employeePositions.none')}</p>
          ) : (
            <Loaded from={stored}>
              {(ids) => (
                <MultiStrip
                  aria-label={t('employeePositions.title')}
                  options={all.map(({ id, position_name }) => ({ value: id, label: position_name }))}
                  value={chosen ?? ids}
                  onValueChange={onChosenChange}
                  disabled={disabled}
                />
              )}
            </Loaded>
          )
        }
      </Loaded>
      {!disabled && <p className="mt-3 text-sm text-soft">{t('employeePositions.savedLater')}</p>}
    </Section>
  )
}
