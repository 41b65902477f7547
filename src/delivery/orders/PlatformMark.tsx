import { deliveryPlatform } from './platforms'

/** Staff know the platforms by their colours from across the room; the name stands beside it. */
export function PlatformMark({ source }: { source: string }) {
  const { colour, letters } = deliveryPlatform(source)
  return (
    <i className="k-platform" style={{ background: colour }} aria-hidden>
      {letters}
    </i>
  )
}
