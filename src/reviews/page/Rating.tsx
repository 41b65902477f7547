import type { CSSProperties } from 'react'

/** "★★★★☆ 4/5" */
export const Rating = ({ value }: { value: number }) => (
  <span className="flex items-center gap-2 text-ink">
    <span aria-hidden className="k-stars" style={{ '--stars': value } as CSSProperties} />
    <span className="k-rate" data-rate={value}>
      {value}/5
    </span>
  </span>
)
