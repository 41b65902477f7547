/*
 * Shows the reviews page, with the tabs of reviews in place at all times and at most one further
 * view below them. The view comes from the address, is matched against those the user's rights and
 * the connection in use permit, and receives the same credentials id as the tabs. Going back to
 * the reviews or choosing another place first asks whether the open view may be left.
 */
import { Suspense, useRef } from 'react'
import { Link, Navigate, useNavigate, useSearchParams } from 'react-router'
import { usePermissions } from '@/core/permissions'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import { AsksToLeave, PageHeader, Select, SkeletonLines, useLeaving } from '@/core/ui'
import { placeName } from '../connection/useGoogleReviewsCredentials'
import './page.css'
import { ReviewTabs } from './ReviewTabs'
import { useConnectionInUse } from './useConnectionInUse'
import { views } from './views'

const PAGE = '/dashboard/google-reviews'

/** The reviews of the branches, and around them what one sets, reports and shows at Google. */
export default function GoogleReviews() {
  const { t } = useLanguage()
  const [address] = useSearchParams()
  const navigate = useNavigate()
  const rights = usePermissions()
  const place = useConnectionInUse()
  const mayLeave = useLeaving()
  /** The open view: what is unsaved there is lost with it, while the reviews stay behind it as they are. */
  const shown = useRef<HTMLDivElement>(null)
  const asked = address.get('view')
  // A view that needs reviews is also offered while it is not yet known whether there are any, so
  // that opening its address directly does not send the user away too early.
  const offered = views.filter(
    ({ isAllowed, needsReviews }) => isAllowed(rights) && (!needsReviews || place.hasReviews || !place.isKnown),
  )
  // Without the parameter nothing matches, and only the reviews are shown.
  const view = offered.find(({ name }) => name === asked)
  // Waits for the rights, since a permitted view may be missing from the list until they are
  // loaded. With replace, the back button does not return to the refused address. The hooks stand
  // above this return because React needs them in every render.
  if (asked && !view && !rights.loading) return <Navigate to={PAGE} replace />
  const Screen = view?.screen
  // The open view's own link leads back to the plain page, so pressing it again closes the view.
  const addressOf = (name: string) => (name === view?.name ? PAGE : `${PAGE}?view=${name}`)
  // Runs next only once mayLeave has agreed; with no view open, it is asked about null.
  const leave = (next: () => unknown) => void mayLeave(shown.current).then((may) => may && next())
  return (
    <>
      <AsksToLeave part={{ parameter: 'view', place: shown }} />
      <PageHeader
        title={t('googleReviews.title')}
        documentation={documentationLink('/dokumentacja', t('googleReviews.documentation'))}
      />
      <ReviewTabs
        credentialsId={place.inUse}
        isOpen={!view}
        onOpen={() => leave(() => navigate(PAGE))}
        beside={
          <>
            {place.offered.length > 1 && (
              <Select
                aria-label={t('googleReviews.place')}
                options={place.offered.map((one) => ({ value: one.id, label: placeName(one) }))}
                value={place.inUse}
                onValueChange={(id) => leave(() => place.choose(id))}
              />
            )}
            <nav className="k-tabs k-reviews__views" aria-label={t('googleReviews.more')}>
              {offered.map(({ name, label, icon: Icon }) => (
                <Link
                  key={name}
                  className="k-tab"
                  to={addressOf(name)}
                  aria-current={name === view?.name ? 'page' : undefined}
                  title={t(label)}
                >
                  <Icon aria-hidden />
                  <span>{t(label)}</span>
                </Link>
              ))}
            </nav>
          </>
        }
      />
      {Screen && (
        <div ref={shown}>
          <Suspense fallback={<SkeletonLines />}>
            <Screen credentialsId={place.inUse} />
          </Suspense>
        </div>
      )}
    </>
  )
}
