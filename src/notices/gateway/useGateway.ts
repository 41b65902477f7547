import { keepPreviousData, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useOrganization } from '@/core/organisation'
import { gatewayFetch, type GatewayOptions, GatewayRefusal } from './gatewayFetch'
import { useGatewayHeaders } from './useGatewayHeaders'

function useAsk() {
  const { currentOrganization } = useOrganization()
  const { getHeaders } = useGatewayHeaders(currentOrganization?.id)
  const ask = async <Answer>(path: string, options?: GatewayOptions) =>
    gatewayFetch<Answer>(path, await getHeaders(), options)
  return { ask, isReady: Boolean(currentOrganization) }
}

/** A list of the gateway's. The credential alone says whose, and another organisation empties the cache. */
export function useGatewayQuery<Answer, Data = Answer>(
  queryKey: unknown[],
  path: string,
  {
    every,
    enabled = true,
    keeps,
    select,
  }: {
    /** Milliseconds after which it is asked again. */
    every?: number
    enabled?: boolean
    /** While the next page is on its way, the last one stays. */
    keeps?: boolean
    select?: (answer: Answer) => Data
  } = {},
) {
  const { ask, isReady } = useAsk()
  return useQuery({
    queryKey,
    queryFn: () => ask<Answer>(path),
    refetchInterval: every,
    retry: (failures, error) => failures < 3 && !(error instanceof GatewayRefusal),
    enabled: isReady && enabled,
    placeholderData: keeps ? keepPreviousData : undefined,
    select,
  })
}

/** Something that the gateway does; the lists named are then read again. */
export function useGatewayChange<Input = void, Answer = unknown>(
  request: (input: Input) => { path: string; method?: string; body?: object },
  renews: string[],
) {
  const { ask } = useAsk()
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (input: Input) => {
      const { path, method = 'POST', body } = request(input)
      return ask<Answer>(path, { method, ...(body && { body: JSON.stringify(body) }) })
    },
    onSuccess: () => Promise.all(renews.map((name) => cache.invalidateQueries({ queryKey: [name] }))),
  })
}
