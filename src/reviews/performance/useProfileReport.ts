/*
 * Reads insights, verification and search phrases through one server function, where `action`
 * tells them apart. Each query key holds the arguments of its request, so another branch, range or
 * number of months has its own cache entry.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { invokeReviewsFunction } from '../connection/invokeReviewsFunction'
import { freshFor } from '../profile/useListing'

/**
 * The series of the former range stay as placeholder data while the next one loads, so a change of
 * period does not empty the report.
 */
export const useProfileInsights = (credentialsId: string, startDate: string, endDate: string) =>
  useQuery({
    queryKey: ['gbp-insights', credentialsId, startDate, endDate],
    queryFn: async () => {
      const body = { action: 'get_insights', credentials_id: credentialsId, startDate, endDate } as const
      return (await invokeReviewsFunction('google-business-extras', body)).multiDailyMetricTimeSeries
    },
    placeholderData: keepPreviousData,
    ...freshFor(15),
  })

export const useProfileVerification = (credentialsId: string) =>
  useQuery({
    queryKey: ['gbp-verification', credentialsId],
    queryFn: async () => {
      const body = { action: 'get_verification', credentials_id: credentialsId } as const
      return (await invokeReviewsFunction('google-business-extras', body)).verification
    },
    ...freshFor(30),
  })

/**
 * Callers that leave `months` out share the key ending in 3.
 */
export const useProfileSearchKeywords = (credentialsId: string, months = 3) =>
  useQuery({
    queryKey: ['gbp-search-keywords', credentialsId, months],
    queryFn: async () => {
      const body = { action: 'get_search_keywords', credentials_id: credentialsId, months } as const
      return (await invokeReviewsFunction('google-business-extras', body)).searchKeywords
    },
    ...freshFor(30),
  })
