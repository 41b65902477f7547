/*
 * Searches companies by the typed text and offers to invite those that aren't on the partner list
 * yet. The search field holds back its changes for a moment, the trimmed text goes to the query,
 * and the results are compared with the known partners by organisation id.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Loaded, Row, Rows, SearchInput } from '@/core/ui'
import { usePartners } from '../../shared/usePartners'
import { useCompanySearch, usePartnershipChanges } from './usePartnerships'

/** Finds companies that use the product, too, and invites them. */
export function CompanySearch() {
  const { t } = useLanguage()
  const [text, setText] = useState('')
  // Spaces around the text don't count, and results are drawn from two characters on: " a " is one
  // character and shows none.
  const wanted = text.trim()
  const found = useCompanySearch(wanted)
  const { invite } = usePartnershipChanges()
  // The set is empty until the partner list has loaded. It covers companies merely invited as
  // well, so these get the note instead of a second invitation.
  const known = new Set(usePartners().data?.map(({ organizationId }) => organizationId))
  return (
    <div className="mb-6">
      <SearchInput
        aria-label={t('b2b.searchPlaceholder')}
        placeholder={t('b2b.searchPlaceholder')}
        delay={300}
        value={text}
        onValueChange={setText}
      />
      {wanted.length > 1 && (
        <Loaded from={found}>
          {(companies) =>
            companies.length === 0 ? (
              <p className="k-soft py-3">{t('b2b.noOrganizationsFound')}</p>
            ) : (
              <Rows aria-label={t('b2b.foundCompanies')}>
                {companies.map((company) => {
                  const isKnown = known.has(company.org_id)
                  // One invitation is sent at a time: while it is pending, the buttons of all
                  // companies are disabled.
                  return (
                    <Row
                      key={company.org_id}
                      title={company.org_name}
                      note={company.org_city}
                      value={isKnown ? t('b2b.isOnYourList') : undefined}
                    >
                      {!isKnown && (
                        <Button disabled={invite.isPending} onClick={() => invite.mutate(company)}>
                          {t('b2b.invite')}
                        </Button>
                      )}
                    </Row>
                  )
                })}
              </Rows>
            )
          }
        </Loaded>
      )}
    </div>
  )
}
