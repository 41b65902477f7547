/*
 * A form for the board's organisation, branch and ready time. It keeps only the typed number
 * itself; the other values come in through place, and changes go out through onChange as text
 * under the keys org, branch and seconds. Choosing another organisation keeps a branch already set
 * until a new one is picked, so an open board does not vanish meanwhile.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Field, NumberInput, Select } from '@/core/ui'
import { asOptions, useDisplayPlaces } from '../useDisplayPlaces'
import { LONGEST_S, readyTimeOf, SHORTEST_S } from './boardOrders'

export interface BoardPlace {
  organizationId: string | null
  branchId: string | null
  readyTime: number
}

/** Each field changes the board at once; a number that makes no sense changes nothing. */
export function BoardSettings({
  place: { organizationId, branchId, readyTime },
  onChange,
}: {
  place: BoardPlace
  onChange: (changes: Record<string, string | null>) => void
}) {
  const { t } = useLanguage()
  const { organizations, branches } = useDisplayPlaces('customer-display', organizationId)
  // Keeps what is typed even when it is out of range; readyTime only gives the first value.
  const [typed, setTyped] = useState<number | null>(readyTime)
  // A number is right if readyTimeOf gives it back unchanged: 45 stays 45, but 4 becomes 30 and so
  // is wrong.
  const isWrong = typed === null || readyTimeOf(typed) !== typed
  return (
    <div className="grid gap-5">
      {organizations.length > 0 && (
        <>
          <Field label={t('guestScreens.organization')}>
            <Select
              placeholder={t('guestScreens.chooseOrganization')}
              options={asOptions(organizations)}
              value={organizationId}
              onValueChange={(id) => onChange({ org: id, ...(!branchId && { branch: null }) })}
            />
          </Field>
          <Field label={t('guestScreens.branch')}>
            <Select
              placeholder={t('guestScreens.chooseBranch')}
              disabled={!organizationId}
              options={asOptions(branches)}
              value={branches.some(({ id }) => id === branchId) ? branchId : null}
              onValueChange={(id) => onChange({ branch: id })}
            />
          </Field>
        </>
      )}
      <Field
        label={t('guestBoard.readyTime')}
        error={isWrong ? t('guestBoard.readyTimeRange', { from: SHORTEST_S, to: LONGEST_S }) : undefined}
      >
        <NumberInput
          decimals={0}
          value={typed}
          onValueChange={(seconds) => {
            // The field follows every input, but the board hears only of numbers in range.
            setTyped(seconds)
            if (seconds !== null && readyTimeOf(seconds) === seconds) onChange({ seconds: String(seconds) })
          }}
        />
      </Field>
    </div>
  )
}
