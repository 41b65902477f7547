/*
 * Shows today's Google reviews as a count, a mean and a list. The role picks the reviews at the
 * top, and the number, the mean and the rows all follow from that one list, so they agree with
 * each other. Administrators get a row for each place with the people on shift, other users a row
 * for each review.
 */
import { useOrganization } from '@/core/organisation'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { Row, Rows, Stars } from '@/core/ui'
import { formatTenths } from '../../../shared/percent'
import { FirstRows } from '../../grid/FirstRows'
import { WidgetSection } from '../../grid/WidgetSection'
import { byLocation, meanOf, reviewsOf, type TodaysReview } from './reviews'

const PAGE = '/dashboard/google-reviews'

/** What guests wrote today: everywhere for administrators, on one's own shifts for everybody else. */
export function GoogleReviewsTodayWidget({ data }: { data: TodaysReview[] | null }) {
  const { t, count } = useLanguage()
  const userId = useSignedIn().user?.id
  const { isAdministrator } = useOrganization()
  // Null, which the read gives while no branch is connected, is treated like a day without
  // reviews.
  const reviews = isAdministrator ? (data ?? []) : reviewsOf(data ?? [], userId)
  // the number stands beside its words, larger than these
  const words = count(reviews.length, isAdministrator ? 'dashboard.reviews.today' : 'dashboard.reviews.mineToday')
  // The pattern cuts the first word and the space after it, so "3 reviews" leaves "reviews" beside
  // the large 3; the counted text therefore has to begin with its number. Mean is drawn only in
  // the branch with at least one review, because meanOf divides by their number. It rounds for the
  // stars alone: a mean of 4.5 fills five stars and is still written as 4.5.
  return (
    <WidgetSection
      title={t('dashboard.widgets.googleReviewsToday')}
      link={{ to: PAGE, text: t('dashboard.reviews.all') }}
    >
      {reviews.length === 0 ? (
        <p className="k-soft text-sm">
          {t(isAdministrator ? 'dashboard.reviews.none' : 'dashboard.reviews.noneOfMine')}
        </p>
      ) : (
        <>
          <p className="flex items-center gap-4">
            <b className="text-3xl">{reviews.length}</b>
            <span className="text-sm leading-5">
              {words.replace(/^\S+ /, '')}
              <br />
              <Mean reviews={reviews} />
            </span>
          </p>
          {isAdministrator ? <Locations reviews={reviews} /> : <Mine reviews={reviews} />}
        </>
      )}
    </WidgetSection>
  )
}

/** Whole stars beside the exact mean. */
const Mean = ({ reviews }: { reviews: readonly TodaysReview[] }) => (
  <span className="whitespace-nowrap">
    <Stars value={Math.round(meanOf(reviews))} text={formatTenths(meanOf(reviews))} />
  </span>
)

/**
 * A review with two people on shift counts for both, so the figures of the people can add up to
 * more than the place's own. A place with 2 reviews may list one person with 2 and another with 1.
 */
function Locations({ reviews }: { reviews: readonly TodaysReview[] }) {
  const { t } = useLanguage()
  return (
    <FirstRows rows={byLocation(reviews, t('dashboard.reviews.unknown'))}>
      {({ location, reviews: its, people }) => (
        <Row
          key={location}
          title={location}
          value={
            <>
              <Mean reviews={its} /> ({its.length})
            </>
          }
          heavy
          note={
            people.length > 0 &&
            people.map(({ id, name, reviews: own }) => (
              <span key={id} className="block">
                {name} {own.length} · ★ {formatTenths(meanOf(own))}
              </span>
            ))
          }
        />
      )}
    </FirstRows>
  )
}

/**
 * Keeps the order of the read, the newest first. A review that has stars but no text gets no note,
 * and a long text is cut after two lines.
 */
const Mine = ({ reviews }: { reviews: readonly TodaysReview[] }) => (
  <Rows>
    {reviews.map(({ id, reviewer_name, star_rating, review_text }) => (
      <Row
        key={id}
        title={reviewer_name}
        value={<Stars value={star_rating} hideFigure />}
        note={review_text && <span className="line-clamp-2">{review_text}</span>}
      />
    ))}
  </Rows>
)
