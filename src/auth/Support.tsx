import { SupportLink } from '@/core/routes/SupportLink'

export const Support = () => (
  <p className="text-sm text-soft">
    Potrzebujesz pomocy? <SupportLink>Napisz do nas</SupportLink>
  </p>
)
