/*
 * Joins two sections for a supplier: the KSeF rules stored for his NIP and the assignment of
 * categories to his expenses. Three queries feed it, and the second section waits for all that its
 * starting choices depend on. Without a NIP only a short notice appears; without access to the
 * KSeF module the rules are neither read nor shown, and the choices start without them.
 */
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Loaded, Section } from '@/core/ui'
import type { Contractor } from '../contractor'
import { CategoryAssignment } from './CategoryAssignment'
import { MappingTable } from './MappingTable'
import { startChoices } from './startChoices'
import { useActiveCategories, useBranchCosts, useKsefMappings } from './useContractorKsef'

/** Where a supplier's invoices from KSeF go, and the categories of what he has sent already. */
export function ContractorKsefTab({ contractor }: { contractor: Contractor }) {
  const { t } = useLanguage()
  const { organization_id } = contractor
  // Keeps the digits only, so '12-34' is looked up as '1234'. A missing NIP, or one without
  // digits, becomes ''.
  const nip = contractor.nip?.replace(/\D/g, '') ?? ''
  const seesMappings = useActionPermissions().hasModuleAccess('invoices_ksef') && nip !== ''
  const mappings = useKsefMappings(organization_id, nip, seesMappings)
  const costs = useBranchCosts(contractor)
  const categories = useActiveCategories(organization_id)
  // Stands below the hooks because React needs them called in the same order on each render.
  if (!nip) return <p className="k-soft py-6">{t('contractors.ksef.noNip')}</p>

  // The choices are computed once on mount, so the rules must have arrived or failed by then. A
  // disabled query stays pending, so it is waited for only when the user may see the rules.
  const isReady = categories.data && !(seesMappings && mappings.isPending)
  return (
    <>
      {seesMappings && (
        <Section title={t('contractors.ksef.mappings')} note={t('contractors.ksef.mappingsNote', { nip })}>
          <Loaded from={mappings}>
            {(found) =>
              found.length > 0 ? (
                <MappingTable mappings={found} />
              ) : (
                <p className="k-soft max-w-160">{t('contractors.ksef.noMappings')}</p>
              )
            }
          </Loaded>
        </Section>
      )}
      <Section title={t('contractors.ksef.categories')} note={t('contractors.ksef.categoriesNote')}>
        <Loaded
          from={{
            ...costs,
            data: isReady ? costs.data : undefined,
            error: costs.error ?? categories.error,
            // Either request may be the one that failed, so a retry repeats both.
            refetch: () => Promise.all([costs.refetch(), categories.refetch()]),
          }}
        >
          {(found) =>
            found.length === 0 ? (
              <p className="k-soft">{t('contractors.ksef.noExpenses')}</p>
            ) : (
              <CategoryAssignment
                contractor={contractor}
                costs={found}
                categories={categories.data!}
                start={() => startChoices(found, categories.data!, mappings.data ?? [])}
              />
            )
          }
        </Loaded>
      </Section>
    </>
  )
}
