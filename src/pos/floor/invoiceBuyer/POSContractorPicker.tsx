/*
 * Lets the user pick the buying company for an invoice and hands the result to the parent through
 * onChange. The parent owns the chosen id; the component itself holds just the typed text. That
 * text feeds the search, and when the search ends empty and the text contains a NIP, a button
 * fetches the company from the register. Both ways end in choose, after which the parent's new
 * value switches the view from the search field to the chosen company.
 */
import { X } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { nipIn } from '@/core/nip'
import { useLanguage } from '@/core/texts'
import { Button, IconButton, SearchInput, SkeletonLines } from '@/core/ui'
import {
  type PickedContractor,
  useContractor,
  useContractorFromRegister,
  useContractorSearch,
  useRememberContractor,
} from './useContractors'

const Company = ({ company_name, nip }: PickedContractor): ReactNode => (
  <span className="min-w-0 grow text-left">
    <b className="block truncate" title={company_name}>
      {company_name}
    </b>
    {nip && <span className="k-soft">NIP: {nip}</span>}
  </span>
)

/** Finds the company that buys; one that is not on the list comes from the public register by its NIP. */
export function POSContractorPicker({
  value,
  onChange,
  organizationId,
}: {
  value: string | null
  onChange: (contractor: PickedContractor | null) => void
  organizationId: string
}) {
  const { t } = useLanguage()
  const [text, setText] = useState('')
  const field = useRef<HTMLInputElement>(null)
  // whoever opened it is about to type
  useEffect(() => field.current?.focus(), [])
  // Has no value while the row is still being read or when none matches the id; the search field
  // then stays in view although value is set.
  const chosen = useContractor(organizationId, value)
  const { found, isSearching, isOutOfReach } = useContractorSearch(organizationId, text)
  const add = useContractorFromRegister(organizationId)
  const remember = useRememberContractor(organizationId)
  const nip = nipIn(text)
  // The register lookup answers null when it fails, so nothing changes and the typed text stays
  // for another try. Otherwise the contractor goes into the cache before onChange, so that
  // useContractor already finds him when the parent passes the new id back.
  const choose = (contractor: PickedContractor | null) => {
    if (!contractor) return
    remember(contractor)
    onChange(contractor)
    setText('')
  }

  // The hooks stand above this early return, because React needs them called in the same order on
  // every render.
  if (value && chosen)
    return (
      <div className="k-buyer">
        <Company {...chosen} />
        <IconButton icon={X} label={t('pos.clearContractor')} onClick={() => onChange(null)} />
      </div>
    )
  return (
    <>
      <SearchInput
        ref={field}
        value={text}
        onValueChange={setText}
        placeholder={t('pos.searchContractorPlaceholder')}
        aria-label={t('pos.selectContractor')}
      />
      <div className="k-buyers">
        {found?.map((contractor) => (
          <Button key={contractor.id} variant="plain" onClick={() => choose(contractor)}>
            <Company {...contractor} />
          </Button>
        ))}
        {isOutOfReach && <p className="k-soft">{t('pos.noLookupNow')}</p>}
        {!found && isSearching && !isOutOfReach && <SkeletonLines lines={2} />}
        {found?.length === 0 && !isSearching && (
          <>
            <p className="k-soft">{nip ? t('pos.noContractorFound') : t('pos.enterValidNipForGus')}</p>
            {nip && (
              <Button busy={add.isPending} onClick={async () => choose(await add.mutateAsync(nip))}>
                {add.isPending ? t('pos.fetchingFromGus') : `${t('pos.fetchFromGus')} (NIP: ${nip})`}
              </Button>
            )}
          </>
        )}
      </div>
    </>
  )
}
