/*
 * Lets the user pick a contractor by searching, and add a missing one from the public register
 * without leaving the field. Typed text goes to `useContractorSearch`, whose state decides what
 * the open list says; a pick or a successful addition ends in `choose`. The chosen id belongs to
 * the parent, while the row behind it is held by `useShownContractor` for the closed field's
 * label.
 */
import { memo, useState } from 'react'
import { nipIn } from '@/core/nip'
import { PermissionGate } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink, type Option, SearchSelect, Spinner } from '@/core/ui'
import { useAddFromRegister } from './useAddFromRegister'
import { WhoAdds } from './WhoAdds'
import { type PickedContractor, useContractorSearch, useShownContractor } from './useContractorChoice'

interface Props {
  /** empty for none */
  value: string | null | undefined
  /**
   * Gets the whole row besides the id, so the parent need not fetch the name.
   */
  onValueChange: (id: string, contractor: PickedContractor) => void
  /** empty while it is not known yet */
  organizationId: string | undefined
  /** Where it may be nobody: takes the choice back. */
  onClear?: () => void
  /**
   * Runs when a row was really inserted, before `onValueChange`; a contractor that turned out to
   * exist already does not set it off.
   */
  onContractorCreated?: () => void
  /** Offers to add a missing company by its NIP. */
  canCreateContractors?: boolean
  disabled?: boolean
  'aria-label'?: string
}

/** One of the company's contractors, found by name or NIP. */
export const ContractorCombobox = memo(function ContractorCombobox({
  value,
  onValueChange,
  organizationId = '',
  onClear,
  onContractorCreated,
  canCreateContractors = false,
  ...field
}: Props) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  const [text, setText] = useState('')
  // Null and undefined become an empty id, which stands for nobody chosen.
  const { shown, show } = useShownContractor(organizationId, value ?? '')
  const { found, ...search } = useContractorSearch(organizationId, text)
  const add = useAddFromRegister(organizationId, onContractorCreated)

  const choose = (contractor: PickedContractor) => {
    // The row is handed over before the parent learns the id, so the new value finds its name here
    // and needs no query.
    show(contractor)
    onValueChange(contractor.id, contractor)
    setOpen(false)
  }
  const fromRegister = async () => {
    // The button stands only where `nipIn` accepts the text, which the mutation relies on. Null
    // keeps the list open, and the link for typing the company by hand appears.
    const contractor = await add.mutateAsync(text)
    if (contractor) choose(contractor)
  }

  // Options are emptied during a search, so matches for the earlier text cannot be picked under
  // the new one. The message then goes by order: searching, too short, failed, not found; a
  // failure must come before "not found", or an outage would invite adding a company that exists.
  return (
    <SearchSelect
      {...field}
      className="text-left whitespace-normal"
      open={isOpen}
      onOpenChange={setOpen}
      onSearch={setText}
      options={search.isSearching ? [] : found.map(optionOf)}
      chosen={shown && optionOf(shown)}
      value={shown?.id ?? null}
      onValueChange={(id) => choose(found.find((contractor) => contractor.id === id)!)}
      placeholder={t('contractorCombobox.choose')}
      searchPlaceholder={t('contractorCombobox.search')}
      nothingFound={
        search.isSearching ? (
          <>
            <Spinner /> {t('contractorCombobox.searching')}
          </>
        ) : !search.isLongEnough ? (
          <div className="grid gap-2">
            <p>{t('contractorCombobox.typeMore')}</p>
            {onClear && shown && (
              <Button
                onClick={() => {
                  // Only the parent is told; once its value is empty, `useShownContractor` forgets
                  // the row by itself.
                  onClear()
                  setOpen(false)
                }}
              >
                {t('contractorCombobox.clear', { name: shown.company_name })}
              </Button>
            )}
          </div>
        ) : search.hasFailed ? (
          t('errors.loadFailed')
        ) : (
          <div className="grid gap-2">
            <p>{t('contractorCombobox.notFound')}</p>
            {!canCreateContractors ? (
              <PermissionGate
                module="contractors"
                action="create"
                fallback={<WhoAdds organizationId={organizationId} />}
              >
                {t('contractorCombobox.addedElsewhere')}
              </PermissionGate>
            ) : !nipIn(text) ? (
              t('contractorCombobox.typeNip')
            ) : (
              <>
                <Button busy={add.isPending} onClick={fromRegister}>
                  {add.isPending ? t('contractorCombobox.fetching') : t('contractorCombobox.fetch', { nip: text })}
                </Button>
                {add.data === null && (
                  // in a window of its own, since what is written here would be lost
                  <ButtonLink variant="plain" href="/dashboard/contractors/new" target="_blank" rel="noreferrer">
                    {t('contractorCombobox.byHand')}
                  </ButtonLink>
                )}
              </>
            )}
          </div>
        )
      }
    />
  )
})

/**
 * Without a NIP both the note and the brackets are left out; with one the closed field reads like
 * "Młyn (5422011840)".
 */
const optionOf = ({ id, company_name, nip }: PickedContractor): Option<string> => ({
  value: id,
  label: company_name,
  note: nip && `NIP: ${nip}`,
  chosenLabel: (
    <>
      {company_name} {nip && <small className="text-soft">({nip})</small>}
    </>
  ),
})
