/*
 * Edits one mapping in a dialog: a supplier's NIP and name, and the branch and category for its
 * invoices. The outer component ties opening and closing to the caller, and the inner one holds
 * the entries until they are saved. Saving first looks for a NIP, then hands the entries to onSave
 * and closes only when no problem comes back. A category belongs to its branch, so choosing
 * another branch clears it.
 */
import { useState } from 'react'
import { ContractorCombobox } from '@/core/contractors'
import { nipIn } from '@/core/nip'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  Select,
  TextInput,
} from '@/core/ui'
import { newSplit, useSplitCategories } from '@/purchases'
import type { AssignedBranch } from '../integrations/useIntegrations'
import type { Mapping, MappingEntries } from './useKsefContractorMappings'

/**
 * Stands for "no choice" in both selects, whose options carry strings. It is turned back into null
 * before it reaches the entries, so it is not saved.
 */
const none = '__none__'

interface Props {
  organizationId: string
  mapping: Mapping | null
  branches: AssignedBranch[]
  /**
   * Resolves to the text of the problem, or to null when the mapping was saved.
   */
  onSave: (entries: MappingEntries) => Promise<string | null>
  onClose: () => void
}

/** Says where a supplier's invoices belong. */
export const MappingDialog = ({ open, ...rest }: Props & { open: boolean }) => (
  <Dialog open={open} onOpenChange={(isOpen) => !isOpen && rest.onClose()}>
    <DialogContent>
      <Entries {...rest} />
    </DialogContent>
  </Dialog>
)

function Entries({ organizationId, mapping, branches, onSave, onClose }: Props) {
  const { t } = useLanguage()
  // The mapping is read only when this component mounts. A later change of the prop does not reach
  // the fields by itself.
  const [entries, setEntries] = useState<MappingEntries>({
    contractor_nip: mapping?.contractor_nip ?? '',
    contractor_name: mapping?.contractor_name ?? '',
    default_branch_id: mapping?.default_branch_id ?? null,
    default_category_id: mapping?.default_category_id ?? null,
  })
  const [problem, setProblem] = useState<string | null>(null)
  // Takes only the fields that changed, and clears the last problem, as it may no longer fit what
  // is entered.
  const change = (changes: Partial<MappingEntries>) => {
    setEntries((before) => ({ ...before, ...changes }))
    setProblem(null)
  }
  const branch = entries.default_branch_id
  // The hook looks categories up by the branches of splits, so a split is made up with just the
  // chosen branch. Without a branch, or until its categories are there, the list is empty.
  const categories = useSplitCategories([newSplit({ branch_id: branch })], true)[branch ?? ''] ?? []
  const save = async () => {
    const nip = nipIn(entries.contractor_nip)
    // Without a NIP onSave is not called at all. With one, what nipIn found is saved in place of
    // the typed text.
    const failure = nip ? await onSave({ ...entries, contractor_nip: nip }) : t('ksefMappings.noNip')
    setProblem(failure)
    // After a failure the dialog stays open and keeps the entries, so they can be corrected and
    // saved again.
    if (!failure) onClose()
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t(mapping ? 'ksefMappings.edit' : 'ksefMappings.add')}</DialogTitle>
      </DialogHeader>
      <div className="k-form">
        {!mapping && (
          <Field label={t('ksefMappings.fromContractors')}>
            <ContractorCombobox
              organizationId={organizationId}
              value={null}
              onValueChange={(_, { company_name, nip }) =>
                change({ contractor_name: company_name, contractor_nip: nip ?? '' })
              }
            />
          </Field>
        )}
        <Field label="NIP" required short>
          <TextInput
            inputMode="numeric"
            value={entries.contractor_nip}
            onValueChange={(contractor_nip) => change({ contractor_nip })}
          />
        </Field>
        <Field label={t('ksefMappings.name')} short>
          <TextInput value={entries.contractor_name} onValueChange={(contractor_name) => change({ contractor_name })} />
        </Field>
        <Field label={t('ksefInvoices.branch')} short>
          <Select
            value={branch ?? none}
            options={[{ value: none, label: '—' }, ...branches.map(({ id, name }) => ({ value: id, label: name }))]}
            onValueChange={(id) =>
              id !== branch && change({ default_branch_id: id === none ? null : id, default_category_id: null })
            }
          />
        </Field>
        <Field label={t('ksefInvoices.category')} short>
          <Select
            value={entries.default_category_id ?? none}
            disabled={!branch}
            options={[{ value: none, label: '—' }, ...categories.map(({ id, name }) => ({ value: id, label: name }))]}
            onValueChange={(id) => change({ default_category_id: id === none ? null : id })}
          />
        </Field>
        {problem && <Alert variant="destructive">{problem}</Alert>}
      </div>
      <DialogFooter>
        <DialogClose>
          <Button>{t('common.cancel')}</Button>
        </DialogClose>
        <Button variant="primary" onClick={save}>
          {t('common.save')}
        </Button>
      </DialogFooter>
    </>
  )
}
