/*
 * Puts the rotation page together: the settings form, the pool of deals and today's draw.
 * LoyaltyPage supplies the programme, and the stored configuration is read before the three are
 * shown.
 */
import { useLanguage } from '@/core/texts'
import { Loaded, RecordHead } from '@/core/ui'
import { LoyaltyPage } from '../shared/LoyaltyPage'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import { Pool } from './Pool'
import { RotationForm } from './RotationForm'
import { Today } from './Today'
import { useDealRotationConfig } from './useRotation'

export default function LoyaltyRotation() {
  return <LoyaltyPage part="rotation">{(program) => <Rotation key={program.id} program={program} />}</LoyaltyPage>
}

/**
 * Stored is null until the first save; the form and the pool show even then. Today's draw follows
 * the stored switch, not the one being changed in the form, so it appears only after rotation has
 * been saved as on.
 */
function Rotation({ program }: { program: LoyaltyProgram }) {
  const { t } = useLanguage()
  return (
    <div className="max-w-160">
      <RecordHead title={t('loyalty.rotation.title')}>{t('loyalty.rotation.note')}</RecordHead>
      <Loaded from={useDealRotationConfig(program.id)}>
        {(stored) => (
          <>
            <RotationForm program={program} stored={stored} />
            <Pool programId={program.id} />
            {stored?.is_enabled && <Today programId={program.id} />}
          </>
        )}
      </Loaded>
    </div>
  )
}
