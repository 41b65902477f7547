/*
 * Lists the remembered suppliers of one integration and lets the user add, open and delete
 * mappings. The rows come from useKsefContractorMappings, whose save and remove also renew them.
 * One dialog serves both adding and editing, and the opened state says which it is. Only active
 * branches are offered there.
 */
import { Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, confirm, EmptyState, IconButton, Loaded, Row, Rows } from '@/core/ui'
import { useAssignedBranches } from '../integrations/useIntegrations'
import { MappingDialog } from './MappingDialog'
import { type Mapping, useKsefContractorMappings } from './useKsefContractorMappings'

/** Where suppliers' invoices belong. What the inbox remembers for one recipient stands here, too. */
export function Mappings({ organizationId, integrationId }: { organizationId: string; integrationId: string }) {
  const { t } = useLanguage()
  const { mappings, save, remove } = useKsefContractorMappings(organizationId, integrationId)
  const { data: branches = [] } = useAssignedBranches(organizationId)
  // Null means the dialog is closed, { mapping: null } that a new mapping is being added, and {
  // mapping } that this one is being edited. The wrapping object keeps the first two apart.
  const [opened, setOpened] = useState<{ mapping: Mapping | null } | null>(null)
  // One button for two places: under the rows, or inside the empty state when there are none.
  const add = (
    <Button icon={Plus} onClick={() => setOpened({ mapping: null })}>
      {t('ksefMappings.add')}
    </Button>
  )
  // More than one share reads as a division. Otherwise the names that exist are joined: a branch
  // without a category gives the branch alone, and neither gives a dash.
  const placeOf = ({ branch, category, default_branch_splits: shares }: Mapping) =>
    Array.isArray(shares) && shares.length > 1
      ? t('ksefMappings.divided')
      : [branch?.name, category?.name].filter(Boolean).join(', ') || '—'
  // Nothing is deleted until the question is answered with yes. A mapping without a name is asked
  // about by its NIP.
  const ask = async (mapping: Mapping) => {
    const name = mapping.contractor_name || mapping.contractor_nip
    const isMeant = await confirm({ title: t('ksefMappings.deleteQuestion', { name }), action: t('common.delete') })
    if (isMeant) await remove(mapping.id)
  }
  return (
    <div className="py-4">
      <p className="k-soft pb-4 text-sm">{t('ksefMappings.note')}</p>
      <Loaded from={mappings}>
        {(known) =>
          known.length ? (
            <>
              <Rows aria-label={t('ksefMappings.title')}>
                {known.map((mapping) => (
                  <Row
                    key={mapping.id}
                    title={mapping.contractor_name || mapping.contractor_nip}
                    note={[`NIP ${mapping.contractor_nip}`, mapping.recipient_nip, mapping.recipient_identifier]
                      .filter(Boolean)
                      .join(', ')}
                    value={placeOf(mapping)}
                    onOpen={() => setOpened({ mapping })}
                  >
                    <IconButton icon={Trash2} label={t('common.delete')} onClick={() => ask(mapping)} />
                  </Row>
                ))}
              </Rows>
              <div className="pt-4">{add}</div>
            </>
          ) : (
            <EmptyState title={t('ksefMappings.none')} action={add}>
              {t('ksefMappings.noneNote')}
            </EmptyState>
          )
        }
      </Loaded>
      <MappingDialog
        organizationId={organizationId}
        mapping={opened?.mapping ?? null}
        branches={branches.filter(({ status }) => status === 'active')}
        open={opened !== null}
        onSave={(entries) => save(opened?.mapping?.id ?? null, entries)}
        onClose={() => setOpened(null)}
      />
    </div>
  )
}
