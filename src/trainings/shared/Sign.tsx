import type { LucideIcon } from 'lucide-react'

/** A sign with its word for whoever does not see it. */
export const Sign = ({ icon: Icon, says }: { icon: LucideIcon; says: string }) => (
  <>
    <Icon aria-hidden />
    <span className="k-sr">{says}</span>
  </>
)
