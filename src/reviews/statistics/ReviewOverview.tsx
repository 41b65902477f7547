import { Loaded } from '@/core/ui'
import { RatingTrendChart } from './RatingTrendChart'
import { ReviewStatsCards } from './ReviewStatsCards'
import { useGoogleReviewsStats } from './useReviewStatistics'

/** The average, what it is made of, where it goes and what would change it. */
export function ReviewOverview({ credentialsId }: { credentialsId: string }) {
  const found = useGoogleReviewsStats(credentialsId)
  return (
    <Loaded from={found}>
      {(stats) => (
        <ReviewStatsCards stats={stats}>
          <RatingTrendChart credentialsId={credentialsId} />
        </ReviewStatsCards>
      )}
    </Loaded>
  )
}
