/*
 * Drives `Loaded` by hand instead of with a real query: each button puts another query-shaped
 * object into state, and `Loaded` chooses from it what to draw. Skeleton lines and progress bars
 * follow as static examples.
 */
import { useState } from 'react'
import { Button, Loaded, Progress, SkeletonLines, Stat, type QueryLike } from '../../..'

export const about =
  'Loaded draws what a query brings, or why it has not come: waiting, no connection, refused, failed. Bars appear after 300 ms. Progress shows how far something is.'

export function OfQuery() {
  // Neither data nor error means that the query is still waiting, which is also the first state
  // shown. The refused error differs from the failed one by carrying a `code`.
  const [query, setQuery] = useState<QueryLike<number>>({ data: undefined, error: null })
  return (
    <>
      <div className="show__row mb-4">
        <Button onClick={() => setQuery({ data: undefined, error: null })}>waiting</Button>
        <Button onClick={() => setQuery({ data: 186, error: null })}>here</Button>
        <Button onClick={() => setQuery({ data: undefined, error: { code: '42501' } })}>refused</Button>
        <Button onClick={() => setQuery({ data: undefined, error: new Error(), refetch: () => {} })}>failed</Button>
      </div>
      <Loaded from={query}>{(bills) => <Stat label="Rachunki" value={bills} />}</Loaded>
    </>
  )
}

export const Lines = () => (
  <div className="w-80">
    <SkeletonLines />
  </div>
)

/**
 * The first bar is given 3 of 8, the second 97 without a `max`, and the last null, for work whose
 * share cannot be told.
 */
export const HowFar = () => (
  <div className="grid w-80 gap-4">
    <Progress label="Faktury" value={3} max={8} text="3 z 8" />
    <Progress label="Zajęte miejsce" value={97} tone="wrong" />
    <Progress label="Łączę z drukarką" value={null} />
  </div>
)
