/*
 * Draws the search box, a button that opens the remaining filters, and a count of the filters in
 * force. The filter values live with the caller: each control sends just the field it changed
 * through onChange, and the full set comes back as the filters prop on the next render. The one
 * piece of state kept here is whether the panel is open, so closing it changes nothing in the
 * list.
 */
import { SlidersHorizontal } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Count, DateRangeInput, SearchInput, Select } from '@/core/ui'
import { type GoogleReviewFilters, useReviewEmployees } from './useGoogleReviewList'

/** What narrows the list. Filters stay in force while their panel is closed. */
export function ReviewFilters({
  credentialsId,
  filters,
  onChange,
}: {
  credentialsId: string
  filters: GoogleReviewFilters
  onChange: (changes: Partial<GoogleReviewFilters>) => void
}) {
  const { t, count } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // Names are fetched once the panel is open, or earlier when an employee is already chosen. Until
  // at least one employee has arrived the select for them is left out of the panel.
  const employees = useReviewEmployees(credentialsId, isOpen || filters.employee !== null)
  const { search, rating, hasReply, employee, days } = filters
  // Only null and undefined are dropped, so hasReply false ("unreplied") counts as a filter, while
  // an empty search is first turned into null. The two ends of the date range count separately: a
  // search, hasReply false and a range with both ends give 4. A count of 0 goes to the badge as
  // undefined.
  const active = [search || null, rating, hasReply, employee, days?.from, days?.to].filter((one) => one != null).length
  return (
    <>
      <div className="k-tools">
        <SearchInput
          aria-label={t('googleReviews.searchPlaceholder')}
          placeholder={t('googleReviews.searchPlaceholder')}
          delay={300}
          value={search}
          onValueChange={(text) => onChange({ search: text })}
        />
        <Button icon={SlidersHorizontal} aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
          {t('googleReviews.filters')} <Count value={active || undefined} />
        </Button>
      </div>
      {isOpen && (
        <div className="k-review-filters">
          <Select<number | null>
            aria-label={t('googleReviews.rating')}
            options={[
              { value: null, label: t('googleReviews.allRatings') },
              ...[5, 4, 3, 2, 1].map((stars) => ({
                value: stars,
                label: count(stars, 'googleReviews.starCount'),
              })),
            ]}
            value={rating}
            onValueChange={(value) => onChange({ rating: value })}
          />
          <Select<boolean | null>
            aria-label={t('googleReviews.status')}
            options={[
              { value: null, label: t('googleReviews.allStatuses') },
              { value: false, label: t('googleReviews.unreplied') },
              { value: true, label: t('googleReviews.repliedFilter') },
            ]}
            value={hasReply}
            onValueChange={(value) => onChange({ hasReply: value })}
          />
          {employees && employees.length > 0 && (
            <Select<string | null>
              aria-label={t('googleReviews.employee')}
              options={[
                { value: null, label: t('googleReviews.allEmployees') },
                ...employees.map(({ id, name }) => ({ value: id, label: name })),
              ]}
              value={employee}
              onValueChange={(value) => onChange({ employee: value })}
            />
          )}
          <DateRangeInput
            clearable
            aria-label={t('googleReviews.days')}
            value={days}
            onValueChange={(value) => onChange({ days: value })}
          />
        </div>
      )}
    </>
  )
}
